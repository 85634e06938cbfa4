import { useEffect, useEffectEvent, useRef } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DownloadNotice } from '@/common/components/media/DownloadNotice';
import { DocumentFooter } from '@/common/components/player/DocumentFooter';
import { DocumentHeader } from '@/common/components/player/DocumentHeader';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import type { PageView } from '@/common/components/player/PageSlot';
import { Pager } from '@/common/components/player/Pager';
import { type Place, screenAfter } from '@/common/components/player/screens';
import { TemplatePage } from '@/common/components/player/TemplatePage';
import { usePager } from '@/common/components/player/usePager';
import { usePageStatus } from '@/common/components/player/usePageStatus';
import { useReadMarks } from '@/common/components/player/useReadMarks';
import { useTemplates } from '@/common/components/templates';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { useAppDispatch } from '@/src/state/storeHooks';
import type { Insight } from '../data/types';
import { insightViewerStyles } from './insightViewer.styles';

/** Callbacks that mark an article (insight) and its pages as read. Omitted for drafts. */
export type ReadMarks = {
  requestReadPage?: (docId: string, pageId: string, langId: number) => void;
  requestReadDocument?: (docId: string, langId: number) => void;
};
type Props = ReadMarks & { insight: Insight; isDraft: boolean; onClose: () => void };

const hasGrant = ({ grants }: Insight, name: string) =>
  grants?.some((grant) => grant.name === name && grant.value === true) ?? false;

/** The pages of an article (insight), with the header and footer that all documents share. */
export function InsightPages({ insight, isDraft, onClose, requestReadPage, requestReadDocument }: Props) {
  const dispatch = useAppDispatch();
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const { getTemplate } = useTemplates();
  const { insightId, langId, pages } = insight;
  const { statusOf, setFailed } = usePageStatus('insight', pages);
  const reach = useReadMarks({
    pages,
    langId,
    isRendered: (page) => statusOf(page) === 'ready',
    onRead: (pageId) => requestReadPage?.(insightId, pageId, langId),
  });
  const lastPage = useRef(0);

  function onPageSettled({ page, screen }: Place) {
    if (page !== lastPage.current) dispatch(mediaPlayer.actions.setPlayerId(null));
    lastPage.current = page;
    if (screen === 0) reach([page]);
  }
  const pager = usePager({
    pages: pages.map(({ pageId, data }, index) => ({
      key: `${pageId} ${index}`,
      screens: getTemplate('insight', data.template).screens?.(data.data),
    })),
    onRest: onPageSettled,
  });
  const { turn, turnTo, starts } = pager;
  const markRead = useEffectEvent(() => requestReadDocument?.(insightId, langId));
  useEffect(() => markRead(), []);

  const renderPage = ({ page, screen }: PageView) => {
    const shown = pages[page]!;
    const pageProps: PageTemplateProps = {
      data: shown.data.data,
      pageWidth: width,
      pageHeight: height,
      headerHeight: top + 64,
      footerHeight: bottom + 60,
      pageIndex: page,
      subPageIndex: screen,
      isNotVisible: false,
      byline: page === 0 ? { title: insight.title, author: insight.author, date: insight.updateDate } : undefined,
      onNext: (screens) => turnTo(screenAfter(starts, { page, screen }, screens)),
    };
    return (
      <TemplatePage
        category="insight"
        name={shown.data.template}
        props={pageProps}
        status={statusOf(shown)}
        onError={() => setFailed(shown)}
      />
    );
  };
  return (
    <View style={insightViewerStyles.style.viewer}>
      <Pager pager={pager} renderPage={renderPage} />
      <DocumentHeader pager={pager} hasProgress={pager.last > 0} onClose={onClose} />
      <DocumentFooter
        pager={pager}
        docId={insightId}
        onNext={() => turn()}
        share={{ id: insightId }}
        allowCreateNote={hasGrant(insight, 'createMemo')}
        attachment={insight.attachment}
        hideLike={isDraft}
        hideBookmark={isDraft}
        hideShare={isDraft}
      />
      <DownloadNotice top={top} />
    </View>
  );
}
