/** Helpers shared by the benchmarks. */
export const median = (numbers: readonly number[]) =>
  numbers.toSorted((one, other) => one - other)[Math.floor(numbers.length / 2)]!;
export const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));
