/*
 * Shows a staff sign-in form and, after a correct number and PIN, sends the browser on with a
 * signed credential in the query string. The form has no `action`, so it posts to the URL it was
 * opened with and the `redirect` parameter survives until the POST handler reads it.
 */
import type { CreateFeature } from '../backend.ts';
import { html, page } from '../page.ts';
import { readBody } from './signInProvider.ts';

const APP_SCHEME = 'zoduzolumacrest://';

/** Prevents redirects to other websites: the target is either the web app on localhost or the native app. */
function safeRedirect(wanted: string | null): string {
  // `URL.canParse` has to come first because `new URL` throws on relative or malformed text. The
  // whole parsed hostname is compared, so a host that merely starts with "localhost" does not
  // match.
  const isLocal =
    wanted !== null && URL.canParse(wanted) && ['localhost', '127.0.0.1'].includes(new URL(wanted).hostname);
  return isLocal ? wanted : APP_SCHEME;
}

/**
 * A non-empty message also turns the status from 200 into 403. After a failure the typed number is
 * filled in again, but the PIN is not.
 */
const form = (userId = '', message = '') =>
  page(
    'Kestova staff sign-in',
    html`<p>Sign in with your staff number to use Lumacrest.</p>
      ${message && html`<p role="alert">${message}</p>`}
      <form method="post">
        <label for="userId">Staff number</label>
        <input id="userId" name="userId" inputmode="numeric" required value="${userId}" />
        <label for="pin">PIN</label>
        <input id="pin" name="pin" type="password" inputmode="numeric" required />
        <button>Sign in</button>
      </form>
      <small>To try it out: number 70001, PIN 2468</small>`,
    { status: message ? 403 : 200 },
  );

/** Mocks a partner company's sign-in page. Its signed token serves as the user's password in the app. */
export const partnerEdition: CreateFeature = ({ partners }) => ({
  routes: {
    'GET /partner': () => form(),
    'POST /partner': async (request) => {
      const { userId = '', pin = '' } = await readBody(request);
      const staff = partners.find(userId.trim(), pin.trim());
      if (!staff) return form(userId, 'The number or the PIN is wrong.');
      const credential = await partners.createCredential(staff.userId);
      const values = Object.entries({ userId: staff.userId, pos: staff.pos, dadd: staff.address, credential });
      // Encoding each value keeps an `&` or `=` inside an address from splitting the query.
      const query = values.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&');
      const target = safeRedirect(new URL(request.url).searchParams.get('redirect'));
      // Status 303 makes the browser continue with a GET, so the posted PIN is not sent on to the
      // target.
      return new Response(null, {
        status: 303,
        headers: { location: `${target}${target.includes('?') ? '&' : '?'}${query}` },
      });
    },
  },
});
