import type { Steps } from '@/src/core/tasks/watch';
import { AuthSagas } from '@/features/auth/data/AuthSagas';
import { NavigationSagas } from '@/src/services/navigation/NavigationSagas';

/**
 * Every class of background tasks, in the order in which they start. Handlers of one action run in this order up to
 * their first wait.
 */
export const taskClasses: readonly { loop(): Steps }[] = [AuthSagas, NavigationSagas];
