import { type ColorValue, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import { ImageOpti } from '../pictures/ImageOpti';
import { PresenceDot } from './PresenceDot';
import { profilePictureStyles } from './ProfilePicture.styles';

type Source = string | { id?: string; uri?: string | null } | null | undefined;

type Props = {
  /** One image per person. Only two are shown, the second with a count such as "+2" if there are more than two. */
  pictures: readonly Source[];
  /** Styles the container. Its `width` and `height` set the avatar's size, and both default to 48. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Shows square images instead of round ones. */
  bordeless?: boolean;
  /** Colour of the ring that separates two overlapping images. It should match the background. */
  borderColor?: ColorValue;
  /** The presence status to show; see `PresenceDot`. */
  userStatus?: string;
};

const SIZE = 48;
const sideOf = (length: unknown) => (typeof length === 'number' ? length : SIZE);

const toRecord = (source: Source, index: number) => {
  const { id, uri } = typeof source === 'object' && source !== null ? source : { id: undefined, uri: source };
  return { id: id ?? `pic${index}`, uri: uri || AppConstants.DEFAULT_PROFILE };
};

/** A user's avatar, or two overlapping avatars for a group. */
export function ProfilePicture({ pictures, containerStyle, bordeless = false, borderColor, userStatus }: Props) {
  const sheet = profilePictureStyles.style;
  const { width, height } = StyleSheet.flatten(containerStyle) ?? {};
  const isPair = pictures.length > 1;
  const [across, down] = [sideOf(width), sideOf(height)];
  const side = Math.min(across, down) - (isPair ? 8 : 0);
  const shape = { width: side, height: side, borderRadius: bordeless ? 0 : side / 2 };
  // Move a group's two avatars apart, so that the second does not hide the first.
  const outside = -Math.max(4, (side * 1.4 - across) / 2);
  const others = Math.min(pictures.length - 1, 99);
  return (
    <View style={[sheet.box, containerStyle]}>
      {(isPair ? pictures.slice(0, 2) : [pictures[0]]).map(toRecord).map(({ id, uri }, index) => (
        <View
          key={`${id}${index}`}
          style={[
            sheet.picture,
            shape,
            isPair && [
              sheet.ring,
              borderColor !== undefined && { borderColor },
              index === 0 ? { left: outside } : { right: outside },
            ],
          ]}
        >
          <ImageOpti source={{ uri }} format="smallThumb" disableProgressive style={sheet.image} />
          {index === 1 && others > 1 && (
            <View aria-hidden style={sheet.more}>
              <Text allowFontScaling={false} style={sheet.count}>{`+${others}`}</Text>
            </View>
          )}
        </View>
      ))}
      {userStatus && <PresenceDot status={userStatus} style={sheet.presence} />}
    </View>
  );
}
