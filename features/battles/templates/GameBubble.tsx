import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Icon, type IconName } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Loader } from '@/common/components/page/Loader';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { gameBubbleStyles } from './gameBubble.styles';

type Props = {
  isOwner: boolean;
  /** Without a title, the bubble shows a spinner. */
  title?: string;
  icon?: IconName;
  picture?: string;
  label?: string;
  /** Without it, the bubble has no button. */
  onPress?: () => void;
  children?: ReactNode;
};

/** The chat bubble for a quiz or poll. The whole bubble is pressable. */
export function GameBubble({ isOwner, title, icon, picture, label, onPress, children }: Props) {
  const sheet = gameBubbleStyles.style;
  const look = [sheet.bubble, isOwner && sheet.own];
  if (!title) {
    return (
      <View style={[look, sheet.waiting]}>
        <Loader size="large" colorVariable={isOwner ? 'white' : undefined} />
      </View>
    );
  }
  return (
    <Touchable {...NOT_ACCESSIBLE} activeOpacity={0.9} disabled={!onPress} onPress={onPress} style={look}>
      {picture && <ImageOpti source={{ uri: picture }} format="card" style={sheet.picture} />}
      {icon && (
        <View style={[sheet.badge, picture ? sheet.onPicture : undefined]}>
          <Icon icon={icon} size={22} style={sheet.glyph} />
        </View>
      )}
      <View style={sheet.texts}>
        <Text style={[sheet.title, isOwner && sheet.ownText]}>{title}</Text>
        {children}
        {label && onPress && (
          <SecondaryButton label={label} onPress={onPress} color={isOwner ? sheet.ownButton : undefined} />
        )}
      </View>
    </Touchable>
  );
}
