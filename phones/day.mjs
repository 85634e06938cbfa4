import { downloadFile, playVoiceMessage, sendPhotos } from './media.mjs';
import { writeNote } from './notes.mjs';
import { startPhone } from './startPhone.mjs';

/** Somebody signs in, writes, sends pictures, and is led back into a conversation by a link and by a push. */
export async function spendDay(options) {
  const words = `Hello from ${options.system}`;
  let phone = startPhone(options);
  await phone.see('Welcome to Lumacrest');
  await phone.press('Sign in');
  await phone.fill('E-mail', 'adviser@example.com');
  await phone.fill('Password', 'Lumacrest1!');
  await phone.press('Sign in');

  await phone.press('Chat');
  await phone.press('Emma Expert');
  await phone.fill('Message', words);
  await phone.press('Send');
  await phone.see(words);
  // The options and the microphone are hidden while the composer has the focus.
  phone.blur('Message');
  await phone.press('Add photos');
  await phone.find('Remove this photo');
  await phone.press('Send');
  await phone.find('3 photos');
  if (phone.pictures.most > 1) throw new Error(`${phone.pictures.most} pictures were decoded at once`);
  await sendPhotos(phone);
  await downloadFile(phone);
  await phone.press('Record a voice message');
  await phone.wait(1500);
  await phone.press('Send');
  await phone.press('Play');
  await phone.find('Pause');
  await phone.wait(2000);

  // Larger letters are chosen: the same process draws the app again, which has to begin anew.
  phone.native.drawApp();
  await phone.until(() => phone.notes.includes('starts anew'), 'a new run');
  phone = phone.restart({ link: 'zoduzolumacrest://chat/conversation/2' });
  await phone.see(words);
  await playVoiceMessage(phone);
  phone.openPush({ notificationType: 'newConversationMessage', conversationId: '5' });
  await phone.wait(1000);
  await phone.press('Back');
  await phone.press('Home');
  await writeNote(phone);
  await phone.press('Open your menu');
  await phone.press('Directory');
  await phone.see('Aarav');
  // The menu is still sliding away.
  await phone.wait(1000);
  await phone.press('Back');
  await phone.press('Open your menu');
  await phone.press('Sign out');
  await phone.see('Welcome to Lumacrest');
  await phone.until(
    () => ![...phone.device.secrets.values()].some((text) => text.includes('eyJ')),
    'the token to leave the phone',
  );
  phone.end();
}
