import { useEffect, useRef } from 'react';
import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Camera } from '@/common/components/media/Camera';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { Touchable } from '@/common/components/buttons/Touchable';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { ArticleRenderer } from './ArticleRenderer';
import { pictureOf } from './data/noteContent';
import { actions, selectors } from './data/notes';
import { notesStyles } from './notes.styles';
import { usePictureChoice } from './usePictureChoice';

/** The last step of a new note: a preview, and the choice of its cover image. */
export default function FinalizeNoteScreen({ navigation }: ScreenProps) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { template } = useSelect(selectors.currentEditing);
  const { header, content } = template.data;
  const first = pictureOf(template);
  const isDone = useRef(false);
  useEffect(() => {
    if (!header && first) dispatch(actions.setCurrentHeaderEditing({ type: 'image', url: first }));
  }, [header, first, dispatch]);

  function save() {
    // Ignore a double tap, which would also close the previous screen.
    if (isDone.current) return;
    isDone.current = true;
    dispatch(actions.requestSaveCurrentEditing());
    navigation.getParent()?.goBack();
  }
  return (
    <Page right={<SecondaryButton level="secondary" label={t('save')} onPress={save} />}>
      <Cover uri={header?.url} onChange={(url) => dispatch(actions.setCurrentHeaderEditing({ type: 'image', url }))} />
      <Text style={notesStyles.style.lastStep}>{t('note_last_step')}</Text>
      <ArticleRenderer items={content} />
    </Page>
  );
}

function Cover({ uri, onChange }: { uri?: string; onChange: (localUri: string) => void }) {
  const t = useLocalize();
  const { choosePicture, camera } = usePictureChoice();
  async function change() {
    const localUri = await choosePicture();
    if (localUri) onChange(localUri);
  }
  const sheet = notesStyles.style;
  return (
    <View style={sheet.cover}>
      {uri && <ImageOpti source={{ uri }} format="card" style={sheet.coverPicture} />}
      <View style={uri && sheet.coverFoot}>
        <Touchable onPress={() => void change()} style={sheet.coverAction}>
          <Icon icon="add-photo" size={18} style={sheet.coverGlyph} />
          <Text style={sheet.coverLabel}>{t(uri ? 'upload' : 'note_add_cover')}</Text>
        </Touchable>
      </View>
      <Camera {...camera} />
    </View>
  );
}
