/*
 * Draws an image at a given width and lets the loaded file decide the height. The load event
 * supplies the aspect ratio, which is kept in state and also reported to the parent as a height. A
 * separate flag mounts the full-screen viewer, and both the modal and the image inside it clear
 * that flag on closing.
 */
import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { Touchable } from '@/common/components/buttons/Touchable';
import { isGif } from '@/features/media/data/isGif';
import { useLocalize } from '@/src/state/storeHooks';

/** The aspect ratio used until the image has loaded. */
const DEFAULT_ASPECT_RATIO = 3 / 4;

type Props = {
  uri: string;
  width: number;
  /** Overrides the height that follows from the image's aspect ratio. */
  height?: number;
  style?: StyleProp<ViewStyle>;
  onHeight?: (height: number) => void;
};

/** An image in its own aspect ratio. A press opens it in a zoomable full-screen viewer. */
export function ZoomableImage({ uri, width, height: givenHeight, style, onHeight }: Props) {
  const t = useLocalize();
  const [ratio, setRatio] = useState(DEFAULT_ASPECT_RATIO);
  const [isOpen, setOpen] = useState(false);
  // With a width of 300, the default ratio gives a height of 400; once a 1200 × 800 image has
  // loaded, the ratio 1.5 gives 200.
  const height = givenHeight ?? width / ratio;
  return (
    <>
      <Touchable
        accessibilityLabel={t('picture_open')}
        accessibilityRole="imagebutton"
        activeOpacity={0.9}
        onPress={() => setOpen(true)}
        style={style}
      >
        <ImageOpti
          source={{ uri }}
          format="fullScreen"
          disableProgressive
          noCache={isGif(uri)}
          onLoad={({ source }) => {
            // A size of 0 × 0 gives NaN, which falls back to the default ratio.
            const own = source.width / source.height || DEFAULT_ASPECT_RATIO;
            setRatio(own);
            // Uses `own` because `ratio` keeps its old value until the next render.
            onHeight?.(width / own);
          }}
          style={{ width, height }}
        />
      </Touchable>
      {isOpen && (
        <FullScreenModal onClose={() => setOpen(false)}>
          <ImageFullScreen source={{ uri }} onClose={() => setOpen(false)} />
        </FullScreenModal>
      )}
    </>
  );
}
