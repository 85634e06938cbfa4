import type { StackHeaderProps, StackNavigationOptions } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { Animated, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from '@/common/components/headers/BackButton';
import { lazily } from '@/common/components/page/lazily';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { ShortText } from '@/common/components/text/ShortText';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import * as users from '@/features/people/data/users';
import { useNativeDriver } from '@/platform/views/animation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { type Confirmation, confirmations } from './confirmations';
import type { SelectUsersParams } from './pickerParams';
import { pickerStyles } from './picker.styles';

// Loaded lazily: headers are in the main bundle, but the bottom sheet and its gesture code should not be.
const HistorySheet = lazily(() => import('./HistorySheet'), { isPart: true });

/** Navigation options with the recipient picker's header for one purpose, e.g. to forward a message. */
export const pickerHeader = (name: keyof typeof confirmations): StackNavigationOptions => ({
  header: (props) => <PickerHeader {...props} confirmation={confirmations[name]} />,
});

function PickerHeader({ route, confirmation }: StackHeaderProps & { confirmation: Confirmation }) {
  const t = useLocalize();
  const { goBack } = useRouter();
  const { top } = useSafeAreaInsets();
  const sheet = pickerStyles.style;
  return (
    <View style={[sheet.header, { paddingTop: top }]}>
      <BackButton onPress={goBack} style={sheet.back} />
      <ShortText accessibilityRole="header" lines={2} maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE} style={sheet.title}>
        {t(confirmation.title)}
      </ShortText>
      <ConfirmButton confirmation={confirmation} params={(route.params ?? {}) as SelectUsersParams} />
    </View>
  );
}

/** The picker's confirm button. Fades in once something is selected, and fires only once. */
function ConfirmButton({ confirmation, params }: { confirmation: Confirmation; params: SelectUsersParams }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { label, resetsFilters, asksForHistory, canConfirm, confirm } = confirmation;
  const choice = { ...params, selection: params.selection ?? [], groupsSelection: params.groupsSelection ?? [] };
  const isEnabled = canConfirm(choice);
  const [isAsking, setAsking] = useState(false);
  const [isBusy, setBusy] = useState(false);
  /** A ref blocks a double tap synchronously; otherwise it would send twice and go back two screens. */
  const isDone = useRef(false);

  useEffect(() => {
    if (resetsFilters) dispatch(users.actions.resetFilters());
  }, [dispatch, resetsFilters]);
  // Preload the bottom sheet, so that it opens at once, even if the device goes offline.
  useEffect(() => {
    if (asksForHistory) void HistorySheet.preload?.();
  }, [asksForHistory]);
  const opacity = useAnimatedValue(0);
  useEffect(() => {
    Animated.timing(opacity, { toValue: Number(isEnabled), duration: 500, useNativeDriver }).start();
  }, [opacity, isEnabled]);

  function act(showHistory = false) {
    const actions = isDone.current ? undefined : confirm(choice, showHistory);
    if (!actions) return;
    isDone.current = true;
    setBusy(true);
    for (const action of actions) dispatch(action);
  }

  return (
    <Animated.View aria-hidden={!isEnabled} style={{ opacity }}>
      <SecondaryButton
        level="secondary"
        label={t(label)}
        enabled={isEnabled}
        loading={isBusy}
        onPress={asksForHistory ? () => setAsking(true) : () => act()}
      />
      {isAsking && <HistorySheet onAnswer={act} onClose={() => setAsking(false)} />}
    </Animated.View>
  );
}
