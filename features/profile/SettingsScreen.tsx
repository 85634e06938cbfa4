import { useEffect } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon, ICON_NAMES, type IconName, toIconName } from '@/common/components/icons/Icon';
import { useSignOut } from '@/common/components/menus/useSignOut';
import { Page } from '@/common/components/page/Page';
import { PageView } from '@/common/components/page/PageView';
import { useTemplates } from '@/common/components/templates';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as grants from '@/features/people/data/grants';
import * as meTags from '@/features/people/data/meTags';
import { AppConstants } from '@/src/core/constants';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, LOAD_SETTINGS, selectors } from './data/profile';
import { settingsStyles } from './Settings.styles';
import { fieldsOf, isRowShown, readSettings, type SettingsGroup } from './settings/settings';
import { useRestartOnLeaving } from './useRestartOnLeaving';

/** A built-in settings group, not part of the server's layout. */
const DEVELOPER_TOOLS: SettingsGroup = { title: 'DEVELOPPER TOOLS', fields: [{ type: 'DeveloperTemplate' }] };

/** Preloads the screen that a settings row opens, so that it appears instantly and, on the web, even offline. */
function usePreload(groups: readonly SettingsGroup[]) {
  const { getTemplate } = useTemplates();
  const types = [
    ...new Set(
      groups.flatMap(({ fields, footer }) => [...fieldsOf(fields), ...fieldsOf(footer)]).map(({ type }) => type),
    ),
  ].join();
  useEffect(() => {
    import('./SettingsDetailsScreen').catch(() => {});
    for (const type of types.split(',')) getTemplate('profileSettings', type, false)?.preload?.();
  }, [types, getTemplate]);
}

const iconOf = (icon: unknown): IconName | undefined =>
  typeof icon === 'string' && Object.hasOwn(ICON_NAMES, icon)
    ? ICON_NAMES[icon as keyof typeof ICON_NAMES]
    : toIconName(icon);

/** The settings screen: one row per group in the server-defined layout. */
export default function SettingsScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const layout = useSelect(selectors.settingsTemplate);
  const tagIds = useSelect(meTags.selectors.tagIds);
  const state = useSelect(app.selectors.listState, LOAD_SETTINGS, true);
  const isDeveloper = useSelect(grants.selectors.hasGrant, 'devNurv');
  const { bottom } = useSafeAreaInsets();
  const signOut = useSignOut();
  useRestartOnLeaving();
  useEffect(() => {
    dispatch(meTags.actions.requestLoadTags());
    dispatch(actions.requestLoadSettingsTemplate());
  }, [dispatch]);

  const rows = readSettings(layout.settingsTemplate).filter((group) => isRowShown(group, tagIds));
  usePreload(rows);
  function open(group: SettingsGroup) {
    Tracker.settings.click(group.trackingName);
    dispatch(navigation.actions.push('settingsDetails', { group }));
  }
  const sheet = settingsStyles.style;
  return (
    <Page
      state={rows.length > 0 ? 'complete' : state}
      onRetry={() => dispatch(actions.requestLoadSettingsTemplate())}
      style={sheet.page}
    >
      <ScrollView contentContainerStyle={sheet.list}>
        {rows.map((group, index) => (
          <Row key={index} icon={iconOf(group.icon)} title={group.title} onPress={() => open(group)} />
        ))}
        {isDeveloper && (
          <Row
            icon="close"
            title={DEVELOPER_TOOLS.title}
            onPress={() => dispatch(navigation.actions.push('settingsDetails', { group: DEVELOPER_TOOLS }))}
          />
        )}
      </ScrollView>
      <View style={[sheet.bar, { paddingBottom: bottom + 12 }]}>
        <Touchable onPress={() => void signOut()} style={sheet.signOut}>
          <Icon icon="logout" size={22} style={sheet.glyph} />
          <Text style={sheet.title}>{t('logout')}</Text>
        </Touchable>
        {AppConstants.APP_VERSION !== '' && (
          <Text style={sheet.version}>{`${t('version')} ${AppConstants.APP_VERSION}`}</Text>
        )}
      </View>
      <PageView.Settings page="Settings" />
    </Page>
  );
}

function Row({ icon, title, onPress }: { icon?: IconName; title?: string; onPress: () => void }) {
  const sheet = settingsStyles.style;
  return (
    <Touchable onPress={onPress} style={sheet.row}>
      <View style={sheet.glyphPlace}>{icon && <Icon icon={icon} size={22} style={sheet.glyph} />}</View>
      <Text style={[sheet.title, sheet.rowTitle]}>{title}</Text>
      <Icon icon="right-open" size={14} style={sheet.chevron} />
    </Touchable>
  );
}
