import { ObjectCoreFilter2, type ObjectCoreFilterProps } from '@/common/components/filters/ObjectCoreFilter2';
import { useSelect } from '@/src/state/storeHooks';
import * as objectCore from './data/objectCore';

/** The search and filter bar of an event list. The user's choices are merged over the list's initial query params. */
export default function ObjectCoreFilter(props: Omit<ObjectCoreFilterProps, 'lists' | 'filters' | 'navigation'>) {
  const initialParams = useSelect(objectCore.selectors.initialParams, props.filterName);
  return <ObjectCoreFilter2 {...props} lists={objectCore} filters={initialParams} />;
}
