let pressed: Element | undefined;

/** True if a double click's first click has hidden the button. The second click would press whatever is there now. */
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

/** Browsers select text on a double click. Prevents this if the user has double-clicked a button. */
function skipSelection(event: MouseEvent) {
  if (isSecondClickOnHiddenButton(event) || (event.detail > 1 && pressed?.matches('button, [role="button"]')))
    event.preventDefault();
}

export function ignoreDoubleClicks() {
  window.addEventListener('click', skipClick, true);
  window.addEventListener('mousedown', skipSelection, true);
}
