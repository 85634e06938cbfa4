import { type ComponentType, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, ScrollView, Text, useWindowDimensions, View, type ViewInstance } from 'react-native';
import { useAnimatedValue } from '../hooks/useAnimatedValue';
import { AnimatedApplyButton } from '../headers/AnimatedApplyButton';
import { Header } from '../headers/Header';
import { SecondaryButton } from '../buttons/SecondaryButton';
import { type Template, useTemplates } from '../templates';
import { HEADER_MAX_FONT_SCALE } from '../theme/texts';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import type { FilterParams, MockItem, Notion } from '@/features/content/data/objectCore2';
import { useNativeDriver } from '@/platform/views/animation';
import { focusPanel } from '@/platform/keyboard/dialogFocus';
import { setInert } from '@/platform/keyboard/inert';
import { Modal } from '@/platform/views/Modal';
import { compareObjects } from '@/src/core/objects';
import { useLocalize } from '@/src/state/storeHooks';
import { filterPagesStyles } from './FilterPages.styles';

type Props = {
  /** The template category that contains the filter components. See `src/app/templates/`. */
  category: 'objectCoreFilter' | 'documentsFilter' | 'draftFilter';
  /** Translation key of the filter modal's title. */
  title: string;
  notion: Notion;
  /** The list's filters, as described by the server. Despite the name, this is not test data. */
  mock: readonly MockItem[];
  visible: boolean;
  /** The values by which the list is filtered now. */
  params: FilterParams;
  /** The values that "reset all" restores. */
  initialParams?: FilterParams;
  onPressClose: () => void;
  onFiltersSave: (params: FilterParams) => void;
  /** Called by "reset all" to update the list at once. Without this prop, the list waits for the apply button. */
  onResetFilters?: () => void;
};
type MenuProps = {
  mockItem: MockItem;
  params: FilterParams;
  onPress: (mockItem: MockItem, menuItemData: unknown) => void;
};
type OpenFilter = { Page: Template; mockItem: MockItem; menuItemData: unknown };

const NOTHING: FilterParams = {};

const withoutEmptySearch = ({ search, ...params }: FilterParams) => (search ? { ...params, search } : params);
/** Compares filter params, treating an empty search as no search. */
export const isSameFilter = (one: FilterParams = NOTHING, other: FilterParams = NOTHING) =>
  compareObjects(withoutEmptySearch(one), withoutEmptySearch(other));

/** The filter modal of a list: an overview of all filters, and one screen for each filter. */
export function FilterPages({
  category,
  title,
  notion,
  mock,
  visible,
  params,
  initialParams = NOTHING,
  ...props
}: Props) {
  const { onPressClose, onFiltersSave, onResetFilters } = props;
  const t = useLocalize();
  const { getTemplate } = useTemplates();
  useEffect(() => {
    for (const mockItem of mock) getTemplate(category, mockItem.template ?? '').preload?.();
  }, [category, mock, getTemplate]);
  useEffect(() => {
    if (!visible) return;
    for (const { template = '' } of mock) {
      const { Menu, noMenu } = getTemplate(category, template);
      if (!Menu && !noMenu) console.warn(`Menu not found for Template: ${category} -- ${template}`);
    }
  }, [category, mock, getTemplate, visible]);
  const { width } = useWindowDimensions();
  const offset = useAnimatedValue(0);
  const [open, setOpen] = useState<OpenFilter>();
  const isOpen = open !== undefined;
  const { first, second } = usePageFocus(isOpen);
  /** The values that the user has chosen but not applied yet. They are discarded when `params` changes. */
  const [{ edited, from }, setEdited] = useState({ edited: params, from: params });
  if (from !== params) setEdited({ edited: params, from: params });
  const edit = (changed: FilterParams) => setEdited({ edited: changed, from: params });

  const slide = (toValue: number, whenDone?: () => void) =>
    Animated.timing(offset, { toValue, duration: 300, useNativeDriver }).start(
      ({ finished }) => finished && whenDone?.(),
    );
  function openFilter(mockItem: MockItem, menuItemData: unknown) {
    setOpen({ Page: find(mockItem), mockItem, menuItemData });
    slide(-width);
  }
  const closeFilter = () => slide(0, () => setOpen(undefined));
  /** Returns to the overview of all filters without an animation, because the modal closes at the same time. */
  function showFirstPage() {
    offset.setValue(0);
    setOpen(undefined);
  }
  function close() {
    edit(params);
    showFirstPage();
    onPressClose();
  }
  useCloseOnBlur(() => visible && close());
  function save() {
    onFiltersSave(edited);
    showFirstPage();
  }

  const hasChoice =
    !isSameFilter(edited, initialParams) || (onResetFilters !== undefined && !isSameFilter(params, initialParams));
  function reset() {
    edit(initialParams);
    if (!compareObjects(params, initialParams)) onResetFilters?.();
  }

  const find = ({ template = '' }: MockItem) => getTemplate(category, template);
  const sheet = filterPagesStyles.style;
  return (
    <Modal visible={visible} animationType="slide" onRequestClose={open ? closeFilter : close}>
      <View style={sheet.page}>
        <Animated.View style={[sheet.pages, { width: 2 * width, transform: [{ translateX: offset }] }]}>
          <View ref={first} style={{ width }} aria-hidden={isOpen}>
            <Header
              left={<Header.BackButton onPress={close} />}
              center={
                <Text accessibilityRole="header" maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE} style={sheet.title}>
                  {t(title)}
                </Text>
              }
              right={<SecondaryButton label={t('reset_all')} enabled={hasChoice} level="secondary" onPress={reset} />}
            />
            <ScrollView contentContainerStyle={sheet.rows}>
              {mock.map((mockItem, index) => {
                const { Menu, noMenu } = (getTemplate(category, mockItem.template ?? '', false) ?? {}) as {
                  Menu?: ComponentType<MenuProps>;
                  noMenu?: boolean;
                };
                if (Menu) return <Menu key={index} mockItem={mockItem} params={edited} onPress={openFilter} />;
                const Inline = noMenu ? find(mockItem) : undefined;
                return (
                  Inline && (
                    <Inline key={index} mockItem={mockItem} params={edited} notion={notion} onParamsChange={edit} />
                  )
                );
              })}
            </ScrollView>
          </View>
          <View ref={second} style={{ width }}>
            {open && (
              <open.Page
                mockItem={open.mockItem}
                menuItemData={open.menuItemData}
                params={edited}
                notion={notion}
                onParamsChange={edit}
                onPressBack={closeFilter}
              />
            )}
          </View>
        </Animated.View>
        <AnimatedApplyButton isOpening={!isSameFilter(edited, params)} label={t('filter_see_results')} onPress={save} />
      </View>
    </Modal>
  );
}

/** Moves the keyboard focus to a filter's screen when that screen opens, and back when it closes. */
function usePageFocus(isOpen: boolean) {
  const first = useRef<ViewInstance>(null);
  const second = useRef<ViewInstance>(null);
  useLayoutEffect(() => setInert(first.current, isOpen), [isOpen]);
  useEffect(() => (isOpen ? focusPanel(second.current) : undefined), [isOpen]);
  return { first, second };
}
