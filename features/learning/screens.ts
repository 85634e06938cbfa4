import { lazily } from '@/common/components/page/lazily';

/** The lazy-loaded screens of the learning tab. Each is preloaded by the screen that leads to it. */
export const LessonCategoryHomeScreen = lazily(() => import('./LessonCategoryHomeScreen'));
export const LessonContentScreen = lazily(() => import('./LessonContentScreen'));
