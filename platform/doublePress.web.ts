let pressed: Element | undefined;

/**
 * A browser changes screens at once. The second half of a double press would then meet whatever stands where the pressed
 * button was: it leads nowhere.
 */
function skip(event: MouseEvent) {
  const isForGoneButton = event.detail > 1 && pressed?.checkVisibility({ visibilityProperty: true }) === false;
  const target = event.target as Element;
  pressed = target.closest('a, button, [role], [tabindex]') ?? target;
  if (!isForGoneButton) return;
  event.preventDefault();
  event.stopPropagation();
}

export const skipDoublePresses = () => window.addEventListener('click', skip, true);
