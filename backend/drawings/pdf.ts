/** The content of a generated PDF file. Only standard PDF fonts are used, so none has to be embedded. */
export type PdfText = {
  title: string;
  summary: string;
  pages: readonly { heading: string; lines: readonly string[] }[];
};

const [WIDTH, HEIGHT, MARGIN] = [595, 842, 60];
const ACCENT = '0.56 0.23 0.32';
const INK = '0.16 0.16 0.16';

/** The codes of characters that Latin-1 lacks, in the "WinAnsi" encoding of PDF files. */
const WIN_ANSI_CODES: Readonly<Record<string, number>> = {
  '€': 0x80,
  '…': 0x85,
  Œ: 0x8c,
  '‘': 0x91,
  '’': 0x92,
  '“': 0x93,
  '”': 0x94,
  '•': 0x95,
  '–': 0x96,
  '—': 0x97,
  œ: 0x9c,
};

function encode(text: string): string {
  return [...text.replaceAll('\u202f', '\u00a0')]
    .map((letter) => {
      const code = WIN_ANSI_CODES[letter] ?? letter.charCodeAt(0);
      if (code > 0xff) return '?';
      return code < 32 || code > 126 || '()\\'.includes(letter) ? `\\${code.toString(8).padStart(3, '0')}` : letter;
    })
    .join('');
}

/** Estimates the width of a text at font size 1. */
const widthOf = (text: string) =>
  [...text].reduce(
    (sum, letter) =>
      sum +
      (/[ijlftr.,;:'’|! ]/.test(letter) ? 0.3 : /[mwMW—]/.test(letter) ? 0.87 : /[A-Z]/.test(letter) ? 0.7 : 0.56),
    0,
  );

function wrap(text: string, size: number): string[] {
  const lines: string[] = [];
  let line = '';
  for (const word of text.split(' ')) {
    const longer = line ? `${line} ${word}` : word;
    const isFull = line !== '' && widthOf(longer) * size > WIDTH - 2 * MARGIN;
    if (isFull) lines.push(line);
    line = isFull ? word : longer;
  }
  return [...lines, line];
}

/** Lays out text from top to bottom, and starts a new PDF page when the current one is full. */
class Writer {
  readonly pages: string[] = [];
  private top = 0;

  constructor() {
    this.turn();
  }

  private turn() {
    this.pages.push(
      `${ACCENT} rg ${MARGIN} ${HEIGHT - 44} 28 4 re f BT /R 9 Tf ${INK} rg ${MARGIN} 36 Td (Lumacrest  ${this.pages.length + 1}) Tj ET`,
    );
    this.top = HEIGHT - 80;
  }

  write(text: string, font: 'R' | 'B', size: number, space: number, color = INK) {
    this.top -= space;
    for (const line of wrap(text, size)) {
      this.top -= size * 1.4;
      if (this.top < 60) this.turn();
      this.pages[this.pages.length - 1] +=
        ` BT /${font} ${size} Tf ${color} rg ${MARGIN} ${this.top.toFixed(1)} Td (${encode(line)}) Tj ET`;
    }
  }
}

export function makePdf({ title, summary, pages }: PdfText): Uint8Array<ArrayBuffer> {
  const writer = new Writer();
  writer.write(title, 'B', 26, 0, ACCENT);
  if (summary) writer.write(summary, 'R', 14, 8);
  for (const { heading, lines } of pages) {
    writer.write(heading, 'B', 16, 24);
    for (const line of lines) writer.write(line, 'R', 12, 6);
  }

  const first = 5;
  const kids = writer.pages.map((_, index) => `${first + 2 * index} 0 R`);
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Kids[${kids.join(' ')}]/Count ${kids.length}/MediaBox[0 0 ${WIDTH} ${HEIGHT}]/Resources<</Font<</R 3 0 R/B 4 0 R>>>>>>`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding>>',
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica-Bold/Encoding/WinAnsiEncoding>>',
    ...writer.pages.flatMap((content, index) => [
      `<</Type/Page/Parent 2 0 R/Contents ${first + 2 * index + 1} 0 R>>`,
      `<</Length ${content.length}>>stream\n${content}\nendstream`,
    ]),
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
