/** Around buttons among which the arrow keys move, because the Tab key would need hundreds of steps. */
export const ARROW_GROUP = { dataSet: { arrows: '' } } as object;

/** For each of them: whether the Tab key stops there. */
export const arrowMember = (isStop: boolean) => ({ tabIndex: isStop ? 0 : -1 }) as const;

const GROUPS = '[role=menu], [role=radiogroup], [role=tablist], [data-arrows]';
const MEMBERS = '[role=menuitem], [role=radio], [role=tab], button, [role=button]';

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

/** The member that lies next to `from` in a direction: far aside counts more than far away. */
function neighbour(from: Element, members: readonly HTMLElement[], [right, down]: readonly [number, number]) {
  const [x, y] = middle(from);
  let nearest: { member: HTMLElement; distance: number } | undefined;
  for (const member of members) {
    const [toX, toY] = middle(member);
    const ahead = (toX - x) * right + (toY - y) * down;
    const distance = ahead + 4 * Math.abs((toX - x) * down + (toY - y) * right);
    if (ahead > 1 && distance < (nearest?.distance ?? Infinity)) nearest = { member, distance };
  }
  return nearest?.member;
}

function move(event: KeyboardEvent) {
  const direction = DIRECTIONS[event.key];
  const from = event.target as HTMLElement;
  const group = direction && !event.defaultPrevented && from.matches(MEMBERS) && from.closest(GROUPS);
  if (!group) return;
  event.preventDefault();
  neighbour(from, [...group.querySelectorAll<HTMLElement>(MEMBERS)], direction)?.focus();
}

/** The library leaves links to the browser, which knows only those with an address. */
function follow(event: KeyboardEvent) {
  const link = event.target as HTMLElement;
  if (event.key !== 'Enter' || event.repeat || !link.matches('[role=link]:not([href])')) return;
  event.preventDefault();
  link.click();
}

/** A sheet may lie over the lower part of what scrolls. */
function uncover({ target }: FocusEvent) {
  const member = target as HTMLElement;
  if (member.closest('[data-arrows]') && member.matches(':focus-visible')) member.scrollIntoView({ block: 'start' });
}

/** In menus, tabs, choices and calendars the arrow keys go to what lies beside; Enter follows a link. */
export function followKeys() {
  window.addEventListener('keydown', move);
  window.addEventListener('keydown', follow, true);
  window.addEventListener('focusin', uncover);
}
