import { askUser } from '@/platform/system/alert';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { MeProfileSagas } from '@/features/people/data/MeProfileSagas';
import * as meTags from '@/features/people/data/meTags';
import { MeTagsSagas } from '@/features/people/data/MeTagsSagas';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import { type CallResult, success } from '@/src/core/callResult';
import { call, put, select, take } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { setRequestFail, setRequestSuccess } from '@/src/core/signals';
import { AuthService } from '@/src/services/AuthService';
import { submit } from '@/src/state/forms';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import * as network from '@/src/state/network';
import * as translation from '@/src/state/translation';
import { actions, LOAD_PROFILE_PAGE, LOAD_SETTINGS, SAVE_SETTINGS, selectors, sendMail } from './profile';
import { mail } from './profileChanges';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

type SendMail = Request<'requestSendMailTemplate'>;
type LoadSettings = Request<'requestLoadSettingsTemplate'>;

/** Loads the profile and settings layouts, saves settings, and sends emails to the company. */
export class ProfileTemplateSagas {
  static loadProfileTemplate = withRequest(LOAD_PROFILE_PAGE, {}, function* () {
    const { lang } = yield* select(meProfile.selectors.profile);
    yield* put(pushNotifications.actions.setTags({ lang: lang || 'en' }));
    const result = yield* AuthService.getService().localizedStaticAsset('profile');
    if (result.ok) yield* put(actions.LoadProfileTemplateSuccess({ profileTemplate: JSON.stringify(result.data) }));
    return result;
  });

  static loadSettingsTemplate = withRequest<LoadSettings>(
    LOAD_SETTINGS,
    {},
    function* ({ payload: { lang } }: LoadSettings) {
      const result = yield* AuthService.getService().localizedStaticAsset('settings', lang);
      if (result.ok) yield* put(actions.LoadSettingsTemplateSuccess({ settingsTemplate: JSON.stringify(result.data) }));
      return result;
    },
  );

  static sendMail = withRequest<SendMail>(
    ({ payload: { type } }) => sendMail(type),
    {},
    ({ payload: { message, type } }: SendMail) => submit(mail, type, message),
  );

  /** Saves the profile. The app's language changes only afterwards, so that reloaded data is in the new language. */
  private static *saveProfile(values: meProfile.MeProfile): Saga<CallResult> {
    const result = yield* MeProfileSagas.saveProfile(values);
    const { lang } = values;
    if (!result.ok || !lang || lang === (yield* select(i18nState.selectors.lang))) return result;
    yield* put(translation.actions.setLanguage(lang));
    yield* put(meTags.actions.requestLoadTags());
    yield* put(me.actions.requestloadUserId());
    return result;
  }

  /**
   * Saves the tags selected in the settings. Reloads the profile and permissions, because they depend on tags such as
   * the role.
   */
  private static *saveSelectedTags(): Saga<CallResult> {
    const result = yield* MeTagsSagas.saveSelection();
    if (!result.ok) return result;
    yield* put(meProfile.actions.requestLoadProfile());
    yield* put(me.actions.requestloadUserId());
    yield* put(grants.actions.requestLoadGrants());
    return result;
  }

  /** Saves a settings group: its profile fields, its tags, or both. */
  static saveSettings = withRequest<Request<'requestSaveSettings'>>(
    SAVE_SETTINGS,
    { lockUI: true },
    function* ({ payload }: Request<'requestSaveSettings'>) {
      const { type, values, needsRestart } = payload;
      const hasValues = (type === 'profile' || type === 'both') && Object.keys(values).length > 0;
      if (hasValues) {
        const result = yield* ProfileTemplateSagas.saveProfile(values);
        if (!result.ok) return result;
      }
      if (type === 'tags' || type === 'both') {
        const result = yield* ProfileTemplateSagas.saveSelectedTags();
        if (!result.ok) return result;
      }
      if (type === 'both' || needsRestart) yield* put(actions.changeRefreshStatus('refresh'));
      return success(undefined);
    },
  );

  /** Saves the tags of one profile section. */
  static saveTags = withRequest<Request<'requestSaveTags'>>(
    ({ payload }) => payload.requestName,
    { lockUI: true },
    function* ({ payload: { changes, needsRestart } }: Request<'requestSaveTags'>) {
      const result = yield* MeTagsSagas.saveTags(changes);
      if (result.ok && needsRestart) yield* put(actions.changeRefreshStatus('refresh'));
      return result;
    },
  );

  /**
   * Restarts the app if a saved setting needs it, also one that is still being saved. Offline, the restart waits for the
   * next time: the app would start without its content, and in a browser not at all.
   */
  static *restart(): Saga {
    while (yield* select(app.selectors.hasRuningRequestUILocked)) yield* take([setRequestSuccess, setRequestFail]);
    const isNeeded = (yield* select(selectors.needRefresh)) === 'refresh';
    if (!isNeeded || !(yield* select(network.selectors.isConnected))) return;
    yield* put(app.actions.clearPersist());
    const t = yield* select(i18nState.selectors.translator);
    const question = { title: t('refresh_app_title'), message: t('refresh_app_message') };
    yield* call(() => askUser(question, [{ answer: 'ok', label: t('ok') }]));
    const canRestart = yield* select(network.selectors.isConnected);
    yield* put(canRestart ? app.actions.restart() : actions.changeRefreshStatus('refresh'));
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadProfileTemplate, ProfileTemplateSagas.loadProfileTemplate),
      latest(
        [actions.requestLoadSettingsTemplate, translation.actions.setLanguage],
        ProfileTemplateSagas.loadSettingsTemplate,
      ),
      every(actions.requestSendMailTemplate, ProfileTemplateSagas.sendMail),
      queueBy(actions.requestSaveSettings, () => '', ProfileTemplateSagas.saveSettings),
      queueBy(actions.requestSaveTags, () => '', ProfileTemplateSagas.saveTags),
      queueBy(actions.requestRestart, () => '', ProfileTemplateSagas.restart),
    );
  }
}
