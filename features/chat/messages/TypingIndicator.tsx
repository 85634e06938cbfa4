import { useEffect, useState } from 'react';
import { Animated, Easing, Text, View } from 'react-native';
import { useLocalize, useSelect } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import { useAnimatedValue } from '@/common/components/useAnimatedValue';
import * as users from '@/features/people/data/users';
import { useNativeDriver } from '@/platform/animation';
import { AppConstants } from '@/src/core/constants';
import { typingIndicatorStyles } from './TypingIndicator.styles';

/** Who is typing: by name and face when it is one member. */
export function TypingIndicator({ userIds }: { userIds: readonly string[] }) {
  const t = useLocalize();
  const [selectUser] = useState(users.createUserSelector);
  const user = useSelect(selectUser, userIds.length === 1 ? userIds[0]! : '');
  const sheet = typingIndicatorStyles.style;
  return (
    <View style={sheet.line}>
      <ImageOpti source={{ uri: user?.profile?.pic || AppConstants.DEFAULT_PROFILE }} format="profile" style={sheet.picture} />
      <View aria-hidden style={sheet.dots}>
        {[0, 1, 2].map((place) => (
          <Dot key={place} place={place} />
        ))}
      </View>
      <Text accessibilityLiveRegion="polite" numberOfLines={1} style={sheet.label}>
        {t('chat_isTyping', { firstName: user?.profile?.firstName || t('someone') })}
      </Text>
    </View>
  );
}

const BEAT = 300;

/** Each dot hops in its turn. */
function Dot({ place }: { place: number }) {
  const height = useAnimatedValue(0);
  useEffect(() => {
    const move = (toValue: number) => Animated.timing(height, { toValue, duration: BEAT, easing: Easing.inOut(Easing.quad), useNativeDriver });
    const hops = Animated.loop(Animated.sequence([Animated.delay((place * BEAT) / 2), move(-4), move(0), Animated.delay(BEAT + ((2 - place) * BEAT) / 2)]));
    hops.start();
    return () => hops.stop();
  }, [height, place]);
  return <Animated.View style={[typingIndicatorStyles.style.dot, { transform: [{ translateY: height }] }]} />;
}
