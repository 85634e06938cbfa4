/**
 * What users change, in every feature. The app's modules run only when they are first used, but these must be known at once:
 * what somebody did before the app was closed goes out at the next start, and a kind of change that nobody knows is dropped.
 */
import '@/features/ask/data/askChanges';
import '@/features/battles/data/battleChanges';
import '@/features/calendar/data/eventChanges';
import '@/features/chat/data/conversationChanges';
import '@/features/chat/data/messageChanges';
import '@/features/content/data/commentChanges';
import '@/features/content/data/documentChanges';
import '@/features/content/data/objectCoreChanges';
import '@/features/notes/data/noteChanges';
import '@/features/notifications/data/notificationsChanges';
import '@/features/profile/data/profileChanges';
