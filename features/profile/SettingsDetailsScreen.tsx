import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { KeyboardScrollView } from '@/common/components/fields/KeyboardScrollView';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { TemplateSlot } from '@/common/components/templates';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, SAVE_SETTINGS } from './data/profile';
import { settingsStyles } from './Settings.styles';
import { useSaving } from './useSaving';
import {
  fieldsOf,
  isFieldShown,
  isReadOnly,
  type SettingsField,
  type SettingsFieldProps,
  type SettingsGroup,
  startValues,
} from './settings/settings';

/** Matches the server's error for a tag that requires an invitation. */
const INVITATION = /^This takes an invitation: (.*)$/;

/** The screen for one group of settings. Edits are local until saved, and are kept if the save fails. */
export default function SettingsDetailsScreen({ route }: ScreenProps<{ group: SettingsGroup }>) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const profile = useSelect(meProfile.selectors.profile);
  const tags = useSelect(meTags.selectors.tags);
  const hasTagsToSave = useSelect(meTags.selectors.hasTagsToSave);
  const { group } = route.params!;
  const { bottom } = useSafeAreaInsets();
  const { goBack } = useRouter();
  const fields = fieldsOf(group.fields);
  const [valuesBefore] = useState(() => startValues(fields, profile));
  const [fieldsValues, setValues] = useState(valuesBefore);
  const [needsRestart, setNeedsRestart] = useState(false);
  // Send only the edited fields: the others may have been changed on another device.
  const changedValues = Object.fromEntries(
    Object.entries(fieldsValues).filter(([name, value]) => value !== valuesBefore[name]),
  );
  const hasChanges = (group.editable && hasTagsToSave) || Object.keys(changedValues).length > 0;
  const { isRunning, error } = useSaving({ requestName: SAVE_SETTINGS, hasChanges });
  const reserved = INVITATION.exec(error ?? '')?.[1];

  // Discard unsaved tag changes. They would otherwise stay in the store, and the next save would send them.
  const forget = useEffectEvent(() => {
    if (isRunning) return;
    dispatch(meTags.actions.clearSelection());
    // Reload the tags: a failed save may have been partly applied.
    if (error !== undefined) dispatch(meTags.actions.requestLoadTags());
  });
  useEffect(() => {
    forget();
    return () => forget();
  }, []);

  const isAboutNotifications = group.name === 'notificationsPreferences';
  useEffect(() => {
    if (isAboutNotifications)
      dispatch(pushNotifications.actions.checkPushNotificationsPermission({ goToSettingsIfOptout: true }));
  }, [isAboutNotifications, dispatch]);

  function handleValue(value: unknown, { requestChange, refreshingApp = false }: SettingsField) {
    if (requestChange) setValues((values) => ({ ...values, [requestChange]: value }));
    if (refreshingApp) setNeedsRestart(true);
  }
  function save() {
    // Text typed during the save would be lost when the screen closes.
    Keyboard.dismiss();
    const { type, clusterId } = group;
    if (type === 'profile') Tracker.profile.edit('profile', fieldsValues);
    if (type === 'tags') Tracker.settings.edit('profile', { clusterId });
    if (type === 'both') Tracker.settings.edit('profile', { ...fieldsValues, clusterId });
    dispatch(actions.requestSaveSettings(type, changedValues, needsRestart));
  }

  const tagIds = tags.map(({ tagId }) => tagId);
  const sheet = settingsStyles.style;
  return (
    <Page
      title={group.title}
      onBack={() => {
        Tracker.settings.click('Back');
        goBack();
      }}
      right={group.editable && <SecondaryButton label={t('save')} loading={isRunning} onPress={save} />}
      style={sheet.page}
    >
      <KeyboardScrollView contentContainerStyle={{ paddingBottom: bottom + 24 }}>
        <View style={sheet.form}>
          {error !== undefined && (
            <ErrorField
              style={sheet.fault}
              value={reserved ? t('settings_need_invitation', { tag: reserved }) : t('not_saved')}
            />
          )}
          {fields.map((field, index) => {
            if (!isFieldShown(field, tagIds)) return null;
            const { requestChange = '', clusterId, deepness, placeholder } = field;
            const props: SettingsFieldProps = {
              t,
              field: { ...field, disabled: isReadOnly(field, tags) },
              value: fieldsValues[requestChange],
              handleValue,
              fieldsValues,
              metas: { clusterId, deepness, placeholder },
            };
            return <TemplateSlot key={index} category="profileSettings" name={field.type} props={props} />;
          })}
          {fieldsOf(group.footer).map((field, index) => (
            <TemplateSlot key={`footer ${index}`} category="profileSettings" name={field.type} props={{ field }} />
          ))}
        </View>
      </KeyboardScrollView>
    </Page>
  );
}
