import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCurrentDraft } from '@/common/components/hooks/useCurrentDraft';
import { InputField } from '@/common/components/fields/InputField';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as meProfile from '@/features/people/data/meProfile';
import { profileDraft } from '@/features/people/data/meProfileChanges';
import type { ProfileSectionProps } from '@/features/profile/sections/sectionProps';
import { splitText } from '@/src/core/splitText';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { SectionHeading } from './SectionHeading';
import { sectionTextStyles } from './sectionText.styles';

const MAX_LENGTH = 256;
/** The character counter turns to a warning colour when this many characters are left. */
const WARN_THRESHOLD = 30;

/** The "about" text of a profile. The user's own text can be edited inline. */
export default function DescriptionUserProfileTemplate({ profile, template }: ProfileSectionProps) {
  const t = useLocalize();
  const [isEditing, setEditing] = useState(false);
  // While offline, another user's "about" text may not be loaded. Don't claim that there is none.
  if (template.disabled && profile.resume === undefined) return null;
  const toggle = () => {
    Tracker.profile.edit('description');
    setEditing(!isEditing);
  };
  const sheet = sectionTextStyles.style;
  return (
    <View>
      <SectionHeading title={t('profile_about')} onEdit={template.disabled || isEditing ? undefined : toggle} />
      {isEditing ? (
        <Editor description={profile.resume ?? ''} onClose={toggle} />
      ) : (
        <Text style={[sheet.text, !profile.resume && sheet.quiet]}>{profile.resume || t('no_description')}</Text>
      )}
    </View>
  );
}

/** The inline editor. Keeps the draft until it has been saved or is cancelled. */
function Editor({ description, onClose }: { description: string; onClose: () => void }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const text = useCurrentDraft(useSelect(profileDraft.written, 'resume'), description)?.text ?? description;
  const left = MAX_LENGTH - text.length;
  const sheet = sectionTextStyles.style;

  function save() {
    Tracker.profile.save('description', { text });
    dispatch(meProfile.actions.requestUpdateProfile({ resume: text }));
    onClose();
  }
  function cancel() {
    Tracker.profile.cancel('description');
    dispatch(profileDraft.write('resume'));
    onClose();
  }
  return (
    <View>
      <InputField
        name="description"
        accessibilityLabel={t('profile_about')}
        autoFocus
        multiline
        value={text}
        onChange={(changed) =>
          dispatch(profileDraft.write('resume', { text: splitText(changed, MAX_LENGTH)[0], from: description }))
        }
      />
      <View style={sheet.editorEnd}>
        <Text
          aria-live="polite"
          style={[sheet.count, left <= WARN_THRESHOLD && sheet.nearlyFull, left === 0 && sheet.full]}
        >{`${left} / ${MAX_LENGTH}`}</Text>
        <Touchable hitSlop={10} onPress={cancel}>
          <Text style={sheet.cancel}>{t('cancel')}</Text>
        </Touchable>
        <SecondaryButton label={t('save')} onPress={save} />
      </View>
    </View>
  );
}
