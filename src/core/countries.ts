/** Countries and regions as the phone-number metadata knows them: calling codes, example numbers, names. */
import examples from 'libphonenumber-js/examples.mobile.json';
import { type CountryCode, getCountries, getCountryCallingCode, getExampleNumber, isSupportedCountry, parsePhoneNumberFromString } from 'libphonenumber-js/min';
import countryNames from './countryNames.json';

export const regions: () => readonly string[] = getCountries;

/** The calling code without "+", or "" for a region without phones. */
export const callingCode = (region: string): string => (isSupportedCountry(region) ? getCountryCallingCode(region) : '');

/** A mobile number that could exist in the region; other kinds of number have as many digits. */
export function exampleNumber(region: string, format: string = 'significant'): string {
  const example = isSupportedCountry(region) ? getExampleNumber(region, examples) : undefined;
  if (!example) return '';
  return format === 'significant' ? example.nationalNumber : example.format(format.toUpperCase() as 'NATIONAL');
}

/**
 * Makes a number fit the region's length. People type or paste a leading 0, blanks or the calling code: these go
 * first, so that no digit of their number is lost.
 */
export function fitNumber(text: string, region: string, maxLength: number): string {
  if (text.length <= maxLength) return text;
  const digits = parsePhoneNumberFromString(text, region as CountryCode)?.nationalNumber ?? text;
  return digits.slice(0, maxLength);
}

type Names = Readonly<Record<string, string>>;

/** The region's name in the given language, else in English; the code itself for a region without a name. */
export function countryName(region: string, language: string): string {
  const code = region.toUpperCase();
  const names: Names = (countryNames as Record<string, Names>)[language] ?? countryNames.en;
  return names[code] ?? code;
}

/** Islands that are home to a garrison at most: offered only to someone whose profile names them. */
const blacklist = new Set(['AC', 'IO', 'TA']);

export const isBlackList = (region: string): boolean => blacklist.has(region);
export const removeValue = (region: string): void => void blacklist.delete(region);
