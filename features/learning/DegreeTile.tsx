import { LinearGradient } from 'expo-linear-gradient';
import { Text } from 'react-native';
import { ImageOpti } from '@/common/components/ImageOpti';
import { Touchable } from '@/common/components/Touchable';
import type { Degree } from './data/catalogue';
import { lessonCategoriesStyles } from './LessonCategoriesScreen.styles';

/** A degree to open: its picture, and on it its title unless the picture says it. */
export function DegreeTile({ degree, height, onPress }: { degree: Degree; height: number; onPress: () => void }) {
  const sheet = lessonCategoriesStyles.style;
  const { title, picCover, display } = degree;
  return (
    <Touchable accessibilityLabel={title} onPress={onPress} style={[sheet.tile, { height }]}>
      {display === 'title' && (
        <ImageOpti.Background source={{ uri: picCover }} format="card">
          <LinearGradient colors={['rgba(0, 0, 0, 0.15)', 'rgba(0, 0, 0, 0.65)']} style={sheet.shade}>
            <Text numberOfLines={2} style={sheet.title}>
              {title}
            </Text>
          </LinearGradient>
        </ImageOpti.Background>
      )}
      {display === 'pic' && <ImageOpti.Background source={{ uri: picCover }} format="card" resizeMode="contain" />}
    </Touchable>
  );
}
