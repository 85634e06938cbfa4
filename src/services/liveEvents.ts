import { buffers, eventChannel } from 'redux-saga';
import { AuthService } from './AuthService';
import type { LiveEvent } from './GraphQLClientService';
import type { Document } from './graphql';

/** The events of a subscription, for a task to take one after the other; none is lost. Closing the channel ends the subscription. */
export const liveEvents = (name: string, document: Document) =>
  eventChannel<LiveEvent>((tell) => {
    const service = AuthService.getService();
    service.subscribe(name, document, tell);
    return () => service.unsubscribe(name);
  }, buffers.expanding());
