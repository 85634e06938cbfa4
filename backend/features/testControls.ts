/*
 * Offers POST routes that switch on faults, cut connections, expire tokens, publish a document or
 * return the request log. Most actions only change shared state such as `controls`, which outlasts
 * the request until `clear` resets it.
 */
import type { CreateFeature, Route } from '../backend.ts';
import type { Rule } from '../controls.ts';

/** Routes with which tests control the server, through `testing.ts`. They exist only with TEST_CONTROLS=1. */
export const testControls: CreateFeature = ({ settings, controls, identity, library, requestLog, sockets }) => {
  // Without the setting no route is registered at all.
  if (!settings.testControls) return {};
  const done = () => new Response(null, { status: 204 });
  const cutSockets = () => {
    for (const socket of sockets.clients) socket.terminate();
  };
  const actions: Record<string, Route> = {
    rule: async (request) => {
      controls.add((await request.json()) as Rule);
      return done();
    },
    refuse: () => {
      // Set before the sockets are cut, so that clients reconnecting at once already meet the
      // refusal.
      controls.isUnreachable = true;
      cutSockets();
      return done();
    },
    omitMessageIds: () => {
      controls.omitsMessageIds = true;
      return done();
    },
    duplicateMessages: () => {
      controls.duplicatesMessages = true;
      return done();
    },
    sendNulls: () => {
      controls.sendsNulls = true;
      return done();
    },
    // Empties the request log as well, so one test does not see another's entries.
    clear: () => {
      controls.clear();
      requestLog.clear();
      return done();
    },
    cutSockets: () => {
      cutSockets();
      return done();
    },
    expireTokens: () => {
      identity.expireTokens();
      return done();
    },
    // With nothing left to publish, `docId` is undefined and the JSON is `{}`.
    publish: () => Response.json({ docId: library.publishNext()?.docId }),
    received: () => Response.json(requestLog.all()),
  };
  // Each key becomes part of a path: `rule` is served at "POST /test-controls/rule".
  return {
    routes: Object.fromEntries(Object.entries(actions).map(([name, route]) => [`POST /test-controls/${name}`, route])),
  };
};
