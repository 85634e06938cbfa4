import { buffers, eventChannel } from 'redux-saga';
import { AuthService } from './AuthService';
import type { LiveEvent } from './GraphQLClientService';
import type { Document } from './graphql';

/** A buffered saga channel with the events of a GraphQL subscription. Closing the channel unsubscribes. */
export const liveEvents = (name: string, document: Document<unknown, never>) =>
  eventChannel<LiveEvent>((tell) => {
    const service = AuthService.getService();
    service.subscribe(name, document as Document, tell);
    return () => service.unsubscribe(name);
  }, buffers.expanding());
