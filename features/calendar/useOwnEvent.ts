import * as me from '@/features/people/data/me';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions } from './data/objectCore';

/** The edit and delete actions for an event's owner. `owner` is the owner's user id. */
export function useOwnEvent(ocId: string, owner: string | null | undefined, filterName?: string) {
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const isMine = useSelect(me.selectors.userId) === owner;
  return {
    isMine,
    edit: () => navigate('editEvent', { ocId, filterName }),
    remove() {
      dispatch(actions.requestUpdateObjectCore('Event', ocId, { status: { data: 'INACTIVE' } }));
      dispatch(actions.removeById(ocId));
    },
  };
}
