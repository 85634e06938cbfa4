let pressed: Element | undefined;

/** Detects a double click whose first click hid the button. The second click would hit whatever replaced the button. */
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

/**
 * Prevents text selection by a double click on a button: the second `mousedown` may land on a loading overlay and
 * select the whole next screen.
 */
function skipSelection(event: MouseEvent) {
  if (isSecondClickOnHiddenButton(event) || (event.detail > 1 && pressed?.matches('button, [role="button"]')))
    event.preventDefault();
}

export function ignoreDoubleClicks() {
  window.addEventListener('click', skipClick, true);
  window.addEventListener('mousedown', skipSelection, true);
}
