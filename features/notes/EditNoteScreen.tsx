import { useEffect, useEffectEvent, useRef } from 'react';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import { SecondaryButton } from '@/common/components/SecondaryButton';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { ArticleEditor } from './ArticleEditor';
import { actions, selectors } from './data/notes';
import type { EditorHandle } from './useEditorPage';

/**
 * Writes a new note, also about a document, or goes on with one. Whoever leaves, by whatever way, keeps what they have written;
 * "save" leads a new note to its last step, where it gets its picture.
 */
export default function EditNoteScreen({ route, navigation }: ScreenProps<{ noteId?: string; docParentId?: string }>) {
  const t = useLocalize();
  const send = useSend();
  const { goBack, navigate } = useRouter();
  const { noteId, docParentId } = route.params ?? {};
  const editor = useRef<EditorHandle>(null);
  const content = useSelect(selectors.currentEditingContent);
  const isPaused = useSelect(app.selectors.isPaused);

  useEffect(() => {
    if (noteId) send(actions.startByExistingNote(noteId));
    else send(docParentId ? actions.startByParentDocId(docParentId) : actions.startNew());
  }, [noteId, docParentId, send]);

  async function keep() {
    await editor.current?.read();
    send(actions.requestSaveCurrentEditing());
  }
  const keepAll = useEffectEvent(keep);
  useEffect(() => {
    if (isPaused) void keepAll();
  }, [isPaused]);

  /** The page still has to tell the last words: the way goes on as soon as it has. */
  useEffect(() => {
    let isReady = false;
    return navigation.addListener('beforeRemove', (event) => {
      if (isReady || !navigation.isFocused()) return;
      event.preventDefault();
      void keepAll().then(() => {
        isReady = true;
        navigation.dispatch(event.data.action);
      });
    });
  }, [navigation]);

  async function save() {
    if (noteId) return goBack();
    await editor.current?.read();
    navigate('finalizeNote');
  }
  return (
    <Page right={<SecondaryButton level="secondary" label={t('save')} onPress={() => void save()} />}>
      {content && (
        <ArticleEditor ref={editor} initialContent={content} onChange={(blocks) => send(actions.setCurrentContentEditing(blocks))} onClose={goBack} />
      )}
    </Page>
  );
}
