import achievements from './texts/achievements.json';
import ask from './texts/ask.json';
import auth from './texts/auth.json';
import battles from './texts/battles.json';
import calendar from './texts/calendar.json';
import chat from './texts/chat.json';
import chatList from './texts/chatList.json';
import chatRoom from './texts/chatRoom.json';
import common from './texts/common.json';
import content from './texts/content.json';
import inviteCodes from './texts/inviteCodes.json';
import learning from './texts/learning.json';
import media from './texts/media.json';
import notes from './texts/notes.json';
import notifications from './texts/notifications.json';
import people from './texts/people.json';
import profile from './texts/profile.json';
import start from './texts/start.json';
import type { Dictionary } from './translate';
import { preventBadBreaks } from './typography';

export const BUNDLED_LANGUAGES = ['en', 'fr'] as const;
type Language = (typeof BUNDLED_LANGUAGES)[number];

const FILES: readonly Readonly<Record<string, Record<Language, string>>>[] = [
  achievements,
  ask,
  auth,
  battles,
  calendar,
  chat,
  chatList,
  chatRoom,
  common,
  content,
  inviteCodes,
  learning,
  media,
  notes,
  notifications,
  people,
  profile,
  start,
];

export const isBundledLanguage = (language: string): language is Language =>
  (BUNDLED_LANGUAGES as readonly string[]).includes(language);

const dictionaries: Partial<Record<Language, Dictionary>> = {};

/** The app's own translations, for texts that the server does not translate. Falls back to English. */
export function bundledTexts(wanted: string): Dictionary {
  const language = isBundledLanguage(wanted) ? wanted : 'en';
  return (dictionaries[language] ??= Object.fromEntries(
    FILES.flatMap((file) => Object.entries(file).map(([key, texts]) => [key, preventBadBreaks(texts[language])])),
  ));
}
