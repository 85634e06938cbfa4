import type { CreateFeature } from '../backend.ts';
import { html, page } from '../page.ts';
import { isEmail, read } from './signInProvider.ts';

const HOUR = 3600;
const TITLE = 'Choose a new password';

/** The forgotten password: a mail with a link to a page that sets a new one. Here the mail goes to the terminal. */
export const passwordReset: CreateFeature = ({ accounts, identity, received, url }) => {
  const usedTickets = new Set<string>();
  return {
    routes: {
      'POST /dbconnections/change_password': async (request) => {
        const { email = '' } = await read(request);
        if (!isEmail(email)) return Response.json({ error: 'invalid_email' }, { status: 400 });
        // The answer does not tell whether the account exists.
        if (accounts.has(email)) {
          const link = `${url}/new-password?ticket=${await identity.sign(email, 'password', HOUR)}`;
          received.add('mail', email, { link });
          console.log(`Mail to ${email}: choose a new password at ${link}`);
        }
        return new Response('We have just sent you an email to reset your password.');
      },

      'GET /new-password': () =>
        page(
          TITLE,
          html`<form method="post">
            <label for="password">New password</label>
            <input id="password" name="password" type="password" minlength="8" required autocomplete="new-password" />
            <button>Save</button>
          </form>`,
        ),

      'POST /new-password': async (request) => {
        const ticket = new URL(request.url).searchParams.get('ticket') ?? '';
        const { sub: email } = await identity.read(ticket, 'password').catch(() => ({ sub: undefined }));
        if (!email || usedTickets.has(ticket))
          return page(TITLE, html`<p role="alert">This link is no longer good. Ask for a new one in the app.</p>`, { status: 403 });
        const { password = '' } = await read(request);
        if (password.length < 8)
          return page(TITLE, html`<p role="alert">A password has at least 8 characters. Please go back and try again.</p>`, { status: 400 });
        usedTickets.add(ticket);
        accounts.setPassword(email, password);
        return page('Your new password is set', html`<p>You can sign in with it in the app now.</p>`);
      },
    },
  };
};
