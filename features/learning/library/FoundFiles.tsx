import { useEffect, useEffectEvent } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { PagedList } from '@/common/components/PagedList';
import * as app from '@/src/state/app';
import { actions, selectors } from '../data/pdfSection';
import { FileRow } from './FileItem';
import { libraryStyles } from './library.styles';

const PAGE = 20;
const REQUEST = 'load_library_PDFs';
/** Milliseconds without another letter. */
const TYPING = 250;

const FoundFile = ({ docId }: { docId: string }) => <FileRow file={useSelect(selectors.pdfById, docId)} />;

/** The files that a word leads to, whatever their folder. */
export function FoundFiles({ search }: { search: string }) {
  const send = useSend();
  const pdfIds = useSelect(selectors.pdfIds);
  const request = useSelect(app.selectors.request, REQUEST);
  const load = (skip: number) => send(actions.requestLoadPDFs({ requestName: REQUEST, skip, limit: PAGE, search }));
  const begin = useEffectEvent(() => load(0));
  useEffect(() => {
    const timer = setTimeout(() => begin(), TYPING);
    return () => clearTimeout(timer);
  }, [search]);

  const isShort = pdfIds.length % PAGE > 0;
  const state = request.fail ? 'failed' : !request.done ? 'loading' : isShort || pdfIds.length === 0 ? 'complete' : 'waiting';
  return (
    <PagedList
      ids={pdfIds}
      state={state}
      renderItem={(docId) => <FoundFile docId={docId} />}
      onLoadMore={() => load(pdfIds.length)}
      empty={{ icon: 'search', text: 'pdf_not_found' }}
      contentContainerStyle={libraryStyles.style.more}
    />
  );
}
