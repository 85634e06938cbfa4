import { Text, useWindowDimensions, View } from 'react-native';
import { GestureBottomSheet } from '@/common/components/dialogs/GestureBottomSheet';
import { useLocalize } from '@/src/state/storeHooks';
import { BattleList } from './BattleList';
import { gameSheetStyles } from './GameSheet.styles';
import type { BattleType } from './data/battleDocument';

type Props = {
  type: BattleType;
  onChoose: (docId: string) => void;
  /** Called after the sheet has closed, with or without a selection. */
  onClose: () => void;
};

/** A bottom sheet for choosing a quiz or poll from within a conversation. */
export default function GameSheet({ type, onChoose, onClose }: Props) {
  const t = useLocalize();
  const { height } = useWindowDimensions();
  const sheet = gameSheetStyles.style;
  return (
    <GestureBottomSheet
      snapPoints={[Math.round(height * 0.85), 0]}
      onCloseEnd={onClose}
      renderHeader={() => (
        <View style={sheet.head}>
          <View style={sheet.bar} />
          <Text accessibilityRole="header" aria-level={2} style={sheet.title}>
            {t(type === 'poll' ? 'select_a_poll' : 'select_a_challenge')}
          </Text>
        </View>
      )}
      renderContent={(close) => (
        <View style={sheet.content}>
          <BattleList
            type={type}
            onPress={(docId) => {
              onChoose(docId);
              close();
            }}
          />
        </View>
      )}
    />
  );
}
