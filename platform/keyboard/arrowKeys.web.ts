/** Props for a large group of buttons, such as a calendar: the arrow keys move the focus between the buttons. */
export const ARROW_GROUP = { dataSet: { arrows: '' } } as object;

/** Props for one button of an `ARROW_GROUP`. The argument tells whether the Tab key stops on the button. */
export const arrowGroupItem = (isTabStop: boolean) => ({ tabIndex: isTabStop ? 0 : -1 }) as const;

const GROUP_SELECTOR = '[role=menu], [role=radiogroup], [role=tablist], [data-arrows]';
const GROUP_ITEM_SELECTOR = '[role=menuitem], [role=radio], [role=tab], button, [role=button]';

const DIRECTIONS: Readonly<Record<string, readonly [number, number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

function middle(element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect();
  return [left + width / 2, top + height / 2] as const;
}

/** The element that an arrow key moves to. An element straight ahead wins over a nearer one to the side. */
function neighbour(from: Element, items: readonly HTMLElement[], [right, down]: readonly [number, number]) {
  const [x, y] = middle(from);
  let nearest: { item: HTMLElement; distance: number } | undefined;
  for (const item of items) {
    const [toX, toY] = middle(item);
    const ahead = (toX - x) * right + (toY - y) * down;
    const distance = ahead + 4 * Math.abs((toX - x) * down + (toY - y) * right);
    if (ahead > 1 && distance < (nearest?.distance ?? Infinity)) nearest = { item, distance };
  }
  return nearest?.item;
}

function move(event: KeyboardEvent) {
  const direction = DIRECTIONS[event.key];
  const from = event.target as HTMLElement;
  const group =
    direction && !event.defaultPrevented && from.matches(GROUP_ITEM_SELECTOR) && from.closest(GROUP_SELECTOR);
  if (!group) return;
  event.preventDefault();
  neighbour(from, [...group.querySelectorAll<HTMLElement>(GROUP_ITEM_SELECTOR)], direction)?.focus();
}

/** Makes Enter press elements with the link role but no `href`: browsers do so only for real links. */
function activateLink(event: KeyboardEvent) {
  const link = event.target as HTMLElement;
  if (event.key !== 'Enter' || event.repeat || !link.matches('[role=link]:not([href])')) return;
  event.preventDefault();
  link.click();
}

/** Scrolls a focused calendar day to the top of the screen, because a bottom sheet may cover the lower part. */
function scrollFocusedIntoView({ target }: FocusEvent) {
  const item = target as HTMLElement;
  if (item.closest('[data-arrows]') && item.matches(':focus-visible')) item.scrollIntoView({ block: 'start' });
}

/** Enables arrow key navigation in menus, tab bars, radio groups and calendars, and Enter on links. */
export function setUpArrowKeys() {
  window.addEventListener('keydown', move);
  window.addEventListener('keydown', activateLink, true);
  window.addEventListener('focusin', scrollFocusedIntoView);
}
