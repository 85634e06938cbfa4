import { Header } from '@/common/components/headers/Header';
import { actions } from '@/src/state/navigation';
import { useAppDispatch } from '@/src/state/storeHooks';

/** A stand-alone header for a bookmark list. `BookmarkScreen` has the standard page header instead. */
export default function BookmarkHeader() {
  const dispatch = useAppDispatch();
  return <Header left={<Header.BackButton label="Bookmark" onPress={() => dispatch(actions.goBack())} />} />;
}
