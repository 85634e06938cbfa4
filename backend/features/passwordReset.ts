/*
 * Lets a user replace a forgotten password in three requests. The first signs the e-mail address
 * into a ticket and logs a link that contains it, the second shows the form, and the third reads
 * the address back from the ticket and stores the password. No pending reset is kept between them:
 * the ticket carries the address, and the server remembers only the tickets already spent.
 */
import type { CreateFeature } from '../backend.ts';
import { isLanguage, type Language } from '../localize.ts';
import { html, page } from '../page.ts';
import { isEmail, readBody } from './signInProvider.ts';

const HOUR = 3600;

/**
 * `satisfies` makes the compiler demand an entry for each language while keeping the exact keys,
 * so `textsFor` can spread them with their types.
 */
const TEXTS = {
  en: {
    title: 'Choose a new password',
    label: 'New password',
    save: 'Save',
    used: 'This link is no longer good. Ask for a new one in the app.',
    short: 'A password has at least 8 characters. Please go back and try again.',
    done: 'Your new password is set',
    next: 'You can sign in with it in the app now.',
  },
  fr: {
    title: 'Choisissez un nouveau mot de passe',
    label: 'Nouveau mot de passe',
    save: 'Enregistrer',
    used: 'Ce lien n’est plus valable. Demandez-en un nouveau dans l’application.',
    short: 'Un mot de passe a au moins 8 caractères. Revenez en arrière et réessayez.',
    done: 'Votre nouveau mot de passe est enregistré',
    next: 'Vous pouvez maintenant vous connecter dans l’application.',
  },
} satisfies Record<Language, object>;

/**
 * Looks only at the first two letters of the header: "fr-CH,en;q=0.8" gives "fr". A missing header
 * or an unsupported first choice gives English.
 */
function textsFor(request: Request) {
  const wanted = request.headers.get('accept-language')?.slice(0, 2) ?? '';
  const language = isLanguage(wanted) ? wanted : 'en';
  return { language, ...TEXTS[language] };
}

/** Password reset with a link to a form. The link is printed to the terminal instead of being sent by e-mail. */
export const passwordReset: CreateFeature = ({ accounts, identity, requestLog, url }) => {
  // Held in memory for as long as this feature instance lives, so a restart forgets which tickets
  // were spent.
  const usedTickets = new Set<string>();
  return {
    routes: {
      'POST /dbconnections/change_password': async (request) => {
        const { email = '' } = await readBody(request);
        if (!isEmail(email)) return Response.json({ error: 'invalid_email' }, { status: 400 });
        // The response never reveals whether an account with this e-mail address exists.
        if (accounts.has(email)) {
          // The purpose 'password' must match the one given to `identity.read` in the POST handler
          // below.
          const link = `${url}/new-password?ticket=${await identity.sign(email, 'password', HOUR)}`;
          requestLog.add('mail', email, { link });
          console.log(`Mail to ${email}: choose a new password at ${link}`);
        }
        return new Response('We have just sent you an email to reset your password.');
      },

      'GET /new-password': (request) => {
        // The ticket is not checked here. An expired link still shows the form, and the refusal
        // comes when it is submitted.
        const { title, label, save, language } = textsFor(request);
        const form = html`<form method="post">
          <label for="password">${label}</label>
          <input id="password" name="password" type="password" minlength="8" required autocomplete="new-password" />
          <button>${save}</button>
        </form>`;
        return page(title, form, { language });
      },

      'POST /new-password': async (request) => {
        const ticket = new URL(request.url).searchParams.get('ticket') ?? '';
        // A ticket that cannot be read yields no address instead of an exception, so it ends in
        // the same 403 page as a spent one.
        const { sub: email } = await identity.read(ticket, 'password').catch(() => ({ sub: undefined }));
        const { title, used, short, done, next, language } = textsFor(request);
        if (!email || usedTickets.has(ticket))
          return page(title, html`<p role="alert">${used}</p>`, { status: 403, language });
        const { password = '' } = await readBody(request);
        // Checked before the ticket is marked as spent, so a user whose password was too short can
        // go back and use the same link. The form's `minlength` binds only browsers, hence the
        // check on the server.
        if (password.length < 8) return page(title, html`<p role="alert">${short}</p>`, { status: 400, language });
        usedTickets.add(ticket);
        accounts.setPassword(email, password);
        return page(done, html`<p>${next}</p>`, { language });
      },
    },
  };
};
