import { useEffect, useEffectEvent } from 'react';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { useMeMarket } from '@/features/people/data/useMeTags';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { selectors } from '../data/pdfSection';
import { libraryStyles } from '../library/library.styles';
import { PdfItem } from './PdfItem';
import { usePDFs } from './usePDFs';

const PAGE_SIZE = 20;

/** The PDFs of the user's market (country). No route yet. */
export default function PdfsScreen({ route }: ScreenProps<{ search?: string }>) {
  const t = useLocalize();
  const search = route.params?.search ?? '';
  const { currentMarketId } = useMeMarket();
  const { pdfIds, loadPDFStatus, requestLoadPdfs } = usePDFs();
  const { nextSkip, isComplete } = useSelect(selectors.paging);
  const load = (skip: number) => requestLoadPdfs(currentMarketId ? [currentMarketId] : [], skip, PAGE_SIZE, search);
  const begin = useEffectEvent(() => load(0));
  useEffect(() => begin(), [currentMarketId, search]);

  const state = loadPDFStatus.fail ? 'failed' : !loadPDFStatus.done ? 'loading' : isComplete ? 'complete' : 'waiting';
  return (
    <Page>
      <PagedList
        ids={pdfIds}
        state={state}
        renderItem={(docId) => <PdfItem docId={docId} />}
        onLoadMore={() => load(nextSkip)}
        empty={{ icon: 'pdf', text: `${t('pdf_not_found')}: "${search}"` }}
        contentContainerStyle={libraryStyles.style.more}
      />
    </Page>
  );
}
