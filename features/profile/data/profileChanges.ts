import { form } from '@/src/state/forms';
import { SEND_MAIL } from './profile.graphql';

/** Sends an email to the company. Keyed by mail type. */
export const mail = form<string, unknown>('mail', {
  send: (text, call, type) => call(SEND_MAIL, { text, type }),
  showsOwnError: true,
});
