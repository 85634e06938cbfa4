import { keepInside, keepInView, placeHorizontally, placeVertically } from './placement';

const window = { width: 414, height: 896 };

test.each([
  ['above an element that begins below the first third', { py: 500, height: 60 }, { bottom: 396 }],
  ['below an element at the top', { py: 100, height: 60 }, { top: 160 }],
  ['below an element at the very edge', { py: 0, height: 40 }, { top: 40 }],
  ['in the middle of an element that fills the window', { py: 200, height: 450 }, { bottom: 448 }],
])(
  'the popover opens above the pressed element, or below an element near the top of the window: %s',
  (_, element, place) => {
    expect(placeVertically(element, window)).toEqual(place);
  },
);

test.each([
  ['in the centre by default', { width: 100 }, {}, 207],
  ['at the right for the user’s own narrow message', { width: 100 }, { horizontal: true, direction: 1 }, 340],
  ['on the user’s own wide message', { width: 200 }, { horizontal: true, direction: 1 }, 284],
  ['at the left for another user’s message', { width: 100 }, { horizontal: true, direction: -1 }, 120],
])(
  'the popover is centred in the window; `horizontal` moves it to the edge where the pressed message is: %s',
  (_, element, side, middle) => {
    expect(window.width / 2 + placeHorizontally(element, window, side)).toBe(middle);
  },
);

test('a tall popover is moved up or down until it is fully visible', () => {
  const covered = { top: 50, bottom: 30 };
  expect(keepInView({ bottom: 396 }, 300, window, covered)).toEqual({ bottom: 396 });
  expect(keepInView({ bottom: 600 }, 300, window, covered)).toEqual({ bottom: 536 });
  expect(keepInView({ top: 700 }, 300, window, covered)).toEqual({ top: 556 });
});

test('a wide popover is moved sideways until it is inside the window', () => {
  expect(keepInside(133, 100, window)).toBe(133);
  expect(keepInside(133, 194, window)).toBe(100);
  expect(keepInside(-133, 500, window)).toBeCloseTo(0);
});
