import { StyleSheet, View } from 'react-native';
import { Notice } from '../page/Notice';
import { TemplateErrorContext, TemplateSlot } from '../templates';
import { usePageArrival, usePageLook } from './PageSlot';
import type { PageTemplateProps } from './pageTemplate';
import type { PageStatus } from './usePageStatus';

type Props = { category: string; name: string; props: PageTemplateProps; status: PageStatus; onError: () => void };

/** One page of a lesson or an insight: its template, or a notice when it cannot be rendered. */
export function TemplatePage({ category, name, props, status, onError }: Props) {
  usePageArrival(status === 'ready');
  return (
    <TemplateErrorContext value={onError}>
      {name !== '' && <TemplateSlot category={category} name={name} props={props} />}
      {status === 'failed' && <PageFailure />}
    </TemplateErrorContext>
  );
}

/** Replaces a page that failed. `usePageLook` enables swiping, in case the page had disabled it. */
function PageFailure() {
  usePageLook({ header: 0, footer: 0 });
  return (
    <View style={styles.failure}>
      <Notice icon="document" text="page_failed" />
    </View>
  );
}

const styles = StyleSheet.create({ failure: { flex: 1, backgroundColor: 'white' } });
