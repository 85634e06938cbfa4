import { type ObjectCoreFilterProps, ObjectCoreFilter2 } from '@/common/components/filters/ObjectCoreFilter2';
import * as objectCore from './data/objectCore';

/** Searches and filters a list of events. */
export const EventFilter = (props: Omit<ObjectCoreFilterProps, 'notion' | 'lists'>) => <ObjectCoreFilter2 notion="Event" lists={objectCore} {...props} />;
