import { useState } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { getUnreadCountSelector } from '@/features/chat/data/chatSubscription';
import { useSelect } from '@/src/state/storeHooks';
import { useAppConfig } from '@/src/state/useAppConfig';
import { tabBarStyles } from './tabBar.styles';

const DEFAULT_CAP = 99;

/** The badge text for `count` unread conversations. Empty for 0. */
export function unreadText(count: number, configuredCap: unknown): string {
  const cap = /^\d+$/.test(String(configuredCap)) && Number(configuredCap) > 0 ? Number(configuredCap) : DEFAULT_CAP;
  if (count === 0) return '';
  return count < cap ? String(count) : `+${cap}`;
}

function useUnreadText(): string {
  const [selectCount] = useState(getUnreadCountSelector);
  const count = useSelect(selectCount);
  const { maxUnreadMessagesAudit } = useAppConfig().config;
  return unreadText(count, maxUnreadMessagesAudit);
}

/** A badge with the number of conversations that have unread messages. It ignores touches. */
export function NotificationBubble({ style }: { style?: StyleProp<ViewStyle> }) {
  const text = useUnreadText();
  const sheet = tabBarStyles.style;
  if (!text) return null;
  return (
    <View pointerEvents="none" style={style}>
      <View style={sheet.bubble}>
        <Text allowFontScaling={false} style={sheet.count}>
          {text}
        </Text>
      </View>
    </View>
  );
}
