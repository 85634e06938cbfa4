/** The way back by a key: Escape presses what leads out of the page, or out of what lies over it. */
import close from '@mdi/svg/svg/close.svg';
import { pressEscapeInApp } from './app';
import { element, icon } from './element';

/** For every button that leads back. The last one on the page belongs to what lies on top. */
export const LEAVING = { name: 'leave' };

/** The cross at the edge of a page. */
export const leaveButton = (label: string, onLeave: () => void) =>
  element('button', { ...LEAVING, className: 'round', ariaLabel: label, onclick: onLeave }, icon(close));

window.addEventListener('keydown', (event) => {
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing || event.repeat) return;
  const way = [...document.querySelectorAll<HTMLButtonElement>(`button[name=${LEAVING.name}]`)].at(-1);
  if (way) way.click();
  else pressEscapeInApp();
});
