const RATE = 8000;
const SECONDS = 14;
const MELODY = [392, 494, 587, 494, 440, 523, 659, 587];

/** Generates a short tune as a WAV file, for the demo voice messages. */
export function makeSound(): Uint8Array<ArrayBuffer> {
  const samples = RATE * SECONDS;
  const file = new DataView(new ArrayBuffer(44 + samples));
  const write = (offset: number, text: string) =>
    [...text].forEach((character, index) => file.setUint8(offset + index, character.charCodeAt(0)));
  write(0, 'RIFF');
  file.setUint32(4, 36 + samples, true);
  write(8, 'WAVEfmt ');
  file.setUint32(16, 16, true);
  file.setUint16(20, 1, true);
  file.setUint16(22, 1, true);
  file.setUint32(24, RATE, true);
  file.setUint32(28, RATE, true);
  file.setUint16(32, 1, true);
  file.setUint16(34, 8, true);
  write(36, 'data');
  file.setUint32(40, samples, true);
  for (let index = 0; index < samples; index += 1) {
    const time = index / RATE;
    const tone = MELODY[Math.floor(time * 2) % MELODY.length]!;
    file.setUint8(44 + index, 128 + 40 * Math.sin(2 * Math.PI * tone * time) * Math.exp(-3 * (time % 0.5)));
  }
  return new Uint8Array(file.buffer);
}
