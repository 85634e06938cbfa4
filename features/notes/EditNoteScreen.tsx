import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { useDelayedFlag } from '@/common/components/hooks/useDelayedFlag';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { ArticleEditor } from './ArticleEditor';
import { actions, newId, selectors } from './data/notes';
import type { EditorHandle } from './useEditorPage';
import { useSaveOnLeave } from './useSaveOnLeave';

/** Autosave debounce: the note is sent to the server after this long without an edit. */
const AUTOSAVE_DEBOUNCE_MS = 3000;

/** The editor page usually responds sooner, and the spinner on the save button would only flash. */
const SPINNER_DELAY_MS = 300;

/** An arrow on a new note's save button, because saving leads on to choosing a cover image. */
const NEXT_STEP_ICON = { icon: 'right-open', iconRight: true } as const;

type Props = ScreenProps<{ noteId?: string; docParentId?: string }>;

/** The note editing screen. `key` remounts the editor when the user navigates here with another note. */
export default function EditNoteScreen(props: Props) {
  const { noteId, docParentId } = props.route.params ?? {};
  return <NoteEditor key={`${noteId} ${docParentId}`} {...props} />;
}

/** Edits a new or existing note. For a new note, the save button leads on to choosing a cover image. */
function NoteEditor({ route, navigation }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { goBack, navigate } = useRouter();
  const { noteId, docParentId } = route.params ?? {};
  const editor = useRef<EditorHandle>(null);
  const [editorId] = useState(newId);
  const { openedBy, template } = useSelect(selectors.currentEditing);
  /** Null on the first render, while the store still contains the previously opened note. */
  const content = openedBy === editorId ? template.data.content : null;
  const isPaused = useSelect(app.selectors.isPaused);

  useEffect(() => {
    if (noteId) dispatch(actions.startByExistingNote(editorId, noteId));
    else dispatch(docParentId ? actions.startByParentDocId(editorId, docParentId) : actions.startNew(editorId));
  }, [editorId, noteId, docParentId, dispatch]);

  const read = async (isSave?: boolean) => (await editor.current?.read(isSave)) ?? true;
  const [isUserWaiting, setUserWaiting] = useState(false);
  async function readWithSpinner(isSave?: boolean) {
    setUserWaiting(true);
    const isRead = await read(isSave);
    setUserWaiting(false);
    return isRead;
  }
  const requestSave = () => dispatch(actions.requestSaveCurrentEditing());
  useSaveOnLeave({ navigation, read: () => readWithSpinner(), save: requestSave });
  const autosave = useEffectEvent(requestSave);
  const saveOnPause = useEffectEvent(() => void read().then(requestSave));
  // Autosave after a pause in typing and when the app goes to the background, so other devices get the note.
  useEffect(() => {
    const timer = setTimeout(() => autosave(), AUTOSAVE_DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [template]);
  useEffect(() => {
    if (isPaused) saveOnPause();
  }, [isPaused]);

  async function save() {
    if (!(await readWithSpinner(true)))
      dispatch(app.actions.requestSetBannerConfig({ type: 'error', text: 'note_editor_no_answer' }));
    else if (noteId) goBack();
    else navigate('finalizeNote');
  }
  return (
    <Page
      right={
        <SecondaryButton
          level="secondary"
          label={t('save')}
          loading={useDelayedFlag(isUserWaiting, SPINNER_DELAY_MS)}
          {...(!noteId && NEXT_STEP_ICON)}
          onPress={() => void save()}
        />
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
