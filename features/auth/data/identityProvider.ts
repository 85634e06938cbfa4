import { parseJson } from '@/src/core/parseJson';
import { withTimeLimit } from '@/src/core/withTimeLimit';
import type { AuthConfig, ProviderTokens } from './auth';

export type ProviderUser = { email?: string; givenName?: string; familyName?: string };

export type ProviderFailure = {
  ok: false;
  /** The provider's word for what is wrong; `UNREACHABLE` when it gave none. */
  error: string;
  /** The provider has understood and says no: asking again changes nothing. */
  isRefusal: boolean;
};
export type ProviderAnswer<T> = { ok: true; data: T } | ProviderFailure;

export const UNREACHABLE = 'unreachable';

const SCOPE = 'openid offline_access';
const DEVICE = 'SOMEDEVICE';
const PATIENCE = 20_000;

type Body = Readonly<Record<string, string | undefined>>;
type Request = { method?: 'GET' | 'POST'; body?: Body; authorization?: string };

const unreachable: ProviderFailure = { ok: false, error: UNREACHABLE, isRefusal: false };

function toFailure(status: number, body: Body): ProviderFailure {
  const word = body.error === 'unauthorized' ? body.error_description : (body.code ?? body.error);
  if (status >= 500 || !word) return unreachable;
  return { ok: false, error: word, isRefusal: status !== 408 && status !== 429 };
}

/** The sign-in provider's endpoints. The domain may be a whole address, for a provider on this machine. */
export function createIdentityProvider({ domain, clientId, connection }: AuthConfig) {
  const base = domain?.includes('://') ? domain : `https://${domain}`;

  async function ask(path: string, { method = 'POST', body, authorization }: Request): Promise<ProviderAnswer<Body>> {
    const headers = { 'Content-Type': 'application/json', ...(authorization && { Authorization: authorization }) };
    try {
      return await withTimeLimit(PATIENCE, async (signal) => {
        const response = await fetch(base + path, {
          method,
          signal,
          headers,
          body: body && JSON.stringify({ client_id: clientId, ...body }),
        });
        const answer = parseJson<Body>(await response.text(), {});
        return response.ok ? { ok: true, data: answer } : toFailure(response.status, answer);
      });
    } catch {
      return unreachable;
    }
  }

  async function askForTokens(body: Body): Promise<ProviderAnswer<ProviderTokens>> {
    const answer = await ask('/oauth/token', { body });
    if (!answer.ok) return answer;
    const { access_token = '', refresh_token = '', id_token, token_type = '' } = answer.data;
    // A page of the hotel's Wi-Fi also answers with "200".
    if (!id_token) return unreachable;
    return {
      ok: true,
      data: { accessToken: access_token, refreshToken: refresh_token, idToken: id_token, tokenType: token_type },
    };
  }

  let refreshing: { refreshToken: string; answer: Promise<ProviderAnswer<ProviderTokens>> } | undefined;

  return {
    signIn: (username: string, password: string, realm = connection ?? undefined) =>
      askForTokens({
        grant_type: 'http://auth0.com/oauth/grant-type/password-realm',
        username,
        password,
        realm,
        audience: `${base}/userinfo`,
        scope: SCOPE,
        device: DEVICE,
      }),

    /** Whoever asks while a refresh is under way gets its answer. */
    refresh(refreshToken: string): Promise<ProviderAnswer<ProviderTokens>> {
      if (refreshing?.refreshToken === refreshToken) return refreshing.answer;
      const answer = askForTokens({ grant_type: 'refresh_token', refresh_token: refreshToken }).finally(() => {
        if (refreshing?.answer === answer) refreshing = undefined;
      });
      refreshing = { refreshToken, answer };
      return answer;
    },

    async userInfo(accessToken: string): Promise<ProviderAnswer<ProviderUser>> {
      const answer = await ask('/userinfo', { method: 'GET', authorization: `Bearer ${accessToken}` });
      if (!answer.ok) return answer;
      return {
        ok: true,
        data: { email: answer.data.email, givenName: answer.data.given_name, familyName: answer.data.family_name },
      };
    },

    signUp: (email: string, password: string) =>
      ask('/dbconnections/signup', { body: { email, password, connection: connection ?? undefined } }),

    sendPasswordMail: (email: string) =>
      ask('/dbconnections/change_password', { body: { email, connection: connection ?? undefined } }),
  };
}

export type IdentityProvider = ReturnType<typeof createIdentityProvider>;
