/*
 * Shows a story as a carousel of slides with an optional full-screen gallery over it. `slide`
 * holds the current position: the carousel reports it, the slides use it to decide what to load,
 * and the gallery opens at it. In the other direction, the gallery turns the carousel through its
 * ref, so both stay at the same picture. Cards in the feed are also marked as read.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ToggleButtonConnect } from '@/common/components/documents/ToggleButtonConnect';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as document from '@/features/content/data/document';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { CardCarousel, type CarouselHandle } from '../cards/CardCarousel';
import type { CardTemplateProps } from '../cards/cardContracts';
import { PictureGallery } from '../cards/PictureGallery';
import { carouselStyles } from '../cards/carousel.styles';
import { useReadMark } from '../cards/useReadMark';
import { TEXT_SHADE } from '../cards/textShade';
import { ShortText } from '@/common/components/text/ShortText';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';

/**
 * Every part can be missing; `StorySlide` leaves out the image, the texts or the legend
 * accordingly.
 */
type Slide = { header?: { url?: string; legend?: string }; title?: string; description?: string };
type Props = CardTemplateProps<{ cards?: readonly Slide[] }> & { langId?: number };

/** A story card: a carousel of images. A press opens them full screen. */
export default function PeanutTemplate({ data, docId, document: preview, langId, width, ...host }: Props) {
  // The default turns a missing `isCommentable` into false, so the check for the feed below has to
  // read it from `host`.
  const { currentlyOnScreen = false, isCommentable = false, noActions = false, containerStyle, carrouselStyle } = host;
  const dispatch = useAppDispatch();
  // Lets the gallery move the carousel underneath when the user turns a page there.
  const carousel = useRef<CarouselHandle>(null);
  const [slide, setSlide] = useState(0);
  const [isOpen, setOpen] = useState(false);
  // Only the feed passes `isCommentable` (true or false). Outside the feed, the card is not marked as read.
  const isInFeed = host.isCommentable !== undefined;
  // The `docId!` in the callback relies on the check for undefined in this condition. For the
  // language, the card's own `langId` comes before that of the preview, and 0 is the last resort.
  useReadMark(currentlyOnScreen && isInFeed && !noActions && docId !== undefined, () =>
    dispatch(document.actions.requestReadDocument(docId!, langId ?? preview?.langId ?? 0)),
  );

  // Filtered once for all uses: the carousel and the gallery's pictures and names share the same
  // indexes. A slide without an image therefore still gets an entry in the gallery, or later
  // pictures would shift.
  const slides = Array.isArray(data?.cards) ? data.cards.filter(Boolean) : [];
  // A story without slides draws nothing. The return stands after the last hook, since slides may
  // arrive on a later render.
  if (slides.length === 0) return null;
  // Like and bookmark lie on the carousel only if the card has no comments, allows actions and has
  // a `docId`.
  const sheet = carouselStyles.style;
  return (
    <View style={[sheet.stories, containerStyle]}>
      <CardCarousel
        ref={carousel}
        count={slides.length}
        isVisible={currentlyOnScreen}
        width={width}
        onSlide={setSlide}
        renderSlide={(index) => (
          <StorySlide slide={slides[index]!} isNear={Math.abs(index - slide) <= 1} onPress={() => setOpen(true)} />
        )}
        style={[sheet.frame, isCommentable && sheet.squareFoot, carrouselStyle]}
      >
        {!isCommentable && !noActions && docId && (
          <>
            <ToggleButtonConnect.Like docId={docId} whiteMod withShadow hitSlop={10} />
            <ToggleButtonConnect.Bookmark docId={docId} whiteMod withShadow hitSlop={10} />
          </>
        )}
      </CardCarousel>
      {isOpen && (
        <PictureGallery
          pictures={slides.map(({ header }) => header?.url ?? '')}
          names={slides.map(labelOf)}
          openAt={slide}
          docId={docId}
          noActions={noActions}
          onTurn={(place) => carousel.current?.turnTo(place)}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  );
}

/** A slide's accessibility label. */
const labelOf = ({ header, title, description }: Slide) =>
  [title, description, header?.legend].filter(Boolean).join('. ');

/** Shows a low-resolution image immediately. The full image loads only for the current slide and its neighbours. */
function StorySlide({
  slide: { header, title, description },
  isNear,
  onPress,
}: {
  slide: Slide;
  /**
   * True for the current slide and one on each side: at slide 4 these are 3, 4 and 5.
   */
  isNear: boolean;
  onPress: () => void;
}) {
  // The translation is needed for slides without any text, which would otherwise have no label. A
  // title `Sea` with the legend `Photo` gives `Sea. Photo`.
  const t = useLocalize();
  const sheet = carouselStyles.style;
  // Both images fill the same area, and the full one is drawn second so that it covers the small
  // one. When the slide is no longer near, only the small one remains.
  return (
    <Touchable
      accessibilityLabel={labelOf({ header, title, description }) || t('picture_open')}
      activeOpacity={1}
      onPress={onPress}
      style={sheet.slide}
    >
      <View style={sheet.slide}>
        {header?.url ? (
          <>
            <ImageOpti source={{ uri: header.url }} format="profile" style={StyleSheet.absoluteFill} />
            {isNear && (
              <ImageOpti
                source={{ uri: header.url }}
                format="card"
                disableProgressive
                style={StyleSheet.absoluteFill}
              />
            )}
          </>
        ) : null}
        {title || description ? (
          <LinearGradient {...TEXT_SHADE} style={sheet.slideFoot}>
            {title ? <Text style={sheet.slideTitle}>{title}</Text> : null}
            {description ? (
              <ShortText lines={5} style={sheet.slideText}>
                {description}
              </ShortText>
            ) : null}
          </LinearGradient>
        ) : null}
      </View>
      {header?.legend ? (
        <View style={sheet.legend}>
          <ShortText lines={4} style={sheet.legendText}>
            {header.legend}
          </ShortText>
        </View>
      ) : null}
    </Touchable>
  );
}
