import { useWindowDimensions, View } from 'react-native';
import { Icon, ICON_NAMES } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { ProgressRing } from '@/common/components/page/ProgressRing';
import { ShortText } from '@/common/components/text/ShortText';
import { APP_STYLE } from '@/common/components/theme/theme';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { badgesStyles } from './badges.styles';
import type { BadgeEntry } from './data/groupBadges';

/** Of the place for a badge's name. */
const WIDTH = 100;
const RING = 99;
const STROKE = 2;
/** Screens on which three badges side by side are smaller. */
const NARROW = 350;
/** Milliseconds in which the ring grows to where the user is. */
const GROWTH = 1000;

type FaceProps = {
  badge: Pick<BadgeEntry, 'pic' | 'score' | 'myScore' | 'owned'>;
  /** Across the picture. */
  size: number;
  /** Across the ring. */
  ring: number;
};

/** A badge's picture in a ring that shows how far the user has come to it. */
function BadgeFace({ badge: { pic, score, myScore, owned }, size, ring }: FaceProps) {
  const part = owned ? 100 : Math.round((myScore / score) * 100);
  const sheet = badgesStyles.style;
  return (
    // Whoever draws it says how far the user has come.
    <View aria-hidden style={[sheet.ring, { width: ring, height: ring }]}>
      {Boolean(pic) && (
        <ProgressRing
          value={part}
          from={0}
          duration={GROWTH}
          size={ring}
          stroke={STROKE}
          color={APP_STYLE.$accentColor!}
          trackColor="rgba(42, 42, 42, 0.08)"
        />
      )}
      <View
        style={[
          sheet.face,
          { width: size, height: size, borderRadius: size / 2 },
          owned ? sheet.ownedFace : sheet.notOwned,
        ]}
      >
        {Boolean(pic) && <ImageOpti source={{ uri: pic }} format="thumb" disableProgressive style={sheet.picture} />}
      </View>
      {owned && (
        <View style={sheet.mark}>
          <Icon icon={ICON_NAMES.OK} size={16} style={sheet.markGlyph} />
        </View>
      )}
    </View>
  );
}

/** A badge that opens with a press. */
export function SingleBadge({ badge, small = false }: { badge: BadgeEntry; small?: boolean }) {
  const { navigate } = useRouter();
  const { fontScale, width } = useWindowDimensions();
  const scale = small && width < NARROW ? 0.84 : 1;
  const { badgeId, title, score, myScore } = badge;
  function open() {
    Tracker.profile.click('Badges', { badgeId });
    navigate('badgeDetail', { badgeId });
  }
  const sheet = badgesStyles.style;
  return (
    <Touchable
      accessibilityLabel={`${title}, ${Math.min(myScore, score)}/${score}`}
      hitSlop={8}
      onPress={open}
      style={[sheet.badge, small ? { maxWidth: WIDTH } : { width: WIDTH * Math.min(Math.max(fontScale, 1), 1.5) }]}
    >
      <BadgeFace badge={badge} size={scale * (small ? 80 : 91)} ring={scale * RING} />
      <ShortText lines={2} style={small ? sheet.smallTitle : sheet.title}>
        {title}
      </ShortText>
    </Touchable>
  );
}
