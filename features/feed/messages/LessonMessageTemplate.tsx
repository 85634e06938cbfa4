/*
 * Shows the document behind `refId` as a chat bubble in which title, summary and button lie on the
 * cover picture. A gradient between picture and texts darkens the lower part, and the like button
 * floats above both. Pressing the bubble or its button opens the lesson, provided that the app has
 * the `lessonContent` route.
 */
import { Text, View } from 'react-native';
import { ToggleButtonConnect } from '@/common/components/documents/ToggleButtonConnect';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { documentMessageStyles } from './documentMessage.styles';
import { useReferredDocument } from '@/common/components/documents/useReferredDocument';
import { useLocalize } from '@/src/state/storeHooks';

type Props = { refId: string; isOwner?: boolean };

/**
 * Each colour belongs to the stop at the same place in `STOPS`, so both lists need the same
 * length. The upper 30% of the picture stays clear.
 */
const SHADE = ['transparent', 'rgba(42, 42, 42, 0.75)'] as const;
/** The gradient's stops: where the image starts to darken, and where it is darkest. */
const STOPS = [0.3, 1] as const;

/** A chat message with a shared lesson. */
export default function LessonMessageTemplate({ refId, isOwner = false }: Props) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  // Decides both whether the bubble reacts to presses and whether the button exists, so neither
  // can lead to a missing screen.
  const canOpen = NavigationService.hasRoute('lessonContent');
  const document = useReferredDocument(refId);
  // Return only after all hooks have run: the document may arrive on a later render, and the
  // number of hooks must not change then.
  if (!document) return null;
  const { picCover, title, summary } = document;
  const open = () => deepNavigate('lessonContent', { lessonId: refId });
  const sheet = documentMessageStyles.style;
  return (
    <Touchable
      {...NOT_ACCESSIBLE}
      activeOpacity={0.9}
      disabled={!canOpen}
      onPress={open}
      style={[sheet.bubble, isOwner && sheet.own, sheet.lesson]}
    >
      <ImageOpti.Background source={{ uri: picCover }} format="thumb">
        <LinearGradient colors={SHADE} locations={STOPS} style={sheet.lessonFoot}>
          {title ? <Text style={sheet.lessonTitle}>{title}</Text> : null}
          {summary ? <Text style={sheet.lessonSummary}>{summary}</Text> : null}
          {canOpen && <SecondaryButton label={t('start')} onPress={open} />}
        </LinearGradient>
        <View style={sheet.like}>
          <ToggleButtonConnect.Like docId={refId} whiteMod withShadow />
        </View>
      </ImageOpti.Background>
    </Touchable>
  );
}
