import { Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Notice } from '@/common/components/page/Notice';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import type { Degree } from './data/catalogue';
import { degreeHomeStyles } from './LessonCategoryHomeScreen.styles';
import { Shade } from './player/Shade';

/** The empty state of a course that has no lessons yet. */
export function NoProgram({ degree: { defaultPicCover, picCoverNegative, title } }: { degree: Degree }) {
  const t = useLocalize();
  const { navigate } = useRouter();
  if (!defaultPicCover) return <Notice icon="learn" text="lessons_not_available" />;
  const sheet = degreeHomeStyles.style;
  return (
    <ImageOpti.Background source={{ uri: defaultPicCover }} format="fullScreen">
      <ImageOpti
        source={{ uri: picCoverNegative }}
        format="fullScreen"
        resizeMode="contain"
        disableProgressive
        style={sheet.emptyPicture}
      />
      <View style={sheet.emptyFoot}>
        <Shade>
          <View style={sheet.emptyContent}>
            <Text style={sheet.emptyText}>{t('no_availiable_program').replace('${degrees.title}', title)}</Text>
            {NavigationService.hasRoute('home') && (
              <PrimaryButton label={t('ask_back_feed')} onPress={() => navigate('home')} />
            )}
          </View>
        </Shade>
      </View>
    </ImageOpti.Background>
  );
}
