/** Handles the Escape key: it clicks the close button of the topmost dialog, or else of the page. */
import close from '@mdi/svg/svg/close.svg';
import { pressEscapeInApp } from './app';
import { element, icon } from './element';

/** Props for every button that Escape should click. The last such button in the DOM is taken as the topmost. */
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
