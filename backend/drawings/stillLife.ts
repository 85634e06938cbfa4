import { createSeededPicker, type Size, svg } from './svg.ts';

type Colours = { ground: string; table: string; main: string; light: string; dark: string };
const COLOURS: readonly Colours[] = [
  { ground: '#f7e3dc', table: '#eec9bd', main: '#b5435a', light: '#fbf3ef', dark: '#6f2538' },
  { ground: '#e3ece4', table: '#c6d8ca', main: '#5c8a72', light: '#f6faf6', dark: '#2f4f41' },
  { ground: '#f8ead2', table: '#edd0a2', main: '#d08c3e', light: '#fffaf0', dark: '#7d4c18' },
  { ground: '#e2e7f3', table: '#c4cde6', main: '#5a6fae', light: '#f7f8fd', dark: '#2c3a6b' },
  { ground: '#efe2f0', table: '#dcc3de', main: '#8f5a98', light: '#fcf7fc', dark: '#4e2a55' },
  { ground: '#dcecec', table: '#b8d8d8', main: '#3f8c8c', light: '#f3fbfb', dark: '#1d4d4e' },
];

/** SVG shapes of products. Each has its bottom centre at 0,0 and is about 100 to 200 units high. */
const THINGS: Readonly<Record<string, (colours: Colours) => string>> = {
  lipstick: ({ main, dark }) =>
    `<path fill="${dark}" d="M-20-66h40V0h-40z"/><path fill="#d9b774" d="M-16-92h32v26h-32z"/><path fill="${main}" d="M-12-92v-34c0-10 14-22 24-26v60z"/>`,
  jar: ({ main, light }) =>
    `<rect fill="${light}" x="-50" y="-62" width="100" height="62" rx="12"/><rect fill="${main}" x="-53" y="-96" width="106" height="36" rx="8"/><path fill="${main}" opacity=".5" d="M-26-36h52v5h-52zM-16-26h32v4h-32z"/>`,
  serum: ({ main, light, dark }) =>
    `<path fill="${dark}" d="M-9-188c0-16 18-16 18 0v30H-9z"/><path fill="#d9b774" d="M-16-160h32v26h-32z"/><path fill="${main}" d="M-16-134h32c18 6 24 16 24 32v90c0 8-4 12-12 12h-56c-8 0-12-4-12-12v-90c0-16 6-26 24-32z"/><path fill="${light}" d="M-28-86h56v54h-56z"/><path fill="${main}" d="M-16-66h32v4h-32zM-10-56h20v3h-20z"/>`,
  tube: ({ main, light }) =>
    `<path fill="${light}" d="M-36-150h72L26-28h-52z"/><path fill="${main}" d="M-38-160h76v12h-76zM-24-28h48V0h-48zM-18-104h36v5h-36zM-12-92h24v4h-24z"/>`,
  flask: ({ main, light, dark }) =>
    `<path fill="${dark}" d="M-18-150h36v34h-36z"/><rect fill="${main}" opacity=".85" x="-52" y="-116" width="104" height="116" rx="16"/><rect fill="${light}" x="-26" y="-76" width="52" height="38" rx="3"/><path fill="#fff" opacity=".3" d="M-42-104h10v90h-10z"/>`,
  brush: ({ main, dark }) =>
    `<path fill="${dark}" d="M-7-100H7l4 92c0 11-22 11-22 0z"/><path fill="#d9b774" d="M-12-122h24v24h-24z"/><path fill="${main}" d="M-12-122c-18-30-10-56 12-70 22 14 30 40 12 70z"/>`,
  compact: ({ main, light, dark }) =>
    `<circle fill="${dark}" cy="-88" r="54"/><circle fill="${light}" cy="-88" r="44"/><path fill="#fff" opacity=".7" d="M-26-96l36-34 10 8-40 38z"/><path fill="${dark}" d="M-58-34h116v16c0 24-116 24-116 0z"/><ellipse fill="${main}" cy="-34" rx="48" ry="9"/>`,
  pump: ({ main, light, dark }) =>
    `<path fill="${dark}" d="M-34-178h46v12H6v22h-12v-22h-28zM-16-146h32v20h-32z"/><rect fill="${light}" x="-36" y="-128" width="72" height="128" rx="14"/><path fill="${main}" d="M-36-84h72v48h-72z"/><path fill="${light}" d="M-18-66h36v4h-36z"/>`,
  soap: ({ main, light }) =>
    `<rect fill="${main}" x="-56" y="-52" width="112" height="52" rx="20"/><rect fill="${light}" opacity=".35" x="-38" y="-38" width="76" height="16" rx="8"/><g fill="${light}"><circle cx="30" cy="-72" r="13"/><circle cx="6" cy="-92" r="8"/><circle cx="44" cy="-100" r="6"/></g>`,
};
const ALL = Object.values(THINGS);

const at = (x: number, y: number, scale: number, thing: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})"><ellipse opacity=".12" rx="62" ry="9"/>${thing}</g>`;

const LEAF = 'M0 0c-30-34-30-92 0-128 30 36 30 94 0 128z';
const leaves = ({ main }: Colours, x: number, y: number) =>
  `<g fill="${main}" opacity=".28" transform="translate(${x} ${y})">${[-62, -22, 18, 58].map((turn) => `<path transform="rotate(${turn})" d="${LEAF}"/>`).join('')}</g>`;

/** Generates an SVG image of a product. The product is in the upper half, to leave space for its name below. */
export function drawProduct(name: string, size: Size): string {
  const colours = createSeededPicker(name)(COLOURS);
  const thing = Object.hasOwn(THINGS, name) ? THINGS[name]! : THINGS.jar!;
  const ground = `<path fill="${colours.ground}" d="M-200-200h700v700h-700z"/><circle fill="${colours.table}" cx="150" cy="98" r="84"/>`;
  return svg(size, '0 0 300 300', `${ground}${at(150, 158, 0.66, thing(colours))}`);
}

/** Generates an SVG of products on a table. The seed determines the arrangement and the colours. */
export function drawStillLife(seed: string, size: Size): string {
  const pick = createSeededPicker(seed);
  const colours = pick(COLOURS);
  const first = ALL.indexOf(pick(ALL));
  const thing = (index: number) => ALL[(first + index * 2) % ALL.length]!(colours);
  const sun = `<circle fill="${colours.light}" opacity=".8" cx="${pick([100, 150, 200])}" cy="${pick([130, 145, 160])}" r="${pick([70, 80, 90])}"/>`;
  // The products are near the centre, so that neither a wide nor a tall crop cuts them off.
  return svg(
    size,
    '0 0 300 400',
    `<path fill="${colours.ground}" d="M-300-300h900v1000h-900z"/>${sun}${leaves(colours, pick([44, 256]), 264)}
    <path fill="${colours.table}" d="M-300 258h900v450h-900z"/><ellipse fill="${colours.light}" opacity=".7" cx="150" cy="284" rx="122" ry="24"/>
    ${at(90, 272, 0.78, thing(0))}${at(210, 274, 0.82, thing(1))}${at(150, 293, 0.92, thing(2))}`,
  );
}
