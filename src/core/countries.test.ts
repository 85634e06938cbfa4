import { flags } from '@/common/components/CountryFlags/flags';
import { callingCode, countryName, exampleNumber, fitNumber, regions } from './countries';

test('every region has a flag, a calling code, an example phone number and a name in each language', () => {
  const incomplete = regions().filter(
    (region) =>
      !flags[region] ||
      !callingCode(region) ||
      !exampleNumber(region) ||
      ['en', 'fr', 'de'].some((language) => countryName(region, language) === region),
  );
  expect(incomplete).toEqual([]);
});

test.each([
  ['612345678', '612345678'],
  ['0612345678', '612345678'],
  ['06 12 34 56 78', '612345678'],
  ['+33 6 12 34 56 78', '612345678'],
  ['6123456789', '612345678'],
])('a French phone number typed as "%s" is normalized to "%s"', (typed, kept) => {
  expect(fitNumber(typed, '', 'FR', exampleNumber('FR').length)).toBe(kept);
});

test.each(['6912345678', '6123456789'])(
  'a digit typed into a phone number that is already at its maximum length is ignored: %s',
  (typed) => {
    expect(fitNumber(typed, '612345678', 'FR', 9)).toBe('612345678');
  },
);

test.each([
  ['mobile', 'significant', '664123456'],
  ['fixed-line', 'significant', '1234567890'],
  ['fixed-line', 'e164', '+431234567890'],
  ['pager', 'significant', '664123456'],
])(
  'gives an example Austrian phone number of the requested type and format: %s, %s gives %s',
  (type, format, example) => {
    expect(exampleNumber('AT', type, format)).toBe(example);
  },
);

test('an unknown region has no phone number rules, and its code is used as its name', () => {
  expect([callingCode('XX'), exampleNumber('XX'), countryName('xx', 'fr')]).toEqual(['', '', 'XX']);
});
