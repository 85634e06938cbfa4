import { form } from '@/src/state/forms';
import { actions } from './profile';
import { SEND_MAIL } from './profile.graphql';

/** An e-mail from the user to the company. The outbox keeps one draft for each mail type, such as "help". */
export const mail = form<string, unknown>('mail', {
  send: (text, call, type) => call(SEND_MAIL, { text, type }),
  resubmit: (text, type) => actions.requestSendMailTemplate(text, type as 'help' | 'rgpd'),
  showsOwnError: true,
});
