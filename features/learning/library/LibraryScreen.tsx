import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { AccordionBasic } from '@/common/components/lists/Accordion';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { Notice } from '@/common/components/page/Notice';
import { Touchable } from '@/common/components/buttons/Touchable';
import { LoadingOrOffline } from '@/common/components/page/LoadingOrOffline';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, LOAD_LIBRARY, selectors } from '../data/library';
import { FileItem } from './FileItem';
import { libraryStyles } from './library.styles';
import { useLoadLibrary } from './libraryHooks';

/** The library tab: the company's files by section and folder. */
export default function LibraryScreen() {
  useLoadLibrary();
  const dispatch = useAppDispatch();
  const groupIds = useSelect(selectors.groupIds);
  const request = useSelect(app.selectors.request, LOAD_LIBRARY);
  const sheet = libraryStyles.style;
  return (
    <View style={sheet.screen}>
      {groupIds.length > 0 ? (
        <ScrollView contentContainerStyle={sheet.list}>
          {groupIds.map((groupId) => (
            <LibraryGroup key={groupId} groupId={groupId} />
          ))}
        </ScrollView>
      ) : (
        <>
          {request.fail && <LoadFailure onRetry={() => dispatch(actions.requestLoadLibrary())} />}
          {request.success && <Notice icon="library" text="no_content" />}
          {!request.done && <LoadingOrOffline />}
        </>
      )}
    </View>
  );
}

function LibraryGroup({ groupId }: { groupId: string }) {
  const group = useSelect(selectors.groupById, groupId);
  const [isOpen, setOpen] = useState(true);
  if (!group) return null;
  const folders = group.subGroupIds.map((subGroupId) => (
    <LibrarySubGroup key={subGroupId} subGroupId={subGroupId} level={group.hidden ? 2 : 3} />
  ));
  if (group.hidden) return <View>{folders}</View>;
  return (
    <AccordionBasic title={group.title} isOpen={isOpen} onToggle={() => setOpen(!isOpen)}>
      {folders}
    </AccordionBasic>
  );
}

/** The number of files per folder shown before "see more". */
const FILES_PER_FOLDER = 3;

/** A folder with its first files. `level` is the `aria-level` of its heading. */
function LibrarySubGroup({ subGroupId, level }: { subGroupId: string; level: number }) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const folder = useSelect(selectors.subGroupById, subGroupId);
  const sheet = libraryStyles.style;
  if (!folder) return null;
  return (
    <View style={sheet.folder}>
      <View style={sheet.sectionHeader}>
        <Text accessibilityRole="header" aria-level={level} style={sheet.sectionTitle}>
          {folder.title}
        </Text>
        {folder.fileIds.length > FILES_PER_FOLDER && (
          <Touchable
            accessibilityLabel={`${t('see_more')}, ${folder.title}`}
            onPress={() => navigate('moreLibrary', { subGroupId })}
          >
            <Text style={sheet.seeMore}>{t('see_more')}</Text>
          </Touchable>
        )}
      </View>
      {folder.fileIds.slice(0, FILES_PER_FOLDER).map((fileId) => (
        <FileItem key={fileId} fileId={fileId} />
      ))}
    </View>
  );
}
