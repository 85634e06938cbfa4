import { Text, View } from 'react-native';
import { GrowingInput } from '@/common/components/fields/GrowingInput';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useLocalize } from '@/src/state/storeHooks';
import type { ChatConversation } from '../data/types';
import { useConversationDisplay } from '../useConversationDisplay';
import { ProfileCover } from './ProfileCover';
import { type Edited, MAX_LENGTHS } from './profileEdit';
import { profileStyles } from './profile.styles';

type Props = {
  conversation: ChatConversation;
  canManage: boolean;
  edited: Edited;
  onEdit: (change: Edited) => void;
  onAddMembers?: () => void;
};

/** The header of the member list: cover, title, description and member count. */
export function ProfileHead({ conversation, canManage, edited, onEdit, onAddMembers }: Props) {
  const t = useLocalize();
  const { title } = useConversationDisplay(conversation);
  const count = conversation.users?.length ?? 0;
  const sheet = profileStyles.style;
  const placeholders = {
    title: conversation.title ? t('group_title_placeholder') : title || t('group_title_placeholder'),
    description: t('group_description_placeholder'),
  };
  return (
    <>
      <ProfileCover conversation={conversation} canManage={canManage} />
      <View style={sheet.fields}>
        {(['title', 'description'] as const).map((field) => (
          <Field
            key={field}
            look={field}
            label={t(`group_${field}_placeholder`)}
            editable={canManage}
            value={edited[field] ?? conversation[field] ?? ''}
            placeholder={canManage || field === 'title' ? placeholders[field] : ''}
            onChange={(text) => onEdit({ [field]: text })}
          />
        ))}
      </View>
      <View style={sheet.heading}>
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={sheet.headingText}
        >{`${count} ${t(count === 1 ? 'member' : 'members')}`}</Text>
        {onAddMembers && (
          <Touchable onPress={onAddMembers}>
            <Text style={sheet.link}>{t('add_members')}</Text>
          </Touchable>
        )}
      </View>
    </>
  );
}

type FieldProps = {
  look: keyof typeof MAX_LENGTHS;
  label: string;
  editable: boolean;
  value: string;
  placeholder: string;
  onChange: (text: string) => void;
};

/** An inline text field for a single paragraph. */
function Field({ look, label, editable, value, placeholder, onChange }: FieldProps) {
  const sheet = profileStyles.style;
  if (!editable && !value && !placeholder) return null;
  return (
    <GrowingInput
      accessibilityLabel={label}
      editable={editable}
      value={value}
      placeholder={placeholder}
      maxLength={MAX_LENGTHS[look]}
      submitBehavior="blurAndSubmit"
      onChangeText={(text) => onChange(text.replaceAll('\n', ''))}
      style={sheet[look]}
      boxStyle={sheet.field}
    />
  );
}
