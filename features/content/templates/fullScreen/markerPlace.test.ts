import { placeOfSpot, roomAround } from './markerPlace';

const PHONE = { width: 414, height: 736 };

test('a marker lies on its spot, whichever sides of the picture are cut', () => {
  expect(placeOfSpot({ x: 0.5, y: 0.5 }, 1, PHONE)).toEqual({ left: 207, top: 368 });
  // A square picture is drawn 736 wide: 161 of it are cut on each side.
  expect(placeOfSpot({ x: 0.25, y: 0.25 }, 1, PHONE)).toEqual({ left: 23, top: 184 });
  expect(placeOfSpot({ x: 0.25, y: 0.5 }, 0.25, PHONE)).toEqual({ left: 103.5, top: 368 });
  // A picture that cannot be read.
  expect(placeOfSpot({ x: 0.25, y: 0.9 }, 0, PHONE)).toEqual({ left: 103.5, top: 368 });
});

test('what a spot says opens where there is room for it', () => {
  const around = (x: number, y: number) => roomAround({ x, y }, 1, PHONE, 10);
  expect([around(0.5, 0.79), around(0.5, 0.8)].map(({ isAbove }) => isAbove)).toEqual([false, true]);
  expect([around(0.42, 0.5), around(0.43, 0.5)].map(({ isRight }) => isRight)).toEqual([true, false]);
});
