/** Smoke test steps that use the camera, files and audio. Each step starts in an open conversation. */

/** Sends a new photo and one from the camera roll. Checks that the camera roll keeps its original file. */
export async function sendPhotos(phone) {
  const { outputs, device } = phone;
  await phone.press('Take a picture');
  await phone.until(() => outputs.zoom === 1, 'the camera to open at 1x');
  await phone.until(() => outputs.statusBar === 'light-content', 'a light status bar');
  for (const state of ['background', 'active']) {
    phone.native.moveTo(state);
    await phone.until(() => outputs.isCameraOn === (state === 'active'), `the camera when the app is ${state}`);
  }
  await phone.press('Take a picture');
  await phone.find('Remove this photo');
  await phone.until(() => outputs.statusBar === 'dark-content', 'a dark status bar');
  await phone.press('Send');

  // The camera closes as soon as the photo picker over it has answered.
  await phone.press('Take a picture');
  await phone.press('Choose from your pictures');
  await phone.find('Remove this photo');
  await phone.press('Send');

  const [original] = [...device.files].find(([, content]) => content === 'an original');
  await phone.press('Take a picture');
  await phone.press('Recent photos');
  await phone.press('Photo');
  await phone.find('Remove this photo');
  if (!device.files.has(original)) throw new Error('the photo was moved out of the photo library');
  await phone.press('Send');
}

/** Sends a GIF. Its bottom sheet disappears only after its closing animation has ended in the UI runtime. */
export async function sendGif(phone) {
  await phone.press('More to send');
  await phone.press('GIFs');
  await phone.press('Choose this picture: leaf recycle');
  await phone.until(() => !phone.hasModal(), 'the GIF sheet to close');
}

/** Sends a document and downloads it again. */
export async function downloadFile(phone) {
  await phone.press('More to send');
  await phone.press('File');
  await phone.find('Remove prices.pdf');
  await phone.press('Send');
  await phone.wait(2000);
  if (phone.system === 'ios') {
    await phone.press('Open prices.pdf');
    await phone.until(() => phone.logs.some((line) => /^previews .*prices/.test(line)), 'the document viewer');
    // The user closes it.
    await phone.wait(4000);
  } else {
    await phone.press('Save prices.pdf');
    await phone.see('Saved: prices.pdf');
    if (!phone.device.files.has('file:///storage/Download/prices.pdf'))
      throw new Error('the file is not in the downloads folder');
  }
}

/** Checks that recording stops a playing voice message. Run it before any other check that records sound. */
export async function playVoiceMessage(phone) {
  await phone.press('Play');
  await phone.find('Pause');
  await phone.wait(200);
  await phone.press('Record a voice message');
  await phone.wait(200);
  if (phone.outputs.players.size > 0) throw new Error('a voice message keeps playing during a recording');
  await phone.wait(1500);
  await phone.press('Send');
}
