import { useEffect, useEffectEvent } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { PagedList } from '@/common/components/PagedList';
import * as app from '@/src/state/app';
import { actions, selectors } from '../data/pdfSection';
import { FileItem, PdfItem } from './FileItem';
import { libraryStyles } from './library.styles';
import { useFilteredFileIds } from './libraryHooks';

const PAGE = 20;
const REQUEST = 'load_library_PDFs';
/** Milliseconds without another letter. */
const TYPING = 250;

/** The files that a word leads to, whatever their folder: those that the device knows at once, then all that there are. */
export function FoundFiles({ search }: { search: string }) {
  const send = useSend();
  const pdfIds = useSelect(selectors.pdfIds);
  const knownIds = useFilteredFileIds(undefined, search);
  const request = useSelect(app.selectors.request, REQUEST);
  const isAnswered = useSelect(selectors.search) === search;
  const load = (skip: number) => send(actions.requestLoadPDFs({ requestName: REQUEST, skip, limit: PAGE, search }));
  const begin = useEffectEvent(() => load(0));
  useEffect(() => {
    const timer = setTimeout(() => begin(), TYPING);
    return () => clearTimeout(timer);
  }, [search]);

  const isShort = pdfIds.length % PAGE > 0;
  const end = isShort || pdfIds.length === 0 ? 'complete' : 'waiting';
  const state = request.fail ? 'failed' : request.done && isAnswered ? end : 'loading';
  return (
    <PagedList
      ids={isAnswered ? pdfIds : knownIds}
      state={state}
      renderItem={(docId) => (isAnswered ? <PdfItem docId={docId} /> : <FileItem fileId={docId} />)}
      onLoadMore={() => load(isAnswered ? pdfIds.length : 0)}
      empty={{ icon: 'search', text: 'pdf_not_found' }}
      contentContainerStyle={libraryStyles.style.more}
    />
  );
}
