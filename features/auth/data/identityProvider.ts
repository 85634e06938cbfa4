import { parseJson } from '@/src/core/parseJson';
import { withTimeout } from '@/src/core/withTimeout';
import type { AuthConfig, ProviderTokens } from './auth';

export type ProviderUser = { email?: string; givenName?: string; familyName?: string };

export type ProviderFailure = {
  ok: false;
  /** The identity provider's error code; `UNREACHABLE` if there is none, or for a server error (5xx). */
  error: string;
  /** True if the provider rejected the request, so retrying is pointless. */
  isRejection: boolean;
};
export type ProviderResult<T> = { ok: true; data: T } | ProviderFailure;

export const UNREACHABLE = 'unreachable';

const SCOPE = 'openid offline_access';
const DEVICE = 'SOMEDEVICE';
const REQUEST_TIMEOUT_MS = 20_000;

type Body = Readonly<Record<string, string | undefined>>;
type Request = { method?: 'GET' | 'POST'; body?: Body; authorization?: string };

const unreachable: ProviderFailure = { ok: false, error: UNREACHABLE, isRejection: false };

function toFailure(status: number, body: Body): ProviderFailure {
  const code = body.error === 'unauthorized' ? body.error_description : (body.code ?? body.error);
  if (status >= 500 || !code) return unreachable;
  return { ok: false, error: code, isRejection: status !== 408 && status !== 429 };
}

/** Creates the identity provider's HTTP client. `domain` may be a full URL, for a local provider. */
export function createIdentityProvider({ domain, clientId, connection }: AuthConfig) {
  const base = domain?.includes('://') ? domain : `https://${domain}`;

  async function request(
    path: string,
    { method = 'POST', body, authorization }: Request,
  ): Promise<ProviderResult<Body>> {
    const headers = { 'Content-Type': 'application/json', ...(authorization && { Authorization: authorization }) };
    try {
      return await withTimeout(REQUEST_TIMEOUT_MS, async (signal) => {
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

  async function requestTokens(body: Body): Promise<ProviderResult<ProviderTokens>> {
    const answer = await request('/oauth/token', { body });
    if (!answer.ok) return answer;
    const { access_token = '', refresh_token = '', id_token, token_type = '' } = answer.data;
    // A captive portal (hotel Wi-Fi) also responds with 200, but without a token.
    if (!id_token) return unreachable;
    return {
      ok: true,
      data: { accessToken: access_token, refreshToken: refresh_token, idToken: id_token, tokenType: token_type },
    };
  }

  let refreshing: { refreshToken: string; answer: Promise<ProviderResult<ProviderTokens>> } | undefined;

  return {
    signIn: (username: string, password: string, realm = connection ?? undefined) =>
      requestTokens({
        grant_type: 'http://auth0.com/oauth/grant-type/password-realm',
        username,
        password,
        realm,
        audience: `${base}/userinfo`,
        scope: SCOPE,
        device: DEVICE,
      }),

    /** Concurrent refresh calls share one in-flight request. */
    refresh(refreshToken: string): Promise<ProviderResult<ProviderTokens>> {
      if (refreshing?.refreshToken === refreshToken) return refreshing.answer;
      const answer = requestTokens({ grant_type: 'refresh_token', refresh_token: refreshToken }).finally(() => {
        if (refreshing?.answer === answer) refreshing = undefined;
      });
      refreshing = { refreshToken, answer };
      return answer;
    },

    async userInfo(accessToken: string): Promise<ProviderResult<ProviderUser>> {
      const answer = await request('/userinfo', { method: 'GET', authorization: `Bearer ${accessToken}` });
      if (!answer.ok) return answer;
      return {
        ok: true,
        data: { email: answer.data.email, givenName: answer.data.given_name, familyName: answer.data.family_name },
      };
    },

    signUp: (email: string, password: string) =>
      request('/dbconnections/signup', { body: { email, password, connection: connection ?? undefined } }),

    sendPasswordMail: (email: string) =>
      request('/dbconnections/change_password', { body: { email, connection: connection ?? undefined } }),
  };
}

export type IdentityProvider = ReturnType<typeof createIdentityProvider>;
