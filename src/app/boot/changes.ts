/**
 * Importing these modules registers each feature's kinds of change (likes, scores, …) with the outbox. Modules normally
 * load on first use, but these must load at launch: the last session's pending changes are sent at start-up, and a
 * change whose kind is not registered is dropped.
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
