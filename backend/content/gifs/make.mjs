/** Generates the demo GIFs and stickers in this folder. Run it with `node backend/content/gifs/make.mjs`. */
import fs from 'node:fs';
import path from 'node:path';
import { chromium } from 'playwright-core';
import { findChromium } from '../../../tools/chromium.mjs';

const here = import.meta.dirname;
const pictures = path.join(here, '..', 'pictures');

/** One entry per GIF: the illustration's name, the animation and the caption. */
const GIFS = `
celebration bounce YAY! | heart beat LOVE IT | thumbs-up bounce BRAVO! | trophy sway WINNER | coffee-break sway COFFEE? | team-huddle beat GO TEAM!
handshake shake DEAL! | stars-points spin WOW | customer-hurry shake HURRY! | customer-unhappy sway OH NO | queue pan SATURDAY… | quiz-bulb beat IDEA!
question-mark sway HUH? | listening sway TELL ME | gift-wrap bounce SURPRISE! | shopping-bag sway SOLD! | window-christmas beat HO HO HO | window-winter pan BRRR
window-summer pan HOLIDAY! | window-spring pan SPRING! | sun-uv beat SPF! | face-mask bounce ME TIME | face-cleansing shake SPLASH | hair-wash shake LA LA LA
evening-routine pan GOOD NIGHT | morning-routine pan GOOD MORNING | lips-lipstick beat OH LÀ LÀ | product-perfume sway MMMH | phone-chat shake CALL ME | chart-up bounce RECORD!
age-lines beat HA HA HA | beard-care sway DAPPER | shave sway FRESH | face-massage beat AAAH | trainer-board pan LISTEN UP | training-room pan CLASS!
parcel bounce IT’S HERE! | shelf-empty shake EMPTY! | shelf-full pan TIDY! | till beat CLING! | stockroom pan IN THE BACK | factory-line pan BUSY
field-lavender pan AAAH… | ingredient-honey sway SWEET | ingredient-citrus spin VITAMINS! | ingredient-rose beat FOR YOU | ingredient-water beat HYDRATE! | leaf-recycle spin REFILL!
lab-bench shake SCIENCE! | calendar-week bounce FRIDAY! | map-pin bounce ON MY WAY | counter-mirror sway GORGEOUS | customer-young bounce COOL | customer-senior beat CLASSY
`;

/** One entry per sticker: the English text, the French text and the colour of the speech bubble. */
const STICKERS = `
Thanks! Merci ! #8f3b52 | Bravo! Bravo ! #2f6f73 | Yes! Oui ! #3c5a99 | No_way Mais_non #a14a76 | Hello! Coucou ! #c97b2a | Good_luck Courage #75539a
On_my_way J’arrive #2f6f73 | Coffee? Café_? #8a5a2b | Top! Top_! #c90322 | Love_it J’adore #c23b5e | Done! Fait_! #3a7d44 | Oops! Oups_! #a14a76
See_you À_plus #3c5a99 | Please! Pitié_! #75539a | Wow! Waouh_! #c97b2a | Of_course Bien_sûr #3a7d44 | Sorry! Pardon_! #5a6668 | Team! L’équipe_! #8f3b52
`;
const entries = (text) => text.trim().split(/\s*[|\n]\s*/);

