import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import * as giphy from '@/features/media/data/giphy';
import { LOAD_GIFS } from '@/features/media/data/GiphySagas';
import type { GifItem, GifKind } from '@/features/media/data/giphy';
import { KeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { GestureBottomSheet } from '../dialogs/GestureBottomSheet';
import { Icon, type IconName } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { PagedList } from '../lists/PagedList';
import { SearchBar } from '../fields/SearchBar';
import { Touchable } from '../buttons/Touchable';
import { useDebouncedText } from '../hooks/useDebouncedText';
import type { GifPickerProps } from './GiphySlot';
import { gifPickerStyles } from './GifPicker.styles';
import { type GifRow, toGifRows } from './gifRows';

/** Debounce time between the last keystroke and the search. */
const SEARCH_DEBOUNCE_MS = 800;
const GRID_PADDING = 20;
/** How much to render, in list heights. With the default, the second page would load as soon as the sheet opens. */
const WINDOW_SIZE = 5;
const TABS: readonly { kind: GifKind; icon: IconName; label: string }[] = [
  { kind: 'gifs', icon: 'gif', label: 'chat_gifs_message' },
  { kind: 'stickers', icon: 'stickers', label: 'chat_stickers_message' },
];
const TYPES = { gifs: 'image', stickers: 'sticker' } as const;

/** A bottom sheet for picking a GIF or a sticker, from popular ones or from search results. */
export default function GifPicker({ onPick, onClose }: GifPickerProps) {
  const { height } = useWindowDimensions();
  const dispatch = useAppDispatch();
  const [text, setText] = useState('');
  const [kind, setKind] = useState<GifKind>('gifs');
  const isPicked = useRef(false);
  const debounced = useDebouncedText(text, SEARCH_DEBOUNCE_MS);
  // Do not debounce an empty text. Otherwise, switching from GIFs to stickers would search for the old text.
  const search = text === '' ? '' : debounced;
  useEffect(() => () => dispatch(giphy.actions.clearGifs()), [dispatch]);

  const sheet = gifPickerStyles.style;
  return (
    <GestureBottomSheet
      snapPoints={[100, (height * 3) / 4, height / 2, 0]}
      initialSnap={1}
      onCloseEnd={onClose}
      renderHeader={() => (
        <View style={sheet.header}>
          <View style={sheet.handle} />
          <SearchBar value={text} onChangeText={setText} />
        </View>
      )}
      renderContent={(close) => (
        <Results
          kind={kind}
          search={search}
          isTyping={text.trim() !== search}
          onSwitchTab={(next) => {
            setKind(next);
            setText('');
          }}
          onPick={({ url, style }) => {
            // A second tap can arrive while the sheet closes.
            if (isPicked.current) return;
            isPicked.current = true;
            onPick({ url, dimensions: style, type: TYPES[kind] });
            close();
          }}
        />
      )}
    />
  );
}

type ResultsProps = {
  kind: GifKind;
  search: string;
  isTyping: boolean;
  onSwitchTab: (kind: GifKind) => void;
  onPick: (gif: GifItem) => void;
};

function Results({ kind, search, isTyping, onSwitchTab, onPick }: ResultsProps) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const { items, isComplete } = useSelect(giphy.selectors.list, kind, search);
  const state = useSelect(app.selectors.listState, LOAD_GIFS, isComplete);
  const isNew = items.length === 0 && !isComplete;
  const load = () => dispatch(giphy.actions.requestGifs(kind, search));
  useEffect(() => {
    if (isNew) dispatch(giphy.actions.requestGifs(kind, search));
  }, [isNew, kind, search, dispatch]);
  // The effect above requests the first page. The state "loading" keeps `PagedList` from requesting it too.
  const isFirstPagePending = items.length === 0 && (isTyping || state === 'waiting');

  const sheet = gifPickerStyles.style;
  return (
    <View style={sheet.content}>
      <PagedList
        key={`${kind} ${search}`}
        ids={toGifRows(items, kind, width - 2 * GRID_PADDING)}
        state={isFirstPagePending ? 'loading' : state}
        renderItem={(row) => <Row row={row} onPick={onPick} />}
        onLoadMore={load}
        windowSize={WINDOW_SIZE}
        empty={{ icon: 'search', text: t('giphy_no_results', { type: t(`chat_${kind}_message`), search }) }}
        contentContainerStyle={{ paddingHorizontal: GRID_PADDING }}
      />
      <View style={[sheet.tabs, { paddingBottom: bottom }]}>
        {TABS.map((tab) => (
          <Touchable
            key={tab.kind}
            role="tab"
            aria-selected={tab.kind === kind}
            accessibilityLabel={t(tab.label)}
            onPress={() => tab.kind !== kind && onSwitchTab(tab.kind)}
            style={sheet.tab}
          >
            <Icon icon={tab.icon} size={26} style={tab.kind === kind ? sheet.chosen : sheet.other} />
          </Touchable>
        ))}
      </View>
      <KeyboardSpace inset={bottom} />
    </View>
  );
}

function Row({ row, onPick }: { row: GifRow; onPick: (gif: GifItem) => void }) {
  const t = useLocalize();
  return (
    <View style={gifPickerStyles.style.row}>
      {row.cells.map(({ gif, width }) => (
        <Touchable
          key={gif.id}
          accessibilityLabel={[t('choose_gif'), gif.title].filter(Boolean).join(': ')}
          onPress={() => onPick(gif)}
          style={[gifPickerStyles.style.cell, { width, height: row.height }]}
        >
          <ImageOpti
            source={{ uri: gif.url }}
            format="card"
            resizeMode={row.isWhole ? 'contain' : 'cover'}
            disableProgressive
            noCache
            style={[gifPickerStyles.style.picture, !row.isWhole && gifPickerStyles.style.ground]}
          />
        </Touchable>
      ))}
    </View>
  );
}
