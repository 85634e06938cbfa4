/*
 * Shows a card's images as zoomable pages with action buttons laid over them. The pager drives
 * everything: when it comes to rest, the page is stored here for the download button and reported
 * to the caller through onTurn. Like, bookmark and share act on the whole document and so need a
 * docId, while download needs just the URL of the current image.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ToggleButtonConnect } from '@/common/components/documents/ToggleButtonConnect';
import { Icon, type IconName } from '@/common/components/icons/Icon';
import { DownloadNotice } from '@/common/components/media/DownloadNotice';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { Pager } from '@/common/components/player/Pager';
import { usePager } from '@/common/components/player/usePager';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as document from '@/features/content/data/document';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { NavigationService } from '@/src/core/NavigationService';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { carouselStyles } from './carousel.styles';
import type { GalleryProps } from './PictureGallery';

/** The space for the buttons at the top, in points. The download notice is shown below them. */
const BUTTONS_HEIGHT = 40;

/** The content of `PictureGallery`. Lazy-loaded, because zooming needs a large library. */
export default function Gallery({ pictures, names, openAt, docId, noActions = false, onTurn, onClose }: GalleryProps) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { top } = useSafeAreaInsets();
  // Zero-based index of the image the pager last rested on. It takes openAt as its initial value
  // only, so a later change of that prop does not move it.
  const [place, setPlace] = useState(openAt);
  // Pages are keyed by index, not by URL, so a picture that occurs twice still gets two distinct
  // keys.
  const pager = usePager({
    pages: pictures.map((_, index) => ({ key: String(index) })),
    openAt,
    // Runs on rest, not during a swipe, so until then the download button still refers to the
    // previous image.
    onRest({ page }) {
      setPlace(page);
      onTurn(page);
    },
  });
  // Undefined when pictures is empty or the index is out of range; the download button is then
  // left out.
  const url = pictures[place];
  // Keeps the buttons at least 20 points from the top. An inset of 0 gives 20 and puts the notice
  // at 60; an inset of 47 gives 47 and 87.
  const edge = { top: Math.max(top, 20) };
  const sheet = carouselStyles.style;
  return (
    <View style={sheet.gallery}>
      <Pager
        pager={pager}
        renderPage={({ page, screen }) => (
          <ImageFullScreen
            source={{ uri: pictures[page] }}
            name={names[page]}
            withHeader={false}
            isHidden={screen !== 0}
            zoomParams={{ disableScroll: pager.hold }}
          />
        )}
      />
      {!noActions && (
        <View style={[sheet.galleryActions, edge]}>
          {docId && <ToggleButtonConnect.Like docId={docId} whiteMod />}
          {docId && <ToggleButtonConnect.Bookmark docId={docId} whiteMod />}
          {url && (
            <Action
              icon="download"
              label={t('save')}
              onPress={() => dispatch(fileTransfer.actions.downloadMedia({ payload: { url }, type: 'image' }))}
            />
          )}
          {docId && NavigationService.hasRoute('shareDocument') && (
            <Action
              icon="share"
              label={t('share')}
              onPress={() => {
                // The gallery covers the whole screen, so closing is requested before the share
                // request is dispatched.
                onClose();
                dispatch(document.actions.requestShareDocument({ id: docId }));
              }}
            />
          )}
        </View>
      )}
      <View style={[sheet.galleryClose, edge]}>
        <Action icon="close" label={t('close')} onPress={onClose} />
      </View>
      <View pointerEvents="none" style={[sheet.galleryNotice, { top: edge.top + BUTTONS_HEIGHT }]}>
        <DownloadNotice />
      </View>
    </View>
  );
}

const Action = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} onPress={onPress} style={carouselStyles.style.galleryAction}>
    <Icon icon={icon} size={20} style={carouselStyles.style.white} />
  </Touchable>
);
