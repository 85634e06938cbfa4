import { ObjectCoreFilter2, type ObjectCoreFilterProps } from '@/common/components/filters/ObjectCoreFilter2';
import { useSelect } from '@/common/components/connected';
import * as objectCore from './data/objectCore';

/** Searches and filters a list of events. The list's own order and days hold whatever is chosen. */
export function EventFilter(props: Omit<ObjectCoreFilterProps, 'notion' | 'lists' | 'filters'>) {
  const filter = useSelect(objectCore.selectors.filter, props.filterName);
  return <ObjectCoreFilter2 notion="Event" lists={objectCore} filters={filter?.initialParams} {...props} />;
}
