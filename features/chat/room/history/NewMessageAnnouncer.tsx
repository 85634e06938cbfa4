import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import * as me from '@/features/people/data/me';
import { announce } from '@/platform/system/announce';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { selectors } from '../../data/conversations';
import { previewOf } from '../../messagePreview';
import type { Row } from './rows';

/** Announces incoming messages to screen readers while the room is open. */
export function NewMessageAnnouncer({ newest }: { newest: Row }) {
  const t = useLocalize();
  const myId = useSelect(me.selectors.userId);
  const message = useSelect(selectors.messageById, newest.messageId);
  const [firstKey] = useState(newest.key);
  const isNews = newest.isNewest && newest.key !== firstKey && message?.user && message.user.userId !== myId;
  const text = isNews ? `${getFullName(message.user)}: ${previewOf(t, message).text}` : '';
  useEffect(() => {
    if (text) announce(text);
  }, [text]);
  return (
    <Text accessibilityLiveRegion="polite" style={styles.unseen}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0 },
});
