import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { PageScroll } from '@/common/components/player/PageScroll';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { Touchable } from '@/common/components/buttons/Touchable';
import { VectorAnimation } from '@/platform/views/VectorAnimation';
import { Modal } from '@/platform/views/Modal';
import { useLocalize } from '@/src/state/storeHooks';
import type { LessonOutcome } from '../data/lessonOutcome';
import { outcomeDialogStyles } from './OutcomeDialog.styles';
import success from './success.json';
import tryAgain from './tryAgain.json';

type Props = {
  outcome: LessonOutcome;
  hasBadges: boolean;
  onClose: () => void;
  /** Restarts the lesson. */
  onRetry: () => void;
};

/** The dialog at the end of a lesson: congratulates the user, or suggests trying again. */
export default function OutcomeDialog({ outcome, hasBadges, onClose, onRetry }: Props) {
  const t = useLocalize();
  const passed = hasBadges ? 'lesson_point_passed' : 'lesson_point_completed';
  const sheet = outcomeDialogStyles.style;
  return (
    <Modal
      transparent
      visible
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <View style={sheet.layer}>
        <View role="dialog" aria-modal style={sheet.panel}>
          <PageScroll isCompact style={sheet.content}>
            <VectorAnimation source={outcome.kind === 'tryAgain' ? tryAgain : success} style={sheet.animation} />
            <Text accessibilityRole="header" aria-level={2} style={sheet.title}>
              {t(outcome.kind === 'tryAgain' ? 'lesson_try_again' : passed)}
            </Text>
            {outcome.kind === 'won' && (
              <>
                <Text style={sheet.text}>
                  {t('lesson_point_you_gained')}
                  <Text
                    style={sheet.strong}
                  >{` ${outcome.points} ${t(outcome.points === 1 ? 'lesson_point' : 'lesson_points')} `}</Text>
                  {t('lesson_points_additional')}
                </Text>
                <Text style={sheet.text}>{t('lesson_point_well_done')}</Text>
              </>
            )}
            {outcome.kind === 'tryAgain' && (
              <Text style={sheet.text}>
                {t('lesson_point_you_have')}
                <Text
                  style={sheet.strong}
                >{` ${outcome.right}/${outcome.questions} ${t('lesson_correct_answers')}`}</Text>
              </Text>
            )}
            <View style={sheet.buttons}>
              {outcome.kind === 'tryAgain' && <PrimaryButton label={t('list_retry')} onPress={onRetry} />}
              <PrimaryButton
                level={outcome.kind === 'tryAgain' ? 'secondary' : 'primary'}
                label={t('lesson_go_on')}
                onPress={onClose}
              />
            </View>
          </PageScroll>
          <Touchable accessibilityLabel={t('close')} onPress={onClose} style={sheet.close}>
            <Icon icon="close" size={14} style={sheet.closeGlyph} />
          </Touchable>
        </View>
      </View>
    </Modal>
  );
}
