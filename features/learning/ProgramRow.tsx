import { FlatList, Text, View } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import type { Program } from './data/catalogue';
import { degreeHomeStyles } from './LessonCategoryHomeScreen.styles';
import { LessonProgressCard } from './LessonProgressCard';

type Props = { program: Program; openLesson: (lessonId: string) => void };

/** A program (a group of lessons) as a horizontal list. */
export const ProgramRow = ({ program, openLesson }: Props) => (
  <View>
    <Text accessibilityRole="header" aria-level={2} style={degreeHomeStyles.style.rowTitle}>
      {program.title}
    </Text>
    <FlatList
      horizontal
      role="list"
      showsHorizontalScrollIndicator={false}
      data={program.lessons}
      keyExtractor={({ lessonId }) => lessonId}
      initialNumToRender={4}
      renderItem={({ item, index }) => (
        <LessonProgressCard
          lessonId={item.lessonId}
          title={item.title}
          background={item.picThumb || AppConstants.DEFAULT_IMAGE}
          index={index}
          hasBadges={item.badges.length > 0}
          loadLesson={openLesson}
        />
      )}
    />
  </View>
);
