let pressed: Element | undefined;

/** True for the second click of a double click, if the first click has already hidden the pressed button. */
const isSecondClickOnHiddenButton = (event: MouseEvent) =>
  event.detail > 1 && pressed?.checkVisibility({ visibilityProperty: true }) === false;

function skipClick(event: MouseEvent) {
  const isSkipped = isSecondClickOnHiddenButton(event);
  const target = event.target as Element;
  pressed = target.closest('a, button, [role], [tabindex]') ?? target;
  if (!isSkipped) return;
  event.preventDefault();
  event.stopPropagation();
}

/** Stops a double click on a button from selecting text, e.g. on the screen that the first click opens. */
function skipSelection(event: MouseEvent) {
  if (isSecondClickOnHiddenButton(event) || (event.detail > 1 && pressed?.matches('button, [role="button"]')))
    event.preventDefault();
}

export function ignoreDoubleClicks() {
  window.addEventListener('click', skipClick, true);
  window.addEventListener('mousedown', skipSelection, true);
}