/** Runs in the browser: draws the frames on a canvas and encodes them as a GIF. */
async function drawGif({ picture, words, color, motion, width, height }) {
  const FRAMES = 6;
  const canvas = new OffscreenCanvas(width, height);
  const pen = canvas.getContext('2d', { willReadFrequently: true });
  const image = picture && Object.assign(new Image(), { src: picture });
  await image?.decode();
  const frames = Array.from({ length: FRAMES }, (_, index) => {
    const wave = Math.sin((index / FRAMES) * 2 * Math.PI);
    pen.clearRect(0, 0, width, height);
    pen.save();
    pen.translate(width / 2, height / 2);
    const moves = {
      beat: () => pen.scale(1.08 + 0.08 * wave, 1.08 + 0.08 * wave),
      bounce: () => (pen.scale(1.15, 1.15), pen.translate(0, -8 * Math.abs(wave))),
      sway: () => (pen.scale(1.2, 1.2), pen.rotate(0.07 * wave)),
      shake: () => (pen.scale(1.12, 1.12), pen.translate(index % 2 ? 4 : -4, 0)),
      pan: () => (pen.scale(1.25, 1.25), pen.translate(12 * wave, 0)),
      spin: () => (pen.scale(1.6, 1.6), pen.rotate((index / FRAMES) * 2 * Math.PI)),
      wobble: () => (pen.rotate(0.08 * wave), pen.scale(1 + 0.04 * wave, 1 + 0.04 * wave)),
    };
    moves[motion]();
    if (image) {
      const scale = Math.max(width / image.width, height / image.height);
      pen.drawImage(
        image,
        (-image.width * scale) / 2,
        (-image.height * scale) / 2,
        image.width * scale,
        image.height * scale,
      );
    } else {
      pen.fillStyle = color;
      pen.beginPath();
      pen.roundRect(-width / 2 + 14, -height / 2 + 16, width - 28, height - 52, 26);
      pen.moveTo(-30, height / 2 - 38);
      pen.lineTo(-38, height / 2 - 14);
      pen.lineTo(2, height / 2 - 38);
      pen.fill();
    }
    if (image) pen.restore();
    let size = 30;
    pen.textAlign = 'center';
    do pen.font = `900 ${size--}px Roboto, Arial, sans-serif`;
    while (pen.measureText(words).width > width - 44);
    pen.lineWidth = 7;
    pen.lineJoin = 'round';
    pen.strokeStyle = '#2a2a2a';
    const [x, y] = image ? [width / 2, height - 14] : [0, -10 + size / 3];
    if (image) pen.strokeText(words, x, y);
    pen.fillStyle = '#ffffff';
    pen.fillText(words, x, y);
    if (!image) pen.restore();
    return pen.getImageData(0, 0, width, height).data;
  });

  // The palette holds the most frequent colours; index 0 is reserved for transparency.
  const COLORS = 32;
  const counts = new Map();
  for (const pixels of frames)
    for (let at = 0; at < pixels.length; at += 4) {
      const key =
        pixels[at + 3] < 128 ? -1 : ((pixels[at] >> 3) << 10) | ((pixels[at + 1] >> 3) << 5) | (pixels[at + 2] >> 3);
      counts.set(key, (counts.get(key) ?? 0) + 1);
    }
  counts.delete(-1);
  const channels = (key) => [(key >> 10) & 31, (key >> 5) & 31, key & 31].map((value) => (value << 3) | (value >> 2));
  const palette = [
    [0, 0, 0],
    ...[...counts]
      .sort((one, other) => other[1] - one[1])
      .slice(0, COLORS - 1)
      .map(([key]) => channels(key)),
  ];
  const nearest = new Map([[-1, 0]]);
  for (const key of counts.keys()) {
    const wanted = channels(key);
    let best = 1;
    let least = Infinity;
    for (let place = 1; place < palette.length; place += 1) {
      const distance = palette[place].reduce((sum, value, channel) => sum + (value - wanted[channel]) ** 2, 0);
      if (distance < least) [best, least] = [place, distance];
    }
    nearest.set(key, best);
  }

  const file = [];
  const short = (value) => file.push(value & 255, value >> 8);
  const text = (value) => file.push(...[...value].map((letter) => letter.charCodeAt(0)));
  text('GIF89a');
  short(width);
  short(height);
  file.push(0xf4, 0, 0);
  for (let place = 0; place < COLORS; place += 1) file.push(...(palette[place] ?? [0, 0, 0]));
  file.push(0x21, 0xff, 11);
  text('NETSCAPE2.0');
  file.push(3, 1, 0, 0, 0);
  for (const pixels of frames) {
    file.push(0x21, 0xf9, 4, 0x09, 13, 0, 0, 0, 0x2c, 0, 0, 0, 0);
    short(width);
    short(height);
    file.push(0, 5);
    const codes = [];
    let [bits, held, codeSize] = [0, 0, 6];
    const write = (code) => {
      bits |= code << held;
      for (held += codeSize; held >= 8; held -= 8) {
        codes.push(bits & 255);
        bits >>>= 8;
      }
    };
    const [CLEAR, END] = [32, 33];
    let known = new Map();
    let next = END + 1;
    write(CLEAR);
    let before = -1;
    for (let at = 0; at < pixels.length; at += 4) {
      const key =
        pixels[at + 3] < 128 ? -1 : ((pixels[at] >> 3) << 10) | ((pixels[at + 1] >> 3) << 5) | (pixels[at + 2] >> 3);
      const color = nearest.get(key);
      if (before < 0) {
        before = color;
        continue;
      }
      const pair = before * 32 + color;
      if (known.has(pair)) {
        before = known.get(pair);
        continue;
      }
      write(before);
      if (next < 4096) {
        known.set(pair, next);
        if (next === 1 << codeSize && codeSize < 12) codeSize += 1;
        next += 1;
      } else {
        write(CLEAR);
        known = new Map();
        [next, codeSize] = [END + 1, 6];
      }
      before = color;
    }
    write(before);
    write(END);
    if (held > 0) codes.push(bits & 255);
    for (let at = 0; at < codes.length; at += 255) {
      const block = codes.slice(at, at + 255);
      file.push(block.length, ...block);
    }
    file.push(0);
  }
  file.push(0x3b);
  return file;
}

const told = Object.fromEntries(
  JSON.parse(fs.readFileSync(path.join(pictures, 'list.json'), 'utf8')).map(({ name, alt }) => [name, alt]),
);
const SHAPES = [
  [200, 200],
  [200, 150],
  [200, 240],
];
const wanted = [
  ...entries(GIFS).map((entry, index) => {
    const [, name, motion, words] = /^(\S+) (\S+) (.+)$/.exec(entry);
    const [width, height] = SHAPES[index % SHAPES.length];
    const picture = `data:image/svg+xml;base64,${fs.readFileSync(path.join(pictures, `${name}.svg`)).toString('base64')}`;
    return {
      kind: 'gifs',
      id: `gif-${name}`,
      words: `${words} ${told[name].en} ${told[name].fr}`,
      drawing: { picture, words, motion, width, height },
    };
  }),
  ...entries(STICKERS).flatMap((entry) => {
    const [, english, french, color] = /^(\S+) (.+) (#\w+)$/.exec(entry);
    const texts = new Set([english, french].map((text) => text.replaceAll('_', ' ')));
    return [...texts].map((words, index) => {
      const id = `sticker-${english.toLowerCase().replace(/\W/g, '')}-${index ? 'fr' : 'en'}`;
      return {
        kind: 'stickers',
        id,
        words: [...texts].join(' '),
        drawing: { words, color, motion: 'wobble', width: 200, height: 140 },
      };
    });
  }),
];

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
const list = [];
for (const { kind, id, words, drawing } of wanted) {
  const file = Buffer.from(await page.evaluate(drawGif, drawing));
  fs.writeFileSync(path.join(here, `${id}.gif`), file);
  list.push({ id, kind, words, width: drawing.width, height: drawing.height, size: file.length });
}
await browser.close();
fs.writeFileSync(
  path.join(here, 'list.json'),
  `[\n${list.map((entry) => `  ${JSON.stringify(entry)}`).join(',\n')}\n]\n`,
);
