/** Makes the Escape key click the close button of the topmost dialog or page. */
import close from '@mdi/svg/svg/close.svg';
import { pressEscapeInApp } from './app';
import { element, icon } from './element';

/** Marks a button that the Escape key clicks. If there are several, Escape clicks the last in the document. */
export const CLOSE_BUTTON_PROPS = { name: 'leave' };

/** The page's close ("×") button. */
export const leaveButton = (label: string, onLeave: () => void) =>
  element('button', { ...CLOSE_BUTTON_PROPS, className: 'round', ariaLabel: label, onclick: onLeave }, icon(close));

window.addEventListener('keydown', (event) => {
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing || event.repeat) return;
  const way = [...document.querySelectorAll<HTMLButtonElement>(`button[name=${CLOSE_BUTTON_PROPS.name}]`)].at(-1);
  if (way) way.click();
  else pressEscapeInApp();
});
