import { useEffect, useEffectEvent, useId, useRef } from 'react';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { ArticleEditor } from './ArticleEditor';
import { actions, selectors } from './data/notes';
import type { EditorHandle } from './useEditorPage';
import { useKeepOnLeaving } from './useKeepOnLeaving';

/** Milliseconds without a new word after which the back end gets what is written. */
const REST = 3000;

/** A new note has one more step before it. */
const ONWARD = { icon: 'right-open', iconRight: true } as const;

type Props = ScreenProps<{ noteId?: string; docParentId?: string }>;

/** Whoever writes and is led here again, to another note, gets another editor. */
export default function EditNoteScreen(props: Props) {
  const { noteId, docParentId } = props.route.params ?? {};
  return <NoteEditor key={`${noteId} ${docParentId}`} {...props} />;
}

/**
 * Writes a new note, also about a document, or goes on with one. Whoever leaves, by whatever way, keeps what they have written;
 * "save" leads a new note to its last step, where it gets its picture.
 */
function NoteEditor({ route, navigation }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { goBack, navigate } = useRouter();
  const { noteId, docParentId } = route.params ?? {};
  const editor = useRef<EditorHandle>(null);
  const editorId = useId();
  const { openedBy, template } = useSelect(selectors.currentEditing);
  /** At first the store holds the note that was open before. */
  const content = openedBy === editorId ? template.data.content : null;
  const isPaused = useSelect(app.selectors.isPaused);

  useEffect(() => {
    if (noteId) dispatch(actions.startByExistingNote(editorId, noteId));
    else dispatch(docParentId ? actions.startByParentDocId(editorId, docParentId) : actions.startNew(editorId));
  }, [editorId, noteId, docParentId, dispatch]);

  const read = async () => (await editor.current?.read()) ?? true;
  const keep = () => dispatch(actions.requestSaveCurrentEditing());
  useKeepOnLeaving({ navigation, read, save: keep });
  const keepAll = useEffectEvent(() => void read().then(keep));
  // Other devices have the note too, also when this one goes into a pocket with the editor open.
  useEffect(() => {
    const timer = setTimeout(() => keepAll(), REST);
    return () => clearTimeout(timer);
  }, [template]);
  useEffect(() => {
    if (isPaused) keepAll();
  }, [isPaused]);

  async function save() {
    if (!(await read())) dispatch(app.actions.requestSetBannerConfig({ type: 'error', text: 'note_editor_no_answer' }));
    else if (noteId) goBack();
    else navigate('finalizeNote');
  }
  return (
    <Page
      right={
        <SecondaryButton level="secondary" label={t('save')} {...(!noteId && ONWARD)} onPress={() => void save()} />
      }
    >
      {content && (
        <ArticleEditor
          ref={editor}
          content={content}
          onChange={(blocks) => dispatch(actions.setCurrentContentEditing(blocks))}
          onClose={goBack}
        />
      )}
    </Page>
  );
}
