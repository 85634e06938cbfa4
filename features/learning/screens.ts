import { lazily } from '@/common/components/page/lazily';

/** The screens behind the learning tab. Each is preloaded by the screen before it. */
export const LessonCategoryHomeScreen = lazily(() => import('./LessonCategoryHomeScreen'));
export const LessonContentScreen = lazily(() => import('./LessonContentScreen'));
