import { useState } from 'react';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { PageScroll } from '@/common/components/player/PageScroll';
import type { ElementInfo } from '@/common/components/popover/placement';
import { usePopover } from '@/common/components/popover/usePopover';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { useCloseOnBlur } from '@/common/components/hooks/useCloseOnBlur';
import { Modal } from '@/platform/views/Modal';
import { useLocalize } from '@/src/state/storeHooks';
import { flashCardStyles } from './flashCard.styles';
import type { FaceData, PicturePoint } from './faces';

/** How far below and beside a marker its explanation opens, in points. */
const OFFSET_BELOW_MARKER = 35;
const OFFSET_BESIDE_MARKER = 20;
/** Beyond this fraction of the image's width, a marker's explanation opens to the left. */
const LEFT_FROM = 0.55;
const MAX_WIDTH = 220;
/** The smallest distance between an explanation and the edge of the window, in points. */
const EDGE = 12;

/** A flash card face: an image with pressable markers. */
export function PictureFullScreenPoints({ data: { background, points } }: { data: FaceData }) {
  const t = useLocalize();
  const spots = Array.isArray(points) ? (points as readonly PicturePoint[]) : [];
  const [selected, setSelected] = useState<number>();
  const { ref, open, popover } = usePopover();
  const sheet = flashCardStyles.style;
  useCloseOnBlur(() => setSelected(undefined));
  const spot = selected === undefined ? undefined : spots[selected];
  return (
    <View ref={ref} collapsable={false} style={sheet.whole}>
      <ImageOpti.Background source={{ uri: background?.url }} format="fullScreen" style={sheet.rounded}>
        {spots.map(({ x = 0, y = 0 }, index) => (
          <Touchable
            // oxlint-disable-next-line react/no-array-index-key -- markers have no id
            key={index}
            accessibilityLabel={t('marker', { number: index + 1, count: spots.length })}
            onPress={() => {
              setSelected(index);
              open();
            }}
            style={[sheet.spot, { left: `${x * 100}%`, top: `${y * 100}%` }]}
          >
            <Icon
              icon={selected === index ? 'circle-filled' : 'plus-circled'}
              size={selected === index ? 12 : 25}
              style={sheet.spotGlyph}
            />
          </Touchable>
        ))}
      </ImageOpti.Background>
      {spot && popover.elementInfo && (
        <Modal transparent animationType="fade" onRequestClose={() => setSelected(undefined)}>
          <Pressable
            accessibilityLabel={t('close')}
            onPress={() => setSelected(undefined)}
            style={StyleSheet.absoluteFill}
          />
          <Explanation
            spot={spot}
            face={popover.elementInfo as Required<ElementInfo>}
            onPress={() => setSelected(undefined)}
          />
        </Modal>
      )}
    </View>
  );
}

function Explanation({
  spot: { x = 0, y = 0, description, image },
  face,
  onPress,
}: {
  spot: PicturePoint;
  face: Required<ElementInfo>;
  onPress: () => void;
}) {
  const window = useWindowDimensions();
  const sheet = flashCardStyles.style;
  const at = { x: face.px + x * face.width, y: face.py + y * face.height };
  const isLeft = x > LEFT_FROM;
  const inset = (isLeft ? window.width - at.x : at.x) + OFFSET_BESIDE_MARKER;
  // The explanation opens above a marker that is near the bottom of the window.
  const isAbove = at.y > window.height * 0.6;
  const distance = isAbove ? window.height - at.y + OFFSET_BESIDE_MARKER : at.y + OFFSET_BELOW_MARKER;
  const place = {
    [isLeft ? 'right' : 'left']: inset,
    [isAbove ? 'bottom' : 'top']: distance,
    maxWidth: Math.min(MAX_WIDTH, window.width - inset - EDGE),
    maxHeight: window.height - distance - EDGE,
  };
  return (
    <View accessibilityLiveRegion="polite" style={[sheet.explanation, place]}>
      <PageScroll isCompact>
        <Touchable {...NOT_ACCESSIBLE} activeOpacity={1} onPress={onPress} style={sheet.explanationContent}>
          {image ? <ImageOpti source={{ uri: image }} format="card" style={sheet.explanationPicture} /> : null}
          <Text style={sheet.explanationText}>{description}</Text>
        </Touchable>
      </PageScroll>
    </View>
  );
}
