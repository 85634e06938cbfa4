import { StyleSheet, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { ShortText } from '@/common/components/text/ShortText';
import { Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import type { Degree } from './data/catalogue';
import { selectors } from './data/degreesRef';
import { lessonCategoriesStyles } from './LessonCategoriesScreen.styles';

/** A course in the list of courses: its image, with the title on top if `display` is "title". */
export function DegreeTile({ degree, height, onPress }: { degree: Degree; height: number; onPress: () => void }) {
  const t = useLocalize();
  const sheet = lessonCategoriesStyles.style;
  const { degreeId, title, picCover, display } = degree;
  const { done, all } = useSelect(selectors.degreeProgress)[degreeId] ?? { done: 0, all: 0 };
  return (
    <Touchable
      accessibilityLabel={done > 0 ? `${title}, ${t('learning_lessons_done', { done, all })}` : title}
      onPress={onPress}
      // `minHeight` lets the tile grow with large font sizes.
      style={[sheet.tile, display === 'title' ? { minHeight: height } : { height }]}
    >
      {display === 'title' && (
        <>
          <ImageOpti.Background source={{ uri: picCover }} format="card" style={StyleSheet.absoluteFill}>
            <LinearGradient colors={['rgba(0, 0, 0, 0.15)', 'rgba(0, 0, 0, 0.65)']} style={sheet.shade} />
          </ImageOpti.Background>
          <ShortText lines={2} style={sheet.title}>
            {title}
          </ShortText>
        </>
      )}
      {display === 'pic' && <ImageOpti.Background source={{ uri: picCover }} format="card" resizeMode="contain" />}
      {done > 0 && (
        <View style={sheet.track}>
          <View style={[sheet.fill, { width: `${(done / all) * 100}%` }]} />
        </View>
      )}
    </Touchable>
  );
}
