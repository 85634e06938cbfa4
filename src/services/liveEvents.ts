import { buffers, eventChannel } from 'redux-saga';
import { AuthService } from './AuthService';
import type { LiveEvent } from './GraphQLClientService';
import type { Document } from './graphql';

/** The events of a subscription, for a task to take one after the other; none is lost. Closing the channel ends the subscription. */
export const liveEvents = (name: string, document: Document<unknown, never>) =>
  eventChannel<LiveEvent>((tell) => {
    const service = AuthService.getService();
    service.subscribe(name, document as Document, tell);
    return () => service.unsubscribe(name);
  }, buffers.expanding());
