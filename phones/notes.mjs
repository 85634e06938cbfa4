import assert from 'node:assert/strict';

/** Would break a script that pasted it in as code. */
const TEXT = 'Two "drops" \\ \'); </script>';

/** From the home screen and back to it: writes a note in an editor page that knows only its protocol. */
export async function writeNote(phone) {
  const page = phone.native.webPage;
  await phone.press('Open your menu');
  await phone.press('My notes');
  await phone.press('New');
  await phone.until(() => page.blocks, 'setInitialContent');
  assert.match(page.styles.join(), /^:root \{ --accent-color: [^;]+;.*--light-font: [^;]+; \}$/);

  page.navigate('https://elsewhere.example/');
  await phone.until(() => page.mayNavigate === false, 'another site to be refused');

  page.blocks.push({ type: 'text', theme: 'regular', value: TEXT });
  page.post({ type: 'uploadPicture' });
  await phone.find('Turn the camera');
  await phone.press('Take a picture');
  await phone.until(() => page.blocks[1]?.url.startsWith('http'), 'insertPicture with the uploaded URL');

  page.isAnswering = false;
  await phone.press('Save');
  await phone.see('the editor does not answer');
  page.isAnswering = true;
  await phone.press('Save');
  await phone.see('Last step');
  await phone.press('Save');

  page.blocks = undefined;
  await phone.press(TEXT);
  await phone.press('Edit');
  await phone.until(() => page.blocks?.[0].value === TEXT, 'the saved note in the editor');
  await phone.press('Back');
  await phone.until(() => !phone.nodes().some(({ name }) => name === 'RNCWebView'), 'the editor to close');

  page.isReachable = false;
  await phone.press('Edit');
  await phone.find('What would you like to remember?');
  assert.equal(page.blocks, undefined, 'A page that failed to load was called.');
  for (const shown of ['Edit', 'New', 'Home']) {
    await phone.press('Back');
    await phone.wait(1000);
    await phone.see(shown);
  }
}
