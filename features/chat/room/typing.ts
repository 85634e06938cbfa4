/** Milliseconds after which the others are told again: they forget it after 20 seconds. */
export const REPEAT = 15_000;

/** Tells the others that the user is typing, from the first letter for as long as letters come. */
export function createTyping(tell: (isTyping: boolean) => void) {
  let timer: ReturnType<typeof setInterval> | undefined;
  let hasTyped = false;

  function stop() {
    if (timer === undefined) return;
    clearInterval(timer);
    timer = undefined;
    tell(false);
  }

  function repeat() {
    if (hasTyped) tell(true);
    else stop();
    hasTyped = false;
  }

  return {
    stop,
    type(text: string) {
      if (!text) {
        stop();
        return;
      }
      hasTyped = timer !== undefined;
      if (timer !== undefined) return;
      tell(true);
      timer = setInterval(repeat, REPEAT);
    },
  };
}
