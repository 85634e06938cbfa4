/** Registers all kinds of change (likes, scores, …) at launch, so that the last session's changes can be sent. */
import '@/features/ask/data/askChanges';
import '@/features/auth/data/authChanges';
import '@/features/battles/data/battleChanges';
import '@/features/calendar/data/eventChanges';
import '@/features/chat/data/conversationChanges';
import '@/features/chat/data/messageChanges';
import '@/features/content/data/commentChanges';
import '@/features/content/data/documentChanges';
import '@/features/content/data/objectCore2Changes';
import '@/features/invites/data/trainerCodeChanges';
import '@/features/notes/data/noteChanges';
import '@/features/notifications/data/notificationsChanges';
import '@/features/people/data/meProfileChanges';
import '@/features/people/data/meTagChanges';
import '@/features/profile/data/profileChanges';
