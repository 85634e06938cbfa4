import { markerPosition, explanationSide } from './markerPosition';

const PHONE = { width: 414, height: 736 };

test('positions a marker correctly whichever sides of the image are cropped', () => {
  expect(markerPosition({ x: 0.5, y: 0.5 }, 1, PHONE)).toEqual({ left: 207, top: 368 });
  // The image is 736 × 736 on a 414 × 736 screen. 161 points are cropped on the left: 0.25 × 736 - 161 = 23.
  expect(markerPosition({ x: 0.25, y: 0.25 }, 1, PHONE)).toEqual({ left: 23, top: 184 });
  expect(markerPosition({ x: 0.25, y: 0.5 }, 0.25, PHONE)).toEqual({ left: 103.5, top: 368 });
  // Ratio 0 means that the image failed to load.
  expect(markerPosition({ x: 0.25, y: 0.9 }, 0, PHONE)).toEqual({ left: 103.5, top: 368 });
});

test("opens a marker's explanation on the side that has enough space", () => {
  const around = (x: number, y: number) => explanationSide({ x, y }, 1, PHONE, 10);
  expect([around(0.5, 0.79), around(0.5, 0.8)].map(({ isAbove }) => isAbove)).toEqual([false, true]);
  expect([around(0.42, 0.5), around(0.43, 0.5)].map(({ isRight }) => isRight)).toEqual([true, false]);
});
