import { form } from '@/src/state/forms';
import { SEND_MAIL } from './profile.graphql';

/** What somebody writes to the firm, by the kind of mail. */
export const mail = form<string, unknown>('mail', {
  send: (text, call, type) => call(SEND_MAIL, { text, type }),
  saysRefusal: true,
});
