import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { readCard } from '@/common/components/documents/readCard';
import { Icon } from '@/common/components/icons/Icon';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { Notice } from '@/common/components/page/Notice';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { DelayedSpinner } from '@/common/components/page/DelayedSpinner';
import * as preview from '@/features/content/data/preview';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { CardComponent } from '@/common/components/documents/CardComponent';
import { documentsStyles } from './documents.styles';
import { usePreviewDocument } from '@/common/components/documents/usePreviewDocument';
import { useLocalize, useSelect } from '@/src/state/storeHooks';

/** How long to wait for the card before showing an error. */
const LOAD_TIMEOUT_MS = 10_000;

/** A single card, opened from a link or a push notification. */
export default function CardScreen({ route }: ScreenProps<{ docId?: string }>) {
  const docId = String(route.params?.docId ?? '');
  const t = useLocalize();
  const { goBack } = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const { document, getDocument } = usePreviewDocument(docId);
  const isGone = useSelect(preview.selectors.isWithheld, docId);
  const isMissing = document === undefined;
  const isUnreadable = document !== undefined && document.type === 'card' && !readCard(document);

  const load = useEffectEvent(getDocument);
  const leave = useEffectEvent(goBack);
  const [hasFailed, setFailed] = useState(false);
  const tryAgain = () => setFailed(false);
  useAutoRetry(hasFailed, tryAgain);
  useEffect(() => {
    if (!isMissing || hasFailed) return undefined;
    load();
    const timer = setTimeout(() => setFailed(true), LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [docId, isMissing, hasFailed]);
  useEffect(() => {
    if (isUnreadable) leave();
  }, [isUnreadable]);

  const sheet = documentsStyles.style;
  return (
    <View style={[sheet.cardScreen, { paddingTop: top + 44, paddingBottom: bottom }]}>
      {isMissing && !isGone && (hasFailed ? <LoadFailure onRetry={tryAgain} /> : <DelayedSpinner />)}
      {isGone && <Notice icon="document" text="document_gone" action={{ label: 'go_back', onPress: goBack }} />}
      {document && (
        <ScrollView contentContainerStyle={sheet.centred}>
          <CardComponent docId={docId} onClose={goBack} />
        </ScrollView>
      )}
      <Touchable accessibilityLabel={t('go_back')} onPress={goBack} hitSlop={10} style={[sheet.back, { top: top + 6 }]}>
        <Icon icon="left-open" size={20} />
      </Touchable>
    </View>
  );
}
