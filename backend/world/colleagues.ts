import type { Profile } from './people.ts';
import { COUNTRIES } from './places.ts';
import { CLUSTERS, type Tag, type Tags } from './tags.ts';

export const COLLEAGUE_COUNT = 5000;

/** The empty profile of a user who has just signed up. */
export const EMPTY_PROFILE = {
  firstName: '',
  lastName: '',
  mail: '',
  pic: '',
  picBackground: '',
  lang: '',
  resume: '',
  /** Day and month, such as "24/12". */
  birthday: '',
  /** Legacy points, from before badges were introduced. */
  loyaltyPoints: '',
  spokenLanguages: '',
  city: '',
  phoneNumber: '',
  phoneNumberRegion: '',
  pointOfSales: '',
  posAddress: '',
  phoneNumberPos: '',
  phoneNumberPosRegion: '',
};

const RESUMES = {
  en: [
    'Complexion matching is my thing',
    'Perfume first, always',
    'Knows every shade by its number',
    'Happy to cover your Saturday',
    'Gift wrapping in under a minute',
    'Sun care, all year round',
    'New here, full of questions',
    'Brows, lashes and patience',
    'Refills are the future',
    'Ask me about dry skin',
  ],
  fr: [
    'Le teint, c’est mon rayon',
    'Le parfum avant tout',
    'Connaît chaque teinte par son numéro',
    'Toujours d’accord pour un remplacement',
    'Un paquet cadeau en moins d’une minute',
    'Le solaire, toute l’année',
    'Nouveau visage, mille questions',
    'Sourcils, cils et patience',
    'La recharge, c’est l’avenir',
    'Parlons peaux sèches',
  ],
};
/** The role tags from which generated colleagues get one at random. More entries make a role more likely. */
const ROLES = ['17', '17', '17', '17', '17', '17', '15', '15', '20', '20', '22', '21', '9'];
const regions = Object.keys(COUNTRIES);

/** A pseudo-random integer from 0 to `limit - 1`. The same `index` and `draw` always give the same result. */
export function seededRandom(index: number, draw: number, limit: number): number {
  let mixed = Math.imul(index + 1, 0x9e3779b1) ^ Math.imul(draw + 1, 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x2c1b3c6d);
  mixed = Math.imul(mixed ^ (mixed >>> 12), 0x297a2d39);
  return ((mixed ^ (mixed >>> 15)) >>> 0) % limit;
}

const mailName = (name: string) =>
  name
    .normalize('NFD')
    .replace(/[^a-z]/gi, '')
    .toLowerCase();

/** Generates one demo colleague: a name that fits their country, a shop, a role and some interests. */
export function generateColleague(index: number, { clusters }: Tags) {
  let draw = 0;
  const pick = <T>(from: readonly T[]): T => from[seededRandom(index, draw++, from.length)]!;
  const { firstNames, lastNames, language } = COUNTRIES[regions[index % regions.length]!]!;
  const country: Tag = clusters.get(CLUSTERS.country)!.tags[index % regions.length]!;
  // 97 and the number of name pairs have no common factor, so steps of 97 give every colleague a different name.
  const pair = (Math.floor(index / regions.length) * 97) % (firstNames.length * lastNames.length);
  const firstName = firstNames[pair % firstNames.length]!;
  const lastName = lastNames[Math.floor(pair / firstNames.length)]!;
  const city = pick(country.children);
  const shop = pick(city.children);
  const role = pick(ROLES);
  const isInShop = role !== '22' && role !== '21';

  const profile: Partial<Profile> = {
    firstName,
    lastName,
    mail: `${mailName(firstName)}.${mailName(lastName)}${index}@lumacrest.example`,
    lang: language,
    resume: pick(RESUMES[language]),
    city: city.title.en,
    pointOfSales: isInShop ? shop.title.en : '',
  };
  const tastes = [CLUSTERS.productLine, CLUSTERS.productLine, CLUSTERS.interest].map((clusterId) =>
    pick(clusters.get(clusterId)!.tags),
  );
  const tagIds = [role, ...[country, city, ...(isInShop ? [shop] : []), ...tastes].map(({ tagId }) => tagId)];
  return { profile, tagIds, hasPicture: seededRandom(index, draw, 8) > 0 };
}
