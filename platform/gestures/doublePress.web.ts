let pressed: Element | undefined;

/** A browser changes screens at once, so the second half of a double press hits whatever has replaced the pressed button. */
const isForGoneButton = (event: MouseEvent) =>
  event.detail > 1 && pressed?.checkVisibility({ visibilityProperty: true }) === false;

function skipClick(event: MouseEvent) {
  const isSkipped = isForGoneButton(event);
  const target = event.target as Element;
  pressed = target.closest('a, button, [role], [tabindex]') ?? target;
  if (!isSkipped) return;
  event.preventDefault();
  event.stopPropagation();
}

/** The second `mousedown` is what selects text. After a press on a button it may land on a loading overlay, and select the whole next page. */
function skipSelection(event: MouseEvent) {
  if (isForGoneButton(event) || (event.detail > 1 && pressed?.matches('button, [role="button"]')))
    event.preventDefault();
}

export function skipDoublePresses() {
  window.addEventListener('click', skipClick, true);
  window.addEventListener('mousedown', skipSelection, true);
}
