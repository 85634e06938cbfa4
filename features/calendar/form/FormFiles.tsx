import { View } from 'react-native';
import { useLocalize, useSend } from '@/common/components/connected';
import { IconButton } from '@/common/components/IconButton';
import { SecondaryButton } from '@/common/components/SecondaryButton';
import { useOwnRequest } from '@/common/components/useOwnRequest';
import { AttachmentRow } from '../attachments/AttachmentList';
import type { AttachmentEntry } from '../data/calendarEvent';
import { addFileRequest } from '../data/EventFileSagas';
import { actions } from '../data/objectCore';
import { eventFormStyles } from './EventForm.styles';

type Props = { ocId: string; attachments: readonly AttachmentEntry[]; onChange: (attachments: readonly AttachmentEntry[]) => void };

/** What guests of an event can save. */
export function FormFiles({ ocId, attachments, onChange }: Props) {
  const t = useLocalize();
  const send = useSend();
  const { isRunning } = useOwnRequest(addFileRequest(ocId));
  const sheet = eventFormStyles.style;
  return (
    <View style={sheet.files}>
      {attachments.map((attachment) => (
        <AttachmentRow key={attachment.link} attachment={attachment}>
          <IconButton
            icon="delete"
            size={22}
            accessibilityLabel={`${t('delete')}, ${attachment.name}`}
            iconStyle={sheet.removeGlyph}
            onPress={() => onChange(attachments.filter((other) => other !== attachment))}
          />
        </AttachmentRow>
      ))}
      <SecondaryButton level="secondary" icon="attachment" label={t('add_file')} loading={isRunning} onPress={() => send(actions.requestAddFile(ocId))} />
    </View>
  );
}
