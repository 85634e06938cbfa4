import type { AlertButton, AlertText } from './alert.types';

const STYLE = `
  .alert { border: 0; border-radius: 14px; padding: 20px; width: min(300px, 80vw); font: 16px Roboto-Regular, Roboto, Arial, sans-serif; color: #373737; text-align: center }
  .alert::backdrop { background: rgba(0, 0, 0, 0.4) }
  .alert h2 { font: 18px Roboto-Medium, Roboto, Arial, sans-serif; margin: 0 0 8px }
  .alert p { margin: 0 0 20px; white-space: pre-line }
  .alert h2 + div { margin-top: 20px }
  .alert div { display: flex; flex-wrap: wrap; gap: 8px }
  .alert button { flex: 1 1 auto; min-height: 44px; padding: 0 16px; border: 0; border-radius: 22px; font: inherit; cursor: pointer; background: #c90322; color: white }
  .alert button.cancel { background: #f0f0f0; color: #373737 }`;

const element = <Name extends keyof HTMLElementTagNameMap>(name: Name, text: string, className = '') =>
  Object.assign(document.createElement(name), { textContent: text, className });

/** Stops Escape and the back button from reaching the screen behind the alert. */
const blockEscape = (event: KeyboardEvent) => event.key === 'Escape' && event.stopPropagation();
const KEYS = ['keydown', 'keyup'] as const;

/** Closes the open alerts as if the user had pressed "cancel". An alert without such a button stays open. */
export const cancelAlerts = () =>
  document.querySelectorAll<HTMLElement>('dialog.alert .cancel').forEach((button) => button.click());

/** Shows a modal alert that stays open until a button is pressed. Resolves to that button's `answer`. */
export const askUser = <Answer extends string>(
  { title, message }: AlertText,
  buttons: readonly AlertButton<Answer>[],
): Promise<Answer> =>
  new Promise((answer) => {
    const dialog = element('dialog', '', 'alert');
    const row = element('div', '');
    for (const button of buttons) {
      const buttonElement = element('button', button.label, button.isCancel ? 'cancel' : '');
      buttonElement.addEventListener('click', () => {
        dialog.remove();
        for (const name of KEYS) window.removeEventListener(name, blockEscape, true);
        answer(button.answer);
      });
      row.append(buttonElement);
    }
    dialog.setAttribute('role', 'alertdialog');
    dialog.setAttribute('aria-label', title);
    // Only the buttons may close the alert. A second Escape press closes any dialog, so reopen it then.
    dialog.addEventListener('close', () => dialog.showModal());
    dialog.append(element('style', STYLE), element('h2', title), ...(message ? [element('p', message)] : []), row);
    document.body.append(dialog);
    for (const name of KEYS) window.addEventListener(name, blockEscape, true);
    dialog.showModal();
  });
