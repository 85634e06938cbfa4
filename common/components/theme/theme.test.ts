import { Dimensions } from 'react-native';
import { comboBoxStyles } from '../fields/ComboBox.styles';
import { LumacrestStyle } from './LumacrestStyle';
import { constants } from './defaults';
import { styleFactory } from './styleFactory';
import { APP_STYLE, buildTheme } from './theme';

// A phone that starts in landscape.
const window = { width: 896, height: 414, scale: 2, fontScale: 1 };
jest.spyOn(Dimensions, 'get').mockReturnValue(window);
beforeAll(buildTheme);

test('the theme is the defaults overridden by the brand', () => {
  expect(styleFactory.value('$chatAuthorFontSize')).toBe(18);
  expect(styleFactory.value('$accentColor')).toBe('rgb(201,3,34)');
  expect(constants.accentColor).toBe('rgb(42, 42, 42)');
});

test('no theme variable refers to a missing variable', () => {
  const unresolved = Object.keys(APP_STYLE).filter((name) => styleFactory.value(name) === undefined);
  expect(unresolved).toEqual([]);
});

test('style sheets resolve theme variables, and compute rem and percentage sizes from the portrait window size', () => {
  const sheet = new LumacrestStyle({
    box: {
      color: '$chatMentionOwner',
      height: '$SBHeight',
      marginTop: '-0.4rem',
      width: '100% - 40',
      maxHeight: '100%-120',
      left: '50%',
    },
  });
  expect(sheet.style.box).toEqual({
    color: '#FF9CAC',
    height: 44,
    marginTop: -4,
    width: 374,
    maxHeight: 776,
    left: '50%',
  });
  expect(sheet.style).toBe(sheet.style);
});

test('a style sheet can add an opacity to a theme colour, whether the colour is written in hex or rgb', () => {
  const sheet = new LumacrestStyle({
    box: { color: '$accentColor 10%', backgroundColor: '$accentLightColor 50%', borderColor: '$hairlineColor' },
  });
  expect(sheet.style.box).toEqual({
    color: 'rgba(201, 3, 34, 0.1)',
    backgroundColor: 'rgba(255, 156, 172, 0.5)',
    borderColor: 'rgba(42, 42, 42, 0.1)',
  });
});

test('overriding a style sheet has no effect once its styles have been used', () => {
  const sheet = new LumacrestStyle({ box: { padding: 1 } });
  sheet.override((description) => ({ ...description, box: { padding: 2 } }));
  expect(sheet.style.box.padding).toBe(2);
  sheet.override((description) => ({ ...description, box: { padding: 3 } }));
  expect(sheet.style.box.padding).toBe(2);
});

test('ComboBox shows its value and options in black and its placeholder in grey', () => {
  const { value, textItem, placeholder } = comboBoxStyles.style;
  expect([value.color, textItem.color, placeholder.color]).toEqual(['black', 'black', 'grey']);
});
