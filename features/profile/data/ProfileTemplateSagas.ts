import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import { type CallResult, fail, success } from '@/src/core/callResult';
import type { Action } from '@/src/core/slice';
import { put, select } from '@/src/core/tasks/effects';
import { ask, requestEnd, withRequest } from '@/src/core/tasks/requests';
import { every, latest, queueBy, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import { submit } from '@/src/state/forms';
import * as i18nState from '@/src/state/i18nState';
import * as translation from '@/src/state/translation';
import { actions, selectors } from './profile';
import { mail } from './profileChanges';

type Payload<Name extends keyof typeof actions> = { payload: ReturnType<(typeof actions)[Name]>['payload'] };

/** Sends a request that ends under its name, and gives how it ended. */
function* settle(request: Action, requestName: string): Steps<CallResult> {
  const [end] = yield* ask(request, [requestEnd(requestName)]);
  return app.actions.setRequestFail.match(end) ? fail(end.payload.message) : success(undefined);
}

/** The layouts of the profile and the settings, what the settings save, and mails to the firm. */
export class ProfileTemplateSagas {
  static *requestLoadProfileTemplate(): Steps {
    const { lang } = yield* select(meProfile.selectors.profile);
    yield* put(pushNotifications.actions.setTags({ lang: lang || 'en' }));
    const result = yield* AuthService.getService().localizedStaticAsset('profile');
    if (result.ok) yield* put(actions.LoadProfileTemplateSuccess({ profileTemplate: JSON.stringify(result.data) }));
  }

  static *requestLoadSettingsTemplate({ payload: { lang } }: Payload<'requestLoadSettingsTemplate'>): Steps {
    const result = yield* AuthService.getService().localizedStaticAsset('settings', lang);
    if (result.ok) yield* put(actions.LoadSettingsTemplateSuccess({ settingsTemplate: JSON.stringify(result.data) }));
  }

  static *requestSendMailTemplate({ payload: { message, type } }: Payload<'requestSendMailTemplate'>): Steps {
    yield* put(actions.SendMailTemplateSuccess(yield* submit(mail, type, message)));
  }

  /** The language is switched once it is stored: whatever loads anew then comes in it. */
  private static *saveProfile(values: meProfile.MeProfile): Steps<CallResult> {
    const result = yield* settle(meProfile.actions.requestUpdateProfile(values, 'save settings: profile'), 'save settings: profile');
    const { lang } = values;
    if (!result.ok || !lang || lang === (yield* select(i18nState.selectors.lang))) return result;
    yield* put(translation.actions.setLanguage(lang));
    yield* put(meTags.actions.requestLoadTags());
    yield* put(me.actions.requestloadUserId());
    return result;
  }

  /** A new role or shop changes more of the user than their tags. */
  private static *saveTags(clusterId: string): Steps<CallResult> {
    const requestName = `saveTags${clusterId}`;
    const result = yield* settle(meTags.actions.requestSaveTags(requestName), requestName);
    if (!result.ok) return result;
    yield* put(meProfile.actions.requestLoadProfile());
    yield* put(me.actions.requestloadUserId());
    return result;
  }

  /** Saves a page of the settings: the fields of the profile, the chosen tags, or both. */
  static saveSettings = withRequest<Payload<'requestSaveSettings'>>('save settings', {}, function* ({ payload }: Payload<'requestSaveSettings'>) {
    const { type, clusterId = '', values } = payload;
    const hasValues = type !== 'tags' && Object.keys(values).length > 0;
    if (hasValues) {
      const result = yield* ProfileTemplateSagas.saveProfile(values);
      if (!result.ok) return result;
    }
    if (type !== 'profile') {
      const result = yield* ProfileTemplateSagas.saveTags(clusterId);
      if (!result.ok) return result;
    }
    if (type === 'both' || (yield* select(selectors.needRefresh)) === 'pending') yield* put(actions.changeRefreshStatus('refresh'));
    return success(undefined);
  });

  static *loop(): Steps {
    yield* watch(
      latest(actions.requestLoadProfileTemplate, ProfileTemplateSagas.requestLoadProfileTemplate),
      latest([actions.requestLoadSettingsTemplate, translation.actions.setLanguage], ProfileTemplateSagas.requestLoadSettingsTemplate),
      every(actions.requestSendMailTemplate, ProfileTemplateSagas.requestSendMailTemplate),
      queueBy(actions.requestSaveSettings, () => '', ProfileTemplateSagas.saveSettings),
    );
  }
}
