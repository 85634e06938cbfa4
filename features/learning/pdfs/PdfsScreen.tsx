import { useEffect, useEffectEvent } from 'react';
import { Page } from '@/common/components/Page';
import { PagedList } from '@/common/components/PagedList';
import { useMeMarket } from '@/features/people/data/useMeTags';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { PdfItem } from '../library/FileItem';
import { libraryStyles } from '../library/library.styles';
import { usePDFs } from './usePDFs';

const PAGE = 20;

/** The PDFs of the user's market. No route leads here yet. */
export default function PdfsScreen({ route }: ScreenProps<{ search?: string }>) {
  const search = route.params?.search ?? '';
  const { currentMarketId } = useMeMarket();
  const { pdfIds, loadPDFStatus, requestLoadPdfs } = usePDFs();
  const load = (skip: number) => requestLoadPdfs(currentMarketId ? [currentMarketId] : [], skip, PAGE, search);
  const begin = useEffectEvent(() => load(0));
  useEffect(() => begin(), [currentMarketId, search]);

  const isShort = pdfIds.length % PAGE > 0;
  const state = loadPDFStatus.fail ? 'failed' : !loadPDFStatus.done ? 'loading' : isShort || pdfIds.length === 0 ? 'complete' : 'waiting';
  return (
    <Page>
      <PagedList
        ids={pdfIds}
        state={state}
        renderItem={(docId) => <PdfItem docId={docId} />}
        onLoadMore={() => load(pdfIds.length)}
        empty={{ icon: 'pdf', text: 'pdf_not_found' }}
        contentContainerStyle={libraryStyles.style.more}
      />
    </Page>
  );
}
