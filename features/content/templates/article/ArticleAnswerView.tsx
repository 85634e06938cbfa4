import { useState } from 'react';
import { Text, TextInput, View } from 'react-native';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { ProfileLink } from '@/common/components/people/ProfileLink';
import { UserRow } from '@/common/components/people/UserRow';
import * as me from '@/features/people/data/me';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import type { ArticleItem } from './articleData';
import { articleStyles } from './ArticleTemplate.styles';

/** An expert's answer to a question, shown within an article. Only that expert can edit the answer. */
export function ArticleAnswerView({ item: { content, onWrite, onSave } }: { item: ArticleItem }) {
  const t = useLocalize();
  const myId = useSelect(me.selectors.userId);
  /** The text being edited. Undefined outside edit mode. */
  const [written, setWritten] = useState<string>();
  const sheet = articleStyles.style;
  if (typeof content !== 'object') return null;
  const { author, answer = {} } = content;
  const text = answer.title ?? '';
  const isMine = myId !== null && String(author?.userId) === String(myId);
  const canPress = isMine && (written ?? text).trim() !== '';

  function write(changed: string) {
    setWritten(changed);
    onWrite?.(changed === text ? undefined : changed);
  }
  function save() {
    if (author && written !== undefined && written !== text) onSave?.(answer, written, author);
    setWritten(undefined);
  }
  return (
    <View style={sheet.answer}>
      <View style={sheet.answerHead}>
        {author && (
          <ProfileLink userId={author.userId} style={sheet.answerAuthor}>
            <UserRow userId={author.userId} author={author} />
          </ProfileLink>
        )}
        {canPress && (
          <SecondaryButton
            level={written === undefined ? 'secondary' : 'primary'}
            label={t(written === undefined ? 'edit' : 'save')}
            onPress={written === undefined ? () => setWritten(answer.draft ?? text) : save}
          />
        )}
      </View>
      {written === undefined ? (
        <Text selectable style={[sheet.answerText, answer.isSending && sheet.answerSending]}>
          {text}
        </Text>
      ) : (
        <TextInput
          multiline
          autoFocus
          accessibilityLabel={t('edit')}
          value={written}
          onChangeText={write}
          style={[sheet.answerText, sheet.answerField]}
        />
      )}
    </View>
  );
}
