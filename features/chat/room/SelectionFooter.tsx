import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon, type IconName } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { actions } from '../data/conversation';
import type { SelectedMessage } from '../messages/selection';
import { footerInset, footerStyles } from './footer.styles';

type Props = { conversationId: string; entries: readonly SelectedMessage[]; onDone: () => void };

/** Server ids are numeric. Until a message has one, its id is chosen by the sending device and contains letters. */
const hasServerId = (id: string) => !/[a-z]/i.test(id);

/** Replaces the composer while messages are selected: forwards them, or deletes them if all are the user's own. */
export function SelectionFooter({ conversationId, entries, onDone }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const { bottom } = useSafeAreaInsets();
  const ids = entries.map(({ id }) => id);
  const sheet = footerStyles.style;

  function transfer() {
    const [messageIds, backEndIds] = [ids.filter(hasServerId), ids.filter((id) => !hasServerId(id))];
    navigate('messageTransfer', { onlyRecent: true, messageIds, backEndIds, conversationId });
    onDone();
  }
  function remove() {
    dispatch(actions.deleteMultiMessages(ids, conversationId));
    onDone();
  }
  const button = (icon: IconName, label: string, onPress: () => void) => (
    <Touchable accessibilityLabel={t(label)} onPress={onPress}>
      <Icon icon={icon} size={22} style={sheet.glyph} />
    </Touchable>
  );
  return (
    <View style={[sheet.footer, footerInset(bottom)]}>
      <Touchable accessibilityLabel={t('cancel')} onPress={onDone}>
        <Icon icon="close" size={18} style={sheet.cancel} />
      </Touchable>
      <Text accessibilityLiveRegion="polite" style={sheet.text}>
        {`${entries.length} ${t('selected').toLowerCase()}`}
      </Text>
      {NavigationService.hasRoute('messageTransfer') && button('transfer', 'transfer', transfer)}
      {entries.every(({ isOwner }) => isOwner) && button('delete', 'message_delete', remove)}
    </View>
  );
}
