import { useState } from 'react';
import { Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { TypingDots } from '@/common/components/messages/TypingDots';
import * as users from '@/features/people/data/users';
import { AppConstants } from '@/src/core/constants';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { typingIndicatorStyles } from './TypingIndicator.styles';

/** Shows that members are typing, with name and avatar if there is only one. */
export function TypingIndicator({ userIds }: { userIds: readonly string[] }) {
  const t = useLocalize();
  const [selectUser] = useState(users.createUserSelector);
  const user = useSelect(selectUser, userIds.length === 1 ? userIds[0]! : '');
  const sheet = typingIndicatorStyles.style;
  return (
    <View style={sheet.line}>
      <ImageOpti
        source={{ uri: user?.profile?.pic || AppConstants.DEFAULT_PROFILE }}
        format="profile"
        style={sheet.picture}
      />
      <TypingDots />
      <Text accessibilityLiveRegion="polite" numberOfLines={1} style={sheet.label}>
        {t('chat_isTyping', { firstName: user?.profile?.firstName || t('someone') })}
      </Text>
    </View>
  );
}
