/*
 * Lets the user choose directory filters in a modal without applying them at once. Menus and
 * filter pages come from templates named by the served description. They all work on one draft of
 * the search variables, which reaches the caller only on saving. Two pages lie side by side in a
 * strip twice the window's width, and sliding the strip shows one or the other.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { Animated, Modal, Text, useWindowDimensions, View } from 'react-native';
import { useAnimatedValue } from '@/common/components/useAnimatedValue';
import { useLocalize } from '@/common/components/connected';
import { AnimatedApplyButton } from '@/common/components/headers/AnimatedApplyButton';
import { Header } from '@/common/components/headers/Header';
import { SecondaryButton } from '@/common/components/SecondaryButton';
import { type Template, useTemplates } from '@/common/components/templates';
import type { MockItem } from '@/features/content/data/objectCore2';
import { useNativeDriver } from '@/platform/animation';
import { annuaireFiltersStyles } from './AnnuaireFilters.styles';
import type { UserSearchVariables } from './data/users';

type Props = {
  /** The served description: one filter each. */
  mock: readonly MockItem[];
  visible: boolean;
  /** The search variables in use. */
  params: UserSearchVariables;
  onPressClose: () => void;
  onFiltersSave: (params: UserSearchVariables) => void;
  onResetFilters: () => void;
};
type MenuProps = { mockItem: MockItem; params: UserSearchVariables; onPress: (mockItem: MockItem, menuItemData: unknown) => void };
type OpenFilter = { Page: Template; mockItem: MockItem; menuItemData: unknown };

/**
 * Compares by JSON text: a key whose value is undefined counts as absent, but the order of keys
 * matters.
 */
const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** The directory's filters: a page that sums them up and, beside it, the page of the one that is open. */
export function AnnuaireFilters({ mock, visible, params, onPressClose, onFiltersSave, onResetFilters }: Props) {
  const t = useLocalize();
  const { getTemplate } = useTemplates();
  useEffect(() => {
    // Preloads the filter pages before one is pressed, where the template offers it.
    for (const { template = '' } of mock) getTemplate('objectCoreFilter', template).preload?.();
  }, [mock, getTemplate]);
  const { width } = useWindowDimensions();
  const offset = useAnimatedValue(0);
  const [open, setOpen] = useState<OpenFilter>();
  /** What is being chosen; starts again from the variables in use whenever those change. */
  const [{ edited, from }, setEdited] = useState({ edited: params, from: params });
  // Setting state while rendering makes React render again before anything is shown, so no
  // outdated draft appears. The comparison is by identity: a caller that passes a new but equal
  // object discards the draft.
  if (from !== params) setEdited({ edited: params, from: params });
  const edit = (changed: UserSearchVariables) => setEdited({ edited: changed, from: params });

  // `whenDone` is skipped if the slide is interrupted. A filter opened while another is still
  // closing is therefore not unmounted by the earlier slide.
  const slide = (toValue: number, whenDone?: () => void) =>
    Animated.timing(offset, { toValue, duration: 300, useNativeDriver }).start(({ finished }) => finished && whenDone?.());
  // The page is set before the slide so that it has content as it comes in. With a window 400
  // wide, the strip moves from 0 to -400.
  function openFilter(mockItem: MockItem, menuItemData: unknown) {
    setOpen({ Page: find(mockItem), mockItem, menuItemData });
    slide(-width);
  }
  // The filter page stays mounted until the slide is over; otherwise it would go blank on its way
  // out.
  const closeFilter = () => slide(0, () => setOpen(undefined));
  /** For the next time. Not by sliding: that would end half-way, with the closing of what slides. */
  function showFirstPage() {
    offset.setValue(0);
    setOpen(undefined);
  }
  // Leaving without saving drops the draft, so the next opening starts from the variables in use.
  function close() {
    edit(params);
    showFirstPage();
    onPressClose();
  }
  function save() {
    onFiltersSave(edited);
    showFirstPage();
  }

  // Looks at both records, because a draft emptied by hand can still have saved variables behind
  // it, and the reverse.
  const hasChoice = [params, edited].some((record) => Object.keys(record).length > 0);
  // Tells the caller only if variables are in use. With `params` empty and one filter chosen,
  // clearing the draft is enough.
  function reset() {
    edit({});
    if (Object.keys(params).length > 0) onResetFilters();
  }

  const find = ({ template = '' }: MockItem) => getTemplate('objectCoreFilter', template);
  const sheet = annuaireFiltersStyles.style;
  return (
    <Modal visible={visible} animationType="slide" onRequestClose={open ? closeFilter : close}>
      <View style={sheet.page}>
        <Animated.View style={[sheet.pages, { width: 2 * width, transform: [{ translateX: offset }] }]}>
          <View style={{ width }} aria-hidden={open !== undefined}>
            <Header
              left={<Header.BackButton onPress={close} />}
              center={
                <Text accessibilityRole="header" style={sheet.title}>
                  {t('directory_filter')}
                </Text>
              }
              right={<SecondaryButton label={t('reset_all')} enabled={hasChoice} level="secondary" onPress={reset} />}
            />
            {mock.map((mockItem, index) => {
              // A template without a `Menu` gets no row here, so its page can't be opened.
              const Menu = find(mockItem).Menu as ComponentType<MenuProps> | undefined;
              return Menu && <Menu key={index} mockItem={mockItem} params={edited} onPress={openFilter} />;
            })}
          </View>
          <View style={{ width }}>
            {open && (
              <open.Page
                mockItem={open.mockItem}
                menuItemData={open.menuItemData}
                params={edited}
                notion="User"
                onParamsChange={edit}
                onPressBack={closeFilter}
              />
            )}
          </View>
        </Animated.View>
        <AnimatedApplyButton isOpening={!isSame(edited, params)} label={t('filter_see_results')} onPress={save} />
      </View>
    </Modal>
  );
}
