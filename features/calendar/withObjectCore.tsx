import type { ComponentType, FunctionComponent } from 'react';
import { connect } from 'react-redux';
import type { CalendarEvent } from './data/calendarEvent';
import { actions, selectors } from './data/objectCore';
import type { FieldUpdates } from './data/objectCoreActions';

const mapActions = {
  requestLoadSingleObjectCore: actions.requestLoadSingleObjectCore,
  requestShareObjectCore: actions.requestShareObjectCore,
  requestShareMultiObjectCore: actions.requestShareMultiObjectCore,
  requestUpdateObjectCore: ({ notion, ocId }: CalendarEvent, values: FieldUpdates) =>
    actions.requestUpdateObjectCore(notion, ocId, values),
};

/** Injects a stored object. `withObjectCore('eventId', 'event')` adds the prop `event`, given the prop `eventId`. */
export function withObjectCore<ObjectProp extends string = 'objectCore'>(
  idProp = 'ocId',
  objectProp = 'objectCore' as ObjectProp,
) {
  const read = (state: Parameters<typeof selectors.object>[0], props: Record<string, string>) => ({
    [objectProp]: selectors.object(state, props[idProp]!),
  });
  return <Props extends object>(Component: ComponentType<Props>) =>
    connect(read, mapActions)(Component as never) as unknown as FunctionComponent<
      Omit<Props, ObjectProp | keyof typeof mapActions>
    >;
}
