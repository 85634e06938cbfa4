import { useEffect, useEffectEvent } from 'react';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { FileCard } from '../library/FileCard';
import { useOpenFile } from '../library/libraryHooks';
import { usePDF } from './usePDFs';

/** A short delay, so that the user sees which PDF is about to open. */
const OPEN_DELAY_MS = 250;

/** Shows one PDF and opens it automatically. No route yet. */
export default function PdfScreen({ route }: ScreenProps<{ docId?: string }>) {
  const { pdf, loadPDFStatus } = usePDF(route.params?.docId ?? '');
  const openFile = useOpenFile();
  const open = useEffectEvent(() => pdf && void openFile(pdf));
  const url = pdf?.url;
  useEffect(() => {
    if (!url) return undefined;
    const timer = setTimeout(() => open(), OPEN_DELAY_MS);
    return () => clearTimeout(timer);
  }, [url]);
  return (
    <Page state={pdf || loadPDFStatus.done ? 'complete' : 'loading'}>
      {pdf ? <FileCard file={pdf} /> : <Notice icon="pdf" text="pdf_not_found" />}
    </Page>
  );
}
