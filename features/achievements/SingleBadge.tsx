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

/** Width of a badge, including its title. */
const BADGE_WIDTH = 100;
const RING_SIZE = 99;
const STROKE = 2;
/** Below this screen width, badges in the three-column grid are scaled down. */
const NARROW_SCREEN_WIDTH = 350;
/** Duration of the progress ring's fill animation. */
const RING_ANIMATION_MS = 1000;

type BadgeImageProps = {
  badge: Pick<BadgeEntry, 'pic' | 'score' | 'myScore' | 'owned'>;
  /** Diameter of the image. */
  size: number;
  /** Diameter of the progress ring. */
  ring: number;
};

/** A badge's image inside a progress ring. */
function BadgeImage({ badge: { pic, score, myScore, owned }, size, ring }: BadgeImageProps) {
  const percent = owned ? 100 : Math.round((myScore / score) * 100);
  const sheet = badgesStyles.style;
  return (
    // The progress ring is hidden from screen readers: the badge's accessibility label already states the progress.
    <View aria-hidden style={[sheet.ring, { width: ring, height: ring }]}>
      {Boolean(pic) && (
        <ProgressRing
          value={percent}
          from={0}
          duration={RING_ANIMATION_MS}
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

/** A badge with its title. A press opens the badge's detail screen. */
export function SingleBadge({ badge, small = false }: { badge: BadgeEntry; small?: boolean }) {
  const { navigate } = useRouter();
  const { fontScale, width } = useWindowDimensions();
  const scale = small && width < NARROW_SCREEN_WIDTH ? 0.84 : 1;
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
      style={[
        sheet.badge,
        small ? { maxWidth: BADGE_WIDTH } : { width: BADGE_WIDTH * Math.min(Math.max(fontScale, 1), 1.5) },
      ]}
    >
      <BadgeImage badge={badge} size={scale * (small ? 80 : 91)} ring={scale * RING_SIZE} />
      <ShortText lines={2} style={small ? sheet.smallTitle : sheet.title}>
        {title}
      </ShortText>
    </Touchable>
  );
}
