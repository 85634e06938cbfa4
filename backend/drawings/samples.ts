const RATE = 8000;
const SECONDS = 14;
const MELODY = [392, 494, 587, 494, 440, 523, 659, 587];

/** A soft tune as a WAV file, for voice messages that nobody spoke. */
export function makeSound(): Uint8Array<ArrayBuffer> {
  const samples = RATE * SECONDS;
  const file = new DataView(new ArrayBuffer(44 + samples));
  const write = (offset: number, text: string) => [...text].forEach((character, index) => file.setUint8(offset + index, character.charCodeAt(0)));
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

/** A page with a title, for documents that nobody wrote. */
export function makePdf(title: string): Uint8Array<ArrayBuffer> {
  const text = title.normalize('NFD').replace(/[^ -~]|[()\\]/g, '');
  const page = `BT /F 28 Tf 60 740 Td (${text}) Tj /F 13 Tf 0 -36 Td (A sample document of the development back end.) Tj ET`;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${page.length}>>stream\n${page}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let file = '%PDF-1.4\n';
  const offsets = objects.map((content, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj${content}endobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
  return new TextEncoder().encode(file + table);
}
