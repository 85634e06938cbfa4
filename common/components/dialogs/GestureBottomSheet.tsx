import BottomSheet, { BottomSheetBackdrop, type BottomSheetBackdropProps, useBottomSheet } from '@gorhom/bottom-sheet';
import { createContext, type ReactNode, use, useRef } from 'react';
import { View } from 'react-native';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { Modal } from '@/platform/views/Modal';
import { useLocalize } from '@/src/state/storeHooks';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { gestureBottomSheetStyles } from './GestureBottomSheet.styles';
import { SHEET_PROPS } from './sheetProps';

type Props = {
  /** The heights at which the sheet can rest, in points. 0 stands for the closed sheet. */
  snapPoints: readonly number[];
  /** Index of the snap point at which the sheet opens. */
  initialSnap?: number;
  /** Renders the header, which is also the drag handle. */
  renderHeader?: () => ReactNode;
  /** Renders the sheet's content. Long content needs its own scroll view. `close` closes the sheet. */
  renderContent: (close: () => void) => ReactNode;
  /** Called once the sheet has fully closed: by a drag, a tap on the backdrop, the back button or `close`. */
  onCloseEnd: () => void;
};

const Backdrop = (props: BottomSheetBackdropProps) => {
  const t = useLocalize();
  return (
    <BottomSheetBackdrop
      {...props}
      appearsOnIndex={0}
      disappearsOnIndex={-1}
      opacity={0.5}
      accessibilityLabel={t('close')}
      accessibilityHint=""
    />
  );
};

const Handle = () => {
  const sheet = gestureBottomSheetStyles.style;
  return (
    <View style={sheet.handle}>
      <View style={sheet.bar} />
    </View>
  );
};

const HeaderContext = createContext<ReactNode>(null);

/** Reads the header from a context: an inline component would remount on each render, and its input lose focus. */
const Header = () => use(HeaderContext) ?? <Handle />;

/** A separate component, because `useBottomSheet` works only inside the sheet. */
function Content({ render }: { render: Props['renderContent'] }) {
  const { close } = useBottomSheet();
  return render(() => close());
}

/** A draggable bottom sheet over a dimmed backdrop. It is open for as long as it is mounted. */
export function GestureBottomSheet({ snapPoints, initialSnap = 0, renderHeader, renderContent, onCloseEnd }: Props) {
  const sheet = useRef<BottomSheet>(null);
  useCloseOnBlur(() => sheet.current?.close());
  const heights = snapPoints.filter((height) => height > 0).sort((one, other) => one - other);
  const start = heights.indexOf(snapPoints[initialSnap]!);
  return (
    <Modal
      transparent
      visible
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={() => sheet.current?.close()}
    >
      <GestureRoot>
        <HeaderContext value={renderHeader?.()}>
          <BottomSheet
            ref={sheet}
            {...SHEET_PROPS}
            snapPoints={heights}
            index={Math.max(start, 0)}
            animateOnMount
            enableDynamicSizing={false}
            enableOverDrag={false}
            enablePanDownToClose
            enableContentPanningGesture={false}
            backdropComponent={Backdrop}
            backgroundStyle={gestureBottomSheetStyles.style.background}
            handleComponent={Header}
            onClose={onCloseEnd}
          >
            <Content render={renderContent} />
          </BottomSheet>
        </HeaderContext>
      </GestureRoot>
    </Modal>
  );
}
