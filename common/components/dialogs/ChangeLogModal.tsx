import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { keyValue } from '@/platform/storage/keyValue';
import { Modal } from '@/platform/views/Modal';
import * as appConfig from '@/src/state/appConfig';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { changeLogStyles } from './ChangeLogModal.styles';
import { Icon } from '../icons/Icon';
import { ReleaseChanges } from './ReleaseChanges';
import { Touchable } from '../buttons/Touchable';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';

/** Shows this version's release notes in a modal over the home screen, until the user has closed them once. */
export function ChangeLogModal() {
  const t = useLocalize();
  const { version, changes } = useSelect(appConfig.selectors.changeLog);
  const [unreadVersion, setUnreadVersion] = useState<string>();
  const hasChanges = changes.length > 0;
  const isScreenFocused = useIsScreenFocused();
  const { style } = changeLogStyles;

  // Once for each version: if the notes load again while the user closes them, the mark may not be stored yet.
  useEffect(() => {
    if (!hasChanges) return;
    let isCurrent = true;
    void keyValue
      .get(appConfig.releaseNotesSeenKey(version))
      .then((mark) => isCurrent && mark !== '1' && setUnreadVersion(version));
    return () => {
      isCurrent = false;
    };
  }, [version, hasChanges]);

  function close() {
    setUnreadVersion(undefined);
    void keyValue.set(appConfig.releaseNotesSeenKey(version), '1');
  }

  if (unreadVersion !== version || !isScreenFocused) return null;
  return (
    <Modal transparent animationType="fade" onRequestClose={close}>
      <View style={style.layer}>
        <View style={style.card}>
          <Text style={style.title} accessibilityRole="header" aria-level={2}>
            {t('changelog_title')}
          </Text>
          <Text style={style.version}>{version}</Text>
          <ScrollView>
            <ReleaseChanges changes={changes} />
          </ScrollView>
          <Touchable accessibilityLabel={t('close')} onPress={close} style={style.close}>
            <Icon icon="close" />
          </Touchable>
        </View>
      </View>
    </Modal>
  );
}
