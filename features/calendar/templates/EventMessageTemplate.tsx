import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import * as app from '@/src/state/app';
import { EventCard } from '../cards/EventCard';
import { actions, selectors } from '../data/objectCore';
import { loadRequest } from '../data/ObjectCoreSagas';
import { eventMessageStyles } from './EventMessageTemplate.styles';

type Props = { refId: string; isOwner?: boolean };

/** An event that somebody invites to. */
export default function EventMessageTemplate({ refId, isOwner = false }: Props) {
  const t = useLocalize();
  const send = useSend();
  const isHeld = useSelect(selectors.object, refId) !== null;
  const isGone = useSelect(app.selectors.listState, loadRequest(refId), true) === 'complete' && !isHeld;
  useEffect(() => {
    if (!isHeld) send(actions.requestLoadSingleObjectCore('Event', refId));
  }, [isHeld, refId, send]);
  const sheet = eventMessageStyles.style;
  return (
    <View style={[sheet.bubble, isOwner && sheet.own]}>
      {isGone ? <Text style={sheet.gone}>{t('event_gone')}</Text> : <EventCard eventId={refId} hasMenu={false} />}
    </View>
  );
}
