import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useLocalize } from '@/src/state/storeHooks';
import type { DisplayedConversation } from '../data/conversationDisplay';
import { useConversationDisplay } from '../useConversationDisplay';
import { pickerStyles } from './picker.styles';

type Props = {
  /** A conversation. Pass a person as a one-to-one conversation: `{ type: 'MONO', users: [user] }`. */
  item: NonNullable<DisplayedConversation>;
  /** Overrides the title. */
  label?: string | null;
  /** Shows a remove button. */
  handleClose?: () => void;
};

/** A selected person or conversation in the picker's strip. */
export function UserItem({ item, label, handleClose }: Props) {
  const t = useLocalize();
  const { title, pictures } = useConversationDisplay(item);
  const sheet = pickerStyles.style;
  return (
    <View style={sheet.item}>
      <ProfilePicture pictures={pictures} borderColor="white" containerStyle={sheet.itemFaces} />
      <Text numberOfLines={1} style={sheet.itemName}>
        {label || title || t('conversation_alone')}
      </Text>
      {handleClose && (
        <Touchable
          accessibilityLabel={t('remove_from_selection', { name: title })}
          hitSlop={20}
          onPress={handleClose}
          style={sheet.remove}
        >
          <Icon icon="close" size={7} style={sheet.removeGlyph} />
        </Touchable>
      )}
    </View>
  );
}
