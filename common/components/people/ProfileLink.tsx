import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Touchable } from '../buttons/Touchable';

type Props = {
  /** The user whose profile the link opens. Missing when that user no longer exists. */
  userId?: string | number | null;
  /** The accessibility label, needed when the children show no name. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Makes its children a link to a user's profile. */
export function ProfileLink({ userId, label, style, children }: Props) {
  const { navigate } = useRouter();
  const isLink = Boolean(userId) && NavigationService.hasRoute('userProfile');
  return (
    <Touchable
      accessibilityRole={isLink ? 'link' : 'none'}
      accessibilityLabel={label}
      disabled={!isLink}
      onPress={() => navigate('userProfile', { userId: String(userId) })}
      style={style}
    >
      {children}
    </Touchable>
  );
}
