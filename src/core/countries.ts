/** Country names, calling codes and phone number helpers, by region code such as "FR". */
import mobileExamples from 'libphonenumber-js/examples.mobile.json';
import {
  type CountryCode,
  type Examples,
  type NumberFormat,
  getCountries,
  getCountryCallingCode,
  getExampleNumber,
  isSupportedCountry,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/min';
import countryNames from './countryNames.json';
import otherExamples from './phoneExamples.json';

export const regions: () => readonly string[] = getCountries;

/** The calling code without "+", or "" for an unsupported region. */
export const callingCode = (region: string): string =>
  isSupportedCountry(region) ? getCountryCallingCode(region) : '';

/** Example numbers by number type, such as "fixed-line", and region. */
const examples: Readonly<Record<string, Partial<Examples>>> = { ...otherExamples, mobile: mobileExamples };
const FORMATS: Readonly<Record<string, NumberFormat>> = {
  e164: 'E.164',
  international: 'INTERNATIONAL',
  national: 'NATIONAL',
  rfc3966: 'RFC3966',
};

/** An example phone number, such as "612345678". Falls back to a mobile number if there is none of the given type. */
export function exampleNumber(region: string, type = 'mobile', format = 'significant'): string {
  if (!isSupportedCountry(region)) return '';
  const example = getExampleNumber(region, { ...mobileExamples, ...examples[type] });
  if (!example) return '';
  return FORMATS[format] ? example.format(FORMATS[format]) : example.nationalNumber;
}

/** Shortens a phone number that is too long: removes the calling code and leading 0, then cuts off digits. */
export function fitNumber(text: string, previous: string, region: string, maxLength: number): string {
  if (text.length <= maxLength) return text;
  const digits = parsePhoneNumberFromString(text, region as CountryCode)?.nationalNumber ?? text;
  // Ignore a digit typed into a full field. Cutting the text to `maxLength` could remove another digit.
  const isRefused = digits.length > maxLength && text.length === previous.length + 1;
  return isRefused ? previous : digits.slice(0, maxLength);
}

type Names = Readonly<Record<string, string>>;

/** The region's name in the given language, else in English; the code itself for a region without a name. */
export function countryName(region: string, language: string): string {
  const code = region.toUpperCase();
  const names: Names = (countryNames as Record<string, Names>)[language] ?? countryNames.en;
  return names[code] ?? code;
}

/** Remote islands that country lists leave out. */
const blacklist = new Set(['AC', 'IO', 'TA']);

export const isBlackList = (region: string): boolean => blacklist.has(region);
/** Shows a remote island in country lists, because the user's phone number is from there. */
export const removeValue = (region: string): void => void blacklist.delete(region);
