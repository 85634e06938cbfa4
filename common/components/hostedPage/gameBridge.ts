import { parseJson } from '@/src/core/parseJson';

/** The types of the messages between the app and a game's web page. A message is a JSON string of `{ data, type }`. */
export const BATTLE_MESSAGE_TYPES = {
  get: { configuration: 'get_configuration', results: 'get_results' },
  set: { configuration: 'set_configuration', results: 'set_results', score: 'set_score' },
  /** The game is over. */
  completed: 'completed',
  /** The page asks the app to close the game. */
  exit: 'exit',
} as const;

export type GameBridgeMessage = { data?: unknown; type: string };

/** Parses a message from a game page. Returns undefined when the text is not a valid message. */
export function readGameMessage(text: string): GameBridgeMessage | undefined {
  const message = parseJson<Partial<GameBridgeMessage>>(text, {});
  return typeof message === 'object' && typeof message.type === 'string' && message.type !== ''
    ? { data: message.data, type: message.type }
    : undefined;
}

export const writeGameMessage = (type: string, data: unknown = {}) => JSON.stringify({ data, type });
