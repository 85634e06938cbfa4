import { Text, View } from 'react-native';
import { FadeOut } from 'react-native-reanimated';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { PageScroll } from '@/common/components/player/PageScroll';
import { useLocalize } from '@/src/state/storeHooks';
import { FadeInUpView } from '../../FadeInUpView';
import { quizStyles } from './quiz.styles';
import { useFocusOnEnter } from './useFocusOnEnter';

/** The exit animation of a question, before the feedback replaces it. */
export const fadeOut = FadeOut.duration(200);

type Props = { message?: string; text?: string; isWhite?: boolean; onNext: () => void };

export function Feedback({ message, text, isWhite = false, onNext }: Props) {
  const t = useLocalize();
  const sheet = quizStyles.style;
  return (
    <FadeInUpView ref={useFocusOnEnter()} delay={200} style={sheet.room}>
      <PageScroll style={sheet.feedback}>
        <View accessibilityRole="alert" accessibilityLiveRegion="polite" style={sheet.feedbackTexts}>
          <Text style={[sheet.message, isWhite && sheet.onPicture]}>{message}</Text>
          {text ? <Text style={[sheet.endText, isWhite && sheet.onPicture]}>{text}</Text> : null}
        </View>
        <PrimaryButton label={t('got_it')} onPress={onNext} />
      </PageScroll>
    </FadeInUpView>
  );
}
