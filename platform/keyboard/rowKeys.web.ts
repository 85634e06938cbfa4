import { makeFocusableOnce } from './lastInput.web';

/** Props for a card in a list. Page Up and Page Down then move from card to card, not to the buttons in a card. */
export const article = (name: string) => ({ role: 'article', 'aria-label': name }) as const;

const ROWS = '[role=article], [role=listitem]';
const FOCUSABLE = 'button, a[href], input, [tabindex="0"]';
/** Elements that handle Page Up and Page Down themselves. */
const HANDLES_PAGE_KEYS = 'textarea:not(:placeholder-shown), select, [contenteditable], [role=slider], [role=menu] *';

/** The fraction of the viewport scrolled per key press. The rest stays visible as context. */
const SCROLL_RATIO = 0.875;

/** The nearest vertical list around an element, even if its rows are too few to scroll. */
function closestList(element: Element | null): Element | undefined {
  if (!element) return undefined;
  const isList =
    /auto|scroll/.test(getComputedStyle(element).overflowY) &&
    (element.scrollHeight > element.clientHeight || element.querySelector(ROWS));
  return isList ? element : closestList(element.parentElement);
}

/** The element to focus in a list row: its first control, or the row itself if it is a card or has no control. */
function focusTargetOf(row: HTMLElement): HTMLElement {
  if (row.matches(FOCUSABLE)) return row;
  const first = row.role === 'article' ? null : row.querySelector<HTMLElement>(FOCUSABLE);
  if (first) return first;
  makeFocusableOnce(row);
  return row;
}

/** Whether a row is too tall for the list, and more of it is hidden below (`isDown`) or above the visible part. */
function hasMoreToScroll(row: Element, list: Element, isDown: boolean) {
  const [inner, outer] = [row.getBoundingClientRect(), list.getBoundingClientRect()];
  return inner.height > outer.height && (isDown ? inner.bottom > outer.bottom + 1 : inner.top < outer.top - 1);
}

function isVisible(row: Element, list: Element) {
  const [inner, outer] = [row.getBoundingClientRect(), list.getBoundingClientRect()];
  return inner.bottom > outer.top && inner.top < outer.bottom;
}

/** The next or previous row, starting from a focused element inside or outside the list. */
function nextRow(from: Element, list: Element, isDown: boolean): HTMLElement | undefined {
  const rows = [...list.querySelectorAll<HTMLElement>(ROWS)].filter((row) => row.offsetHeight > 0);
  const here = rows.findLast((row) => row.contains(from));
  if (here && hasMoreToScroll(here, list, isDown)) return undefined;
  // If the focused element is around the list, e.g. the whole screen, choose among all visible rows.
  const side = from.contains(list)
    ? Node.DOCUMENT_POSITION_CONTAINED_BY
    : isDown
      ? Node.DOCUMENT_POSITION_FOLLOWING
      : Node.DOCUMENT_POSITION_PRECEDING;
  const isInside = from !== list && list.contains(from);
  const ahead = rows.filter(
    (row) => row !== here && from.compareDocumentPosition(row) & side && (isInside || isVisible(row, list)),
  );
  return isDown ? ahead[0] : ahead.at(-1);
}

/** Page Down and Page Up focus a list's next and previous row, or scroll the list if there is none. */
function handlePageKey(event: KeyboardEvent) {
  const isDown = event.key === 'PageDown';
  const from = event.target as HTMLElement;
  if (
    (!isDown && event.key !== 'PageUp') ||
    event.defaultPrevented ||
    event.ctrlKey ||
    event.altKey ||
    event.metaKey ||
    from.matches(HANDLES_PAGE_KEYS)
  )
    return;
  const around = closestList(from);
  const list = around ?? closestList(document.elementFromPoint(window.innerWidth / 2, window.innerHeight / 2));
  const next = list && nextRow(from, list, isDown);
  if (next) {
    event.preventDefault();
    focusTargetOf(next).focus({ preventScroll: true });
    next.scrollIntoView({ block: 'nearest' });
  } else if (!around)
    list?.scrollBy({ top: (isDown ? SCROLL_RATIO : -SCROLL_RATIO) * list.clientHeight, behavior: 'smooth' });
}

/** Lets the user leave an infinite list: Ctrl+Home focuses the control above the list, Ctrl+End the control below. */
function handleCtrlHomeEnd(event: KeyboardEvent) {
  const isEnd = event.key === 'End';
  const from = event.target as HTMLElement;
  if (
    (!isEnd && event.key !== 'Home') ||
    !event.ctrlKey ||
    event.defaultPrevented ||
    from.matches('input, textarea, [contenteditable]')
  )
    return;
  const list = closestList(from);
  if (!list?.querySelector(ROWS)) return;
  const beside = [...document.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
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

export function setUpRowKeys() {
  // In text inputs, catch Page Up and Page Down in the capture phase, because inputs stop key events from bubbling.
  window.addEventListener('keydown', (event) => isField(event) && handlePageKey(event), true);
  // Outside text inputs, use the bubble phase: the list must get the event first, to detect scrolling.
  window.addEventListener('keydown', (event) => isField(event) || handlePageKey(event));
  window.addEventListener('keydown', handleCtrlHomeEnd);
}
