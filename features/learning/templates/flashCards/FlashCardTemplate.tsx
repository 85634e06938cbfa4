/*
 * Shows the cards as slides of a pager, with a row of dots if there is more than one.
 * `TurningCard` stacks two faces and animates one shared angle, 0 for the front and 180 for the
 * back, which `turnedBy` converts into a style for either face. `isTurned` changes at the start of
 * a flip and decides which face takes touches and is read aloud. The refs `isTurning` and
 * `lastTap` filter taps without rendering, and `Face` looks up the layout in `FACES`.
 */
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Pager } from '@/common/components/player/Pager';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { usePager } from '@/common/components/player/usePager';
import { APP_STYLE } from '@/common/components/theme/theme';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { useLocalize } from '@/src/state/storeHooks';
import { type CardFace, FACES } from './faces';
import { flashCardStyles } from './flashCard.styles';

type FlashCard = { recto?: CardFace; verso?: CardFace };

/** The width of a carousel slide, in rem. */
const WIDTH = 35;

/** A carousel of two-sided flash cards. */
export default function FlashCardTemplate(props: PageTemplateProps<{ cards?: readonly FlashCard[] } | undefined>) {
  const { data, pageWidth, pageHeight, headerHeight, footerHeight } = props;
  const cards = Array.isArray(data?.cards) ? (data.cards as readonly FlashCard[]) : [];
  // Limits the slide to the page: with a rem of 10, it is 350 wide on a page of 390, but 320 on a
  // page of 320.
  const width = Math.min(pageWidth, WIDTH * APP_STYLE.$rem!);
  const pager = usePager({ pages: cards.map((_, index) => ({ key: String(index) })), width });
  const sheet = flashCardStyles.style;
  return (
    <View
      style={[
        sheet.page,
        { width: pageWidth, height: pageHeight, paddingTop: headerHeight, paddingBottom: footerHeight },
      ]}
    >
      <View style={[sheet.carousel, { width }]}>
        <Pager pager={pager} renderPage={({ page }) => <TurningCard card={cards[page]!} />} />
      </View>
      {cards.length > 1 && (
        <View aria-hidden style={sheet.dots}>
          {cards.map((_, index) => (
            // oxlint-disable-next-line react/no-array-index-key -- dots have no id
            <View key={index} style={[sheet.dot, index === pager.inView.page && sheet.dotInView]} />
          ))}
        </View>
      )}
    </View>
  );
}

/** The longest gap between the taps of a double tap. */
const DOUBLE_TAP_MS = 700;
/**
 * The damping is below the critical value of about 19 (twice the root of 90), so the card swings
 * slightly past its end angle before it rests.
 */
const SPRING = { mass: 1, stiffness: 90, damping: 14 };

/** Scales the card down mid-flip: otherwise perspective would push its near edge outside the slide. */
function turnedBy(degrees: number) {
  'worklet';
  const angle = (degrees * Math.PI) / 180;
  // Gives 1 when the card lies flat at 0 or 180 degrees, and 0.87 when it stands on edge at 90.
  const scale = 1 - 0.13 * Math.abs(Math.sin(angle));
  // Hides the far side. `backfaceVisibility` would not hide a text that scrolls.
  const opacity = Math.cos(angle) > 0 ? 1 : 0;
  // `perspective` comes first, so that it applies to the rotation after it.
  return { opacity, transform: [{ perspective: 1200 }, { scale }, { rotateY: `${degrees}deg` }] };
}

function TurningCard({ card: { recto, verso } }: { card: FlashCard }) {
  const t = useLocalize();
  const [isTurned, setTurned] = useState(false);
  const turn = useSharedValue(0);
  const front = useAnimatedStyle(() => turnedBy(turn.get()));
  // Half a turn ahead of the front, so the cosines have opposite signs and one face hides as the
  // other appears. At 60 degrees the front has 0.5 and is visible, while the back, at 240, has
  // -0.5 and is not.
  const back = useAnimatedStyle(() => turnedBy(turn.get() + 180));
  const isTurning = useRef(false);
  const lastTap = useRef(0);
  const sheet = flashCardStyles.style;
  // Add new hooks above this return, or their number would differ between cards with and without a
  // front.
  if (!recto) return <Text>NO RECTO</Text>;

  // A back of an unknown type counts as no back: the card then has no second face, no caption and
  // no reaction to taps. `Object.hasOwn` keeps inherited names such as "toString" from passing as
  // a type.
  const canTurn = verso !== undefined && Object.hasOwn(FACES, verso.type ?? '');
  function flip() {
    // Ignores further flips until the spring has ended, so that a quick third tap does not turn
    // the card back midway.
    if (isTurning.current) return;
    isTurning.current = true;
    setTurned(!isTurned);
    const end = () => void (isTurning.current = false);
    // The spring's callback runs on the UI thread, so `scheduleOnRN` takes `end` back to the
    // JavaScript thread, where the ref lives.
    turn.set(withSpring(isTurned ? 0 : 180, SPRING, () => scheduleOnRN(end)));
  }
  /** Flipping needs a double tap, because a single tap may be meant for a marker on the card. */
  function tap() {
    const now = Date.now();
    // Taps at 1000 and 1600 ms flip the card, but taps at 1000 and 1700 do not. `lastTap` starts
    // at 0, so the first tap just sets the time.
    if (now - lastTap.current < DOUBLE_TAP_MS) flip();
    lastTap.current = now;
  }
  return (
    <View style={sheet.place}>
      <Touchable {...NOT_ACCESSIBLE} activeOpacity={1} onPress={canTurn ? tap : undefined} style={sheet.card}>
        <Animated.View aria-hidden={isTurned} pointerEvents={isTurned ? 'none' : 'auto'} style={[sheet.face, front]}>
          <Face face={recto} />
        </Animated.View>
        {canTurn && (
          <Animated.View aria-hidden={!isTurned} pointerEvents={isTurned ? 'auto' : 'none'} style={[sheet.face, back]}>
            <Face face={verso} />
          </Animated.View>
        )}
      </Touchable>
      {canTurn && (
        <Touchable onPress={flip} style={sheet.caption}>
          <Text style={sheet.captionText}>{t(isTurned ? 'flash_card_back' : 'flash_card_more')}</Text>
        </Touchable>
      )}
    </View>
  );
}

/**
 * An unknown type gives an empty face instead of an error. This matters for the front, whose type
 * `TurningCard` does not check.
 */
function Face({ face: { type = '', data = {} } }: { face: CardFace }) {
  const Layout = Object.hasOwn(FACES, type) ? FACES[type] : undefined;
  return Layout ? <Layout data={data} /> : null;
}
