/** Accessibility checks for all components in the component gallery, on a narrow and on a wide phone. */
import path from 'node:path';
import { openPhone, shareBackendAndBrowser } from './phone';

shareBackendAndBrowser({ appFolder: path.join(process.cwd(), 'dist-gallery') });

/** Runs in the browser. Lists missing accessibility labels, small touch targets and text that is off screen. */
function findViolations(): string[] {
  const box = (element: Element) => element.getBoundingClientRect();
  /** The size of an element's touch area. `hitSlop` enlarges this area with a child that is larger than the element. */
  const reach = (element: Element) => {
    const boxes = [box(element), ...Array.from(element.children, box)];
    const across = Math.max(...boxes.map(({ right }) => right)) - Math.min(...boxes.map(({ left }) => left));
    return [across, Math.max(...boxes.map(({ bottom }) => bottom)) - Math.min(...boxes.map(({ top }) => top))];
  };
  /** Whether the user can scroll sideways to this text. Such text is allowed to start off screen. */
  const canScrollTo = (element: Element) => {
    for (let around = element.parentElement; around; around = around.parentElement)
      if (around.scrollWidth > around.clientWidth && ['auto', 'scroll'].includes(getComputedStyle(around).overflowX))
        return true;
    return false;
  };
  const glyphs = /[\ue000-\uf8ff]/g;
  const faults: string[] = [];
  for (const element of document.querySelectorAll<HTMLInputElement>(
    '[tabindex="0"]:not([role="presentation"]), button, input, textarea',
  )) {
    if (element.disabled || element.ariaDisabled === 'true') continue;
    const name = element.ariaLabel || element.textContent!.replace(glyphs, '').trim() || element.placeholder;
    if (!name) faults.push(`no label: ${element.outerHTML.slice(0, 200)}`);
    // Chat messages and inline links have the size of their text, so the minimum size does not apply to them.
    if (getComputedStyle(element).display === 'inline' || element.tagName === 'ARTICLE') continue;
    const [across, down] = reach(element).map(Math.round);
    if (across! < 44 || down! < 44) faults.push(`"${name}" has a touch target of only ${across} by ${down} points`);
  }
  for (const element of document.querySelectorAll('#root *')) {
    const isText = Array.from(element.childNodes).some(({ nodeType }) => nodeType === Node.TEXT_NODE);
    const isOut = box(element).right > window.innerWidth + 1 || box(element).left < -1;
    if (isText && isOut && !canScrollTo(element)) faults.push(`"${element.textContent}" is off screen`);
  }
  return faults;
}

test.each([360, 414])(
  'all components in the component gallery are labelled, easy to tap and fully visible: screen %i px wide',
  async (width) => {
    const { page, errors } = await openPhone({ width });
    const parts = await page.locator('#root a').allTextContents();
    expect(parts).toContain('PrimaryButton');

    const faults: string[] = [];
    for (const part of parts) {
      await page.evaluate(`location.hash = ${JSON.stringify(part)}`);
      await page.getByTestId(`part ${part}`).waitFor();
      faults.push(...(await page.evaluate(findViolations)).map((fault) => `${part}: ${fault}`));
    }
    expect(faults).toEqual([]);
    expect(errors).toEqual([]);
  },
);

test.each([
  ['Checkbox', 'checkbox', 'Keep me signed in'],
  ['RadioGroup', 'radio', 'Yes'],
  ['SwitchButton', 'switch', 'Notifications'],
] as const)('the space bar selects a checkbox, radio button or switch: %s', async (part, role, name) => {
  const { page } = await openPhone({ link: `#${part}` });
  const field = page.getByRole(role, { name }).first();
  await field.press('Space');
  await field.and(page.getByRole(role, { checked: true })).waitFor();
});
