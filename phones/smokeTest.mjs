import { downloadFile, playVoiceMessage, sendGif, sendPhotos } from './media.mjs';
import { writeNote } from './notes.mjs';
import { startPhone } from './startPhone.mjs';

/** Goes through the main features once: signing in, chat, photos, files, notes, links and push notifications. */
export async function runSmokeTest(options) {
  const message = `Hello from ${options.system}`;
  let phone = startPhone(options);
  await phone.see('Welcome to Lumacrest');
  await phone.press('Sign in');
  await phone.fill('E-mail', 'adviser@example.com');
  await phone.fill('Password', 'Lumacrest1!');
  await phone.press('Sign in');
  await openLesson(phone);

  await phone.press('Chat');
  await phone.press('Emma Expert');
  await phone.fill('Message', message);
  await phone.press('Send');
  await phone.see(message);
  // Blur the composer: the attachment options and the microphone are hidden while it has focus.
  phone.blur('Message');
  // A double tap opens one picker, and its answer counts.
  for (let tap = 0; tap < 2; tap += 1) await phone.press('Add photos');
  await phone.find('Remove this photo');
  await phone.press('Send');
  await phone.find('3 photos');
  if (phone.images.peak > 1) throw new Error(`${phone.images.peak} images were decoded at once`);
  await sendPhotos(phone);
  await downloadFile(phone);
  await sendGif(phone);
  await phone.press('Record a voice message');
  await phone.wait(1500);
  await phone.press('Send');
  await phone.press('Play');
  await phone.find('Pause');
  await phone.wait(2000);

  const { files } = phone.device;
  const leftover = 'file:///cache/uploads/half-sent-video';
  for (const uri of ['file:///cache/uploads/', leftover]) files.set(uri, '');
  phone = phone.relaunch('zoduzolumacrest://chat/conversation/2');
  await phone.see(message);
  await playVoiceMessage(phone);
  if (phone.system === 'ios')
    await phone.until(() => !files.has(leftover), 'the copy of a killed upload to be deleted');
  // The push closes the camera, over which the photo picker is still open.
  await phone.press('Take a picture');
  await phone.press('Choose from your pictures');
  await phone.wait(1000);
  phone.openPush({ notificationType: 'newConversationMessage', conversationId: '8' });
  await phone.see('Opéra team');
  await phone.press('Back');
  await phone.press('Home');
  await phone.wait(1000);
  // Simulate a font size change: Android remounts the app in the same process, and the app must restart.
  phone.native.mountApp();
  phone = await phone.restart();
  await phone.find('Open your menu');
  if (phone.texts().some((text) => text.includes(message))) throw new Error('the old link has opened again');
  await requestData(phone);
  await writeNote(phone);
  await phone.press('Open your menu');
  await phone.press('Directory');
  await phone.see('Aarav');
  // Wait for the drawer to finish closing.
  await phone.wait(1000);
  await phone.press('Back');
  await phone.press('Open your menu');
  await phone.press('Sign out');
  await phone.see('Welcome to Lumacrest');
  await phone.until(
    () => ![...phone.device.secrets.values()].some((text) => text.includes('eyJ')),
    'the token to be deleted',
  );
  phone.end();
}

/** Opens a lesson from the feed. The card's image grows over the screen, and the lesson opens behind it. */
async function openLesson(phone) {
  await phone.press('Start');
  await phone.until(phone.hasModal, 'the growing image');
  // The image fades out over the lesson.
  await phone.wait(2500);
  await phone.press('Back');
}

/** Opens one modal after another. Starts and ends on the home screen. */
async function requestData(phone) {
  phone.follow('zoduzolumacrest://settings');
  await phone.press('Privacy and your data');
  await phone.press('Ask for a copy of my data');
  await phone.press('Yes');
  await phone.see('Your request is with us');
  await phone.press('Got it');
  for (const shown of ['Help', 'Home']) {
    await phone.press('Back');
    await phone.wait(1000);
    await phone.see(shown);
  }
}
