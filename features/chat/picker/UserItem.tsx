import { Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Icon } from '@/common/components/icons/Icon';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import { Touchable } from '@/common/components/buttons/Touchable';
import type { Shown } from '../data/conversationFace';
import { useConversationFace } from '../useConversationFace';
import { pickerStyles } from './picker.styles';

type Props = {
  /** A conversation; a person is shown as the one they would be the only member of. */
  item: NonNullable<Shown>;
  /** In place of the whole title. */
  label?: string | null;
  /** Without it the item cannot be taken out. */
  handleClose?: () => void;
};

/** One of the chosen people and conversations. */
export function UserItem({ item, label, handleClose }: Props) {
  const t = useLocalize();
  const { title, pictures } = useConversationFace(item);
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
