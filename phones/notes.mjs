import assert from 'node:assert/strict';

/** The app sends notes to the editor inside a script, which these characters break unless they are escaped. */
const TEXT = 'Two "drops" \\ \'); </script>';

/** Writes a note in the mock editor page. Starts and ends on the home screen. */
export async function writeNote(phone) {
  const page = phone.native.webPage;
  await phone.press('Open your menu');
  await phone.press('My notes');
  await phone.press('New');
  await phone.until(() => page.blocks, 'setInitialContent');
  assert.match(page.styles.join(), /^:root \{ --accent-color: [^;]+;.*--light-font: [^;]+; \}$/);

  page.navigate('https://elsewhere.example/');
  await phone.until(() => page.mayNavigate === false, 'navigation to another origin to be blocked');

  page.blocks.push({ type: 'text', theme: 'regular', value: TEXT });
  page.post({ type: 'uploadPicture' });
  await phone.find('Turn the camera');
  await phone.press('Take a picture');
  await phone.until(() => page.blocks[1]?.url.startsWith('data:'), 'insertPicture with the photo');

  page.isAnswering = false;
  await phone.press('Save');
  await phone.see('the editor does not answer');
  page.isAnswering = true;
  await phone.press('Save');
  await phone.see('Last step');
  await phone.press('Save');
  // The upload has ended once time passes: the fake clock is paused during requests.
  await phone.wait(2000);

  page.blocks = undefined;
  await phone.press(TEXT);
  await phone.press('Edit');
  await phone.until(() => page.blocks?.[0].value === TEXT, 'the saved note in the editor');
  assert.match(page.blocks[1].url, /^http/, 'The photo was not uploaded with the note.');

  page.isFast = false;
  page.kill();
  await phone.until(() => page.blocks === undefined, 'the editor to be mounted again');
  await phone.press('Save');
  await phone.see('the editor does not answer');
  page.finishLoading();
  await phone.until(() => page.blocks?.[0].value === TEXT, 'the note in the reloaded editor');
  page.isFast = true;

  await phone.press('Back');
  await phone.until(() => !phone.nodes().some(({ name }) => name === 'RNCWebView'), 'the editor to close');

  page.isReachable = false;
  await phone.press('Edit');
  await phone.find('What would you like to remember?');
  assert.equal(page.blocks, undefined, 'The app called into a page that failed to load.');
  for (const shown of ['Edit', 'New', 'Home']) {
    await phone.press('Back');
    await phone.wait(1000);
    await phone.see(shown);
  }
}
