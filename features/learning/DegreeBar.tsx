import { useState } from 'react';
import { Text, View } from 'react-native';
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FilterDropdown } from '@/common/components/fields/FilterDropdown';
import { Icon } from '@/common/components/icons/Icon';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { degreeHomeStyles } from './LessonCategoryHomeScreen.styles';
import type { LessonFilters } from './useLessonFilters';

/** The scroll offset, in points, at which the bar's background starts to fade in: just before text reaches the bar. */
const BACKGROUND_FADE_START = 140;

type Props = {
  filters?: LessonFilters;
  /** The screen's scroll offset, which fades in the bar's black background. */
  offset?: SharedValue<number>;
  /** True if the bar is on a white background instead of an image. */
  isPlain?: boolean;
};

const SHADE = ['rgba(42, 42, 42, 0.7)', 'transparent'] as const;
const CLEAR = ['transparent', 'transparent'] as const;

/** The bar at the top of a course's screen, with the back button and the lesson filters. */
export function DegreeBar({ filters, offset, isPlain = false }: Props) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  const { goBack } = useRouter();
  const ground = useAnimatedStyle(() => ({
    opacity: interpolate(offset?.get() ?? 0, [BACKGROUND_FADE_START, BACKGROUND_FADE_START + 60], [0, 1], 'clamp'),
  }));
  const sheet = degreeHomeStyles.style;
  return (
    <LinearGradient colors={isPlain ? CLEAR : SHADE} pointerEvents="box-none" style={sheet.bar}>
      {!isPlain && <Animated.View style={[sheet.ground, ground]} />}
      <View style={[sheet.barRow, { paddingTop: top + 8 }]} pointerEvents="box-none">
        <Touchable accessibilityLabel={t('go_back')} onPress={goBack} hitSlop={10} style={sheet.back}>
          <Icon icon="left-open" size={18} style={isPlain ? sheet.plainGlyph : sheet.backGlyph} />
        </Touchable>
        {filters && (
          <>
            <Filter
              label={t('learning_program')}
              values={filters.open.length > 0 ? [{ title: t('lesson_all_programs') }, ...filters.open] : []}
              selectedIndex={filters.programIndex}
              onChoose={filters.chooseProgram}
            />
            <Filter
              label={t('learning_subject')}
              values={filters.tags.length > 0 ? [{ title: t('lesson_all_lesson_tags') }, ...filters.tags] : []}
              selectedIndex={filters.tagIndex}
              onChoose={filters.chooseTag}
            />
          </>
        )}
      </View>
    </LinearGradient>
  );
}

type FilterProps = {
  label: string;
  values: readonly { title: string }[];
  selectedIndex: number;
  onChoose: (index: number) => void;
};

function Filter({ label, values, selectedIndex, onChoose }: FilterProps) {
  const [isOpen, setOpen] = useState(false);
  const sheet = degreeHomeStyles.style;
  if (values.length < 2) return null;
  const { title } = values[selectedIndex]!;
  return (
    <>
      <Touchable accessibilityLabel={`${label}: ${title}`} onPress={() => setOpen(true)} style={sheet.filter}>
        <Text numberOfLines={1} maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE} style={sheet.filterText}>
          {title}
        </Text>
        <Icon icon="triangle-down" size={10} style={sheet.filterGlyph} />
      </Touchable>
      <FilterDropdown
        values={values}
        selectedIndex={selectedIndex}
        visible={isOpen}
        containerStyle={sheet.dropdown}
        onClose={() => setOpen(false)}
        onPress={(index) => {
          setOpen(false);
          onChoose(index);
        }}
      />
    </>
  );
}
