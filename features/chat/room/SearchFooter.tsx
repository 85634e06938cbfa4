import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, createSearchMessagesIdsSelector, selectors } from '../data/conversations';
import { SEARCH_PAGE_SIZE, SEARCH_REQUEST } from '../data/messageSearch';
import { footerInset, footerStyles } from './footer.styles';

type Props = {
  conversationId: string;
  search: string;
  /** The id of the currently focused search result. */
  messageId: string | undefined;
  onPress: (messageId: string) => void;
};

/** Debounce before searching on the back end. */
const DEBOUNCE_MS = 300;
const NOTHING: readonly string[] = [];

/** The footer for stepping through a room's search results, newest first. */
export function SearchFooter({ conversationId, search, messageId, onPress }: Props) {
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const hits = useHits(conversationId, search);
  const rank = messageId ? hits.indexOf(messageId) + 1 : 0;
  const isComplete = useSearch(conversationId, search, rank > 0 && rank >= hits.length - 1);
  const isConnected = useSelect(network.selectors.isConnected);
  const isWithoutHits = search.trim().length > 2 && hits.length === 0;
  const nothing = isWithoutHits && ((isComplete && 'nothing_found') || (!isConnected && 'list_offline'));
  const [older, newer] = [hits[rank], hits[rank - 2]];
  const sheet = footerStyles.style;
  const step = (icon: 'up-open' | 'down-open', label: string, target: string | undefined) => (
    <Touchable accessibilityLabel={t(label)} disabled={!target} onPress={() => target && onPress(target)}>
      <Icon icon={icon} size={28} style={target ? sheet.glyph : sheet.disabled} />
    </Touchable>
  );
  return (
    <View style={[sheet.footer, footerInset(bottom)]}>
      {step('up-open', 'search_older', older)}
      {step('down-open', 'search_newer', newer)}
      <Text accessibilityLiveRegion="polite" style={sheet.count}>
        {nothing ? t(nothing) : `${rank} / ${hits.length}${isComplete ? '' : '+'}`}
      </Text>
    </View>
  );
}

/** Remembers all search results found so far. A jump to one result can remove the other results from the store. */
function useHits(conversationId: string, search: string): readonly string[] {
  const [selectHits] = useState(createSearchMessagesIdsSelector);
  const stored = useSelect(selectHits, search, conversationId) ?? NOTHING;
  const staleHits = useSelect(selectors.staleHits);
  const deletedIds = useSelect(selectors.deletedMessageIds);
  const [found, setFound] = useState({ search, stored, ids: stored });
  if (found.search !== search) setFound({ search, stored, ids: stored });
  else if (found.stored !== stored) {
    const ids = [...new Set([...found.ids, ...stored])].sort((one, other) => Number(other) - Number(one));
    setFound({ search, stored, ids });
  }
  return found.ids.filter((id) => !staleHits[id] && !deletedIds.includes(id));
}

/** Searches the conversation, loading more results as the user nears the last one. True if no more will load. */
function useSearch(conversationId: string, search: string, isAtEnd: boolean): boolean {
  const dispatch = useAppDispatch();
  const progress = useSelect(selectors.isLoadingSearch);
  const [asked, setAsked] = useState({ text: '', pages: 0 });
  const text = search.trim();
  const isWanted = text.length > 2;
  const isNew = asked.text !== text;
  const isNextWanted = !isNew && isAtEnd && progress === false;
  useEffect(() => {
    if (!isWanted || !(isNew || isNextWanted)) return undefined;
    const timer = setTimeout(
      () => {
        setAsked(({ pages }) => ({ text, pages: isNew ? 1 : pages + 1 }));
        dispatch(actions.requestSearchMessages(text, isNew ? 0 : SEARCH_PAGE_SIZE * asked.pages, conversationId));
      },
      isNew ? DEBOUNCE_MS : 0,
    );
    return () => clearTimeout(timer);
  }, [isWanted, isNew, isNextWanted, text, asked.pages, conversationId, dispatch]);
  const { fail } = useSelect(app.selectors.request, SEARCH_REQUEST);
  const hasFailed = isWanted && !isNew && fail;
  useAutoRetry(hasFailed, () =>
    dispatch(actions.requestSearchMessages(text, SEARCH_PAGE_SIZE * (asked.pages - 1), conversationId)),
  );
  return !isWanted || (!isNew && !hasFailed && progress === -1);
}
