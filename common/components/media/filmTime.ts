const twoDigits = (count: number) => String(count).padStart(2, '0');

/** Minutes and seconds, such as "62:05": films have no hours. */
export function filmTime(seconds: number): string {
  const whole = Number.isFinite(seconds) ? Math.max(0, Math.floor(seconds)) : 0;
  return `${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`;
}
