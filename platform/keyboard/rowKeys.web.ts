import { admitFocus } from './lastInput.web';

/** For an entry of a long list that holds more than one thing to press, such as a card: the keyboard goes from one to the next. */
export const article = (name: string) => ({ role: 'article', 'aria-label': name }) as const;

const ROWS = '[role=article], [role=listitem]';
const STOPS = 'button, a[href], input, [tabindex="0"]';
/** They have a use of their own for these keys. */
const TAKEN = 'textarea:not(:placeholder-shown), select, [contenteditable], [role=slider], [role=menu] *';

/** Of what is to be seen, how much goes by at once: the last lines stay for the reader to go on from. */
const PART = 0.875;

/** The innermost part around an element that scrolls up and down, or would with more rows. */
function listAround(element: Element | null): Element | undefined {
  if (!element) return undefined;
  const isList =
    /auto|scroll/.test(getComputedStyle(element).overflowY) &&
    (element.scrollHeight > element.clientHeight || element.querySelector(ROWS));
  return isList ? element : listAround(element.parentElement);
}

/** Where the focus comes in a row: on what there is to press, or on all of it, if that is an article. */
function stopOf(row: HTMLElement): HTMLElement {
  if (row.matches(STOPS)) return row;
  const first = row.role === 'article' ? null : row.querySelector<HTMLElement>(STOPS);
  if (first) return first;
  admitFocus(row);
  return row;
}

/** Whether a row that is higher than the screen goes on in this direction: then there is more of it to read. */
function goesOn(row: Element, list: Element, isDown: boolean) {
  const [inner, outer] = [row.getBoundingClientRect(), list.getBoundingClientRect()];
  return inner.height > outer.height && (isDown ? inner.bottom > outer.bottom + 1 : inner.top < outer.top - 1);
}

function isInSight(row: Element, list: Element) {
  const [inner, outer] = [row.getBoundingClientRect(), list.getBoundingClientRect()];
  return inner.bottom > outer.top && inner.top < outer.bottom;
}

/** The row that comes next as seen from an element in the list or beside it. */
function nextRow(from: Element, list: Element, isDown: boolean): HTMLElement | undefined {
  const rows = [...list.querySelectorAll<HTMLElement>(ROWS)].filter((row) => row.offsetHeight > 0);
  const here = rows.findLast((row) => row.contains(from));
  if (here && goesOn(here, list, isDown)) return undefined;
  // The focus may stand on the whole screen, as when the row that had it has gone: then any row in sight will do.
  const side = from.contains(list)
    ? Node.DOCUMENT_POSITION_CONTAINED_BY
    : isDown
      ? Node.DOCUMENT_POSITION_FOLLOWING
      : Node.DOCUMENT_POSITION_PRECEDING;
  const isInside = from !== list && list.contains(from);
  const ahead = rows.filter(
    (row) => row !== here && from.compareDocumentPosition(row) & side && (isInside || isInSight(row, list)),
  );
  return isDown ? ahead[0] : ahead.at(-1);
}

/**
 * In a long list, Page Down and Page Up go to the next row and the one before, as screen readers know it from feeds: the Tab key
 * would stop at all that there is to press. Past the last row, and on any other page, they scroll. Browsers know what to
 * scroll only from within: from a header or a field these keys reach what fills the screen beside it.
 */
function turn(event: KeyboardEvent) {
  const isDown = event.key === 'PageDown';
  const from = event.target as HTMLElement;
  if (
    (!isDown && event.key !== 'PageUp') ||
    event.defaultPrevented ||
    event.ctrlKey ||
    event.altKey ||
    event.metaKey ||
    from.matches(TAKEN)
  )
    return;
  const around = listAround(from);
  const list = around ?? listAround(document.elementFromPoint(window.innerWidth / 2, window.innerHeight / 2));
  const next = list && nextRow(from, list, isDown);
  if (next) {
    event.preventDefault();
    stopOf(next).focus({ preventScroll: true });
    next.scrollIntoView({ block: 'nearest' });
  } else if (!around) list?.scrollBy({ top: (isDown ? PART : -PART) * list.clientHeight, behavior: 'smooth' });
}

/** The same pattern's way out of a list that never ends: Control with Home or End goes to what stands before it or after it. */
function leave(event: KeyboardEvent) {
  const isEnd = event.key === 'End';
  const from = event.target as HTMLElement;
  if (
    (!isEnd && event.key !== 'Home') ||
    !event.ctrlKey ||
    event.defaultPrevented ||
    from.matches('input, textarea, [contenteditable]')
  )
    return;
  const list = listAround(from);
  if (!list?.querySelector(ROWS)) return;
  const beside = [...document.querySelectorAll<HTMLElement>(STOPS)].filter(
    (stop) =>
      stop.tabIndex >= 0 &&
      !list.contains(stop) &&
      !stop.closest('[inert]') &&
      stop.checkVisibility({ visibilityProperty: true }),
  );
  const isAfter = (stop: Element) => Boolean(list.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_FOLLOWING);
  const next = isEnd ? beside.find(isAfter) : beside.findLast((stop) => !isAfter(stop));
  if (!next) return;
  event.preventDefault();
  next.focus();
}

const isField = ({ target }: KeyboardEvent) => (target as HTMLElement).matches('input, textarea');

export function followRows() {
  // Fields keep their keys to themselves. Elsewhere the lists hear them first, to know that it is the reader who moves them.
  window.addEventListener('keydown', (event) => isField(event) && turn(event), true);
  window.addEventListener('keydown', (event) => isField(event) || turn(event));
  window.addEventListener('keydown', leave);
}
