import type { SharedValue } from 'react-native-reanimated';
import type { Attachment } from '@/features/content/data/types';
import * as document from '@/features/content/data/document';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { attachmentFile } from '../documents/attachmentFile';
import { getVoteNumber } from '../documents/getVoteNumber';
import { toggleButtonStyles } from '../documents/ToggleButton.styles';
import { useBookmark, useLike } from '../documents/useDocumentMarks';
import { PageView } from '../page/PageView';
import { HiddenInVideoFullscreen } from './HiddenInVideoFullscreen';
import { FooterAction, PlayerFooter } from './PlayerFooter';
import type { PagerState } from './usePager';

type Props = {
  pager: PagerState;
  /** The document that the like and bookmark buttons act on. */
  docId: string;
  /** Overrides the Next button's default action, which is to advance the pager. */
  onNext?: () => void;
  /** The item to share. Without it there is no share button. */
  share?: { id: string } | null;
  allowCreateNote?: boolean;
  /** The download button saves the first attachment. */
  attachment?: readonly Attachment[] | null;
  /** A hidden button keeps its space in the row. */
  hideLike?: boolean;
  hideBookmark?: boolean;
  hideShare?: boolean;
  hideDownload?: boolean;
  /** Like, bookmark and share are shown but disabled. */
  isReadOnly?: boolean;
};

type ActionProps = { docId: string; theme: SharedValue<number>; isHidden?: boolean; disabled?: boolean };

function Like({ docId, ...rest }: ActionProps) {
  const t = useLocalize();
  const { isLiked, count, toggle } = useLike(docId);
  const label = t(isLiked ? 'document_liked' : 'document_like', { count });
  const color = isLiked ? toggleButtonStyles.style.liked.color : undefined;
  return (
    <FooterAction
      {...rest}
      icon={isLiked ? 'heart-filled' : 'heart'}
      isOn={isLiked}
      color={color}
      text={getVoteNumber(count)}
      label={label}
      onPress={toggle}
    />
  );
}

function Bookmark({ docId, ...rest }: ActionProps) {
  const t = useLocalize();
  const { isKept, toggle } = useBookmark(docId);
  const label = t(isKept ? 'document_bookmarked' : 'document_bookmark');
  return (
    <FooterAction
      {...rest}
      icon={isKept ? 'bookmark-filled' : 'bookmark'}
      isOn={isKept}
      label={label}
      onPress={toggle}
    />
  );
}

const isDownloading = fileTransfer.createIsDownloadingSelector();

function Download({ attachment, ...rest }: Omit<ActionProps, 'docId'> & { attachment: Attachment }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const isLoading = useSelect(isDownloading, attachment.uploadId);
  const save = () =>
    dispatch(fileTransfer.actions.downloadMedia({ payload: attachmentFile(attachment) }, attachment.uploadId));
  return <FooterAction {...rest} icon="download" isLoading={isLoading} label={t('document_download')} onPress={save} />;
}

/** The footer of an open document: like, bookmark, share, note, download and Next. */
export function DocumentFooter(props: Props) {
  const {
    pager,
    docId,
    share,
    allowCreateNote = false,
    attachment,
    hideLike,
    hideBookmark,
    hideShare,
    hideDownload,
    isReadOnly,
  } = props;
  const { hasNext } = pager;
  const onNext = props.onNext ?? pager.next;
  const shareId = share?.id;
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const file = attachment?.[0];
  return (
    <HiddenInVideoFullscreen>
      <PageView.Document page="Document" />
      <PlayerFooter
        pager={pager}
        renderActions={(theme) => (
          <>
            <Like docId={docId} theme={theme} isHidden={hideLike} disabled={isReadOnly} />
            <Bookmark docId={docId} theme={theme} isHidden={hideBookmark} disabled={isReadOnly} />
            {shareId !== undefined && NavigationService.hasRoute('shareDocument') && (
              <FooterAction
                icon="share"
                label={t('share')}
                theme={theme}
                isHidden={hideShare}
                disabled={isReadOnly}
                onPress={() => dispatch(document.actions.requestShareDocument({ id: shareId }))}
              />
            )}
            {allowCreateNote && NavigationService.hasRoute('editNote') && (
              <FooterAction
                icon="edit"
                label={t('document_note')}
                theme={theme}
                onPress={() => navigate('editNote', { docParentId: docId })}
              />
            )}
            {file && <Download attachment={file} theme={theme} isHidden={hideDownload} />}
            <FooterAction
              icon="right-open"
              label={t('next')}
              theme={theme}
              isHidden={!hasNext}
              onPress={() => onNext()}
            />
          </>
        )}
      />
    </HiddenInVideoFullscreen>
  );
}
