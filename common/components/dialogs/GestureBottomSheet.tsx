import BottomSheet, { BottomSheetBackdrop, type BottomSheetBackdropProps, useBottomSheet } from '@gorhom/bottom-sheet';
import { createContext, type ReactNode, use, useRef } from 'react';
import { Modal, View } from 'react-native';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { useLocalize } from '../connected';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { gestureBottomSheetStyles } from './GestureBottomSheet.styles';

type Props = {
  /** The heights at which the sheet may rest, in points above the bottom of the screen; 0 is fully down. */
  snapPoints: readonly number[];
  /** Which of them it rises to when it opens. */
  initialSnap?: number;
  /** What the user drags the sheet by. */
  renderHeader?: () => ReactNode;
  /** What scrolls brings its own scroll view. `close` lets the sheet sink, and `onCloseEnd` follows. */
  renderContent: (close: () => void) => ReactNode;
  /** The sheet has come fully down: dragged, or closed by a tap beside it, by the back button or by its content. */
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

/** The library takes the header as a component type. It must be a stable one, or each render remounts the header and blurs its field. */
const Header = () => use(HeaderContext) ?? <Handle />;

/** Stands inside the sheet, and so can close it. */
function Content({ render }: { render: Props['renderContent'] }) {
  const { close } = useBottomSheet();
  return render(() => close());
}

/** A sheet that rises over the screen, which it dims. It is open for as long as it is drawn. */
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
            accessible={false}
            // The library would call it a slider, in English.
            accessibilityRole="none"
            accessibilityLabel=""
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
