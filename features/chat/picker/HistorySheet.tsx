import { Text, useWindowDimensions, View } from 'react-native';
import { GestureBottomSheet } from '@/common/components/dialogs/GestureBottomSheet';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useLocalize } from '@/src/state/storeHooks';
import { pickerStyles } from './picker.styles';

type Props = { onAnswer: (showHistory: boolean) => void; onClose: () => void };

/** Asks whether new members may read earlier messages. Dismissing the bottom sheet adds no members. */
export default function HistorySheet({ onAnswer, onClose }: Props) {
  const t = useLocalize();
  const { height } = useWindowDimensions();
  const sheet = pickerStyles.style;
  return (
    <GestureBottomSheet
      snapPoints={[Math.round((height * 3) / 8), 0]}
      onCloseEnd={onClose}
      renderContent={(close) => {
        const answer = (showHistory: boolean) => () => {
          onAnswer(showHistory);
          close();
        };
        return (
          <View style={sheet.sheet}>
            <Text style={sheet.question}>{t('modal_chat_history_condition')}</Text>
            <PrimaryButton label={t('modal_chat_history_accept')} onPress={answer(true)} style={sheet.answer} />
            <PrimaryButton
              level="secondary"
              label={t('modal_chat_history_decline')}
              onPress={answer(false)}
              style={sheet.answer}
            />
          </View>
        );
      }}
    />
  );
}
