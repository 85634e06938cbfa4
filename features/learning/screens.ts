import { lazily } from '@/common/components/page/lazily';

/** The screens that follow the learning tab. Each is fetched by the one before it, so that it is there when it is wanted. */
export const LessonCategoryHomeScreen = lazily(() => import('./LessonCategoryHomeScreen'));
export const LessonContentScreen = lazily(() => import('./LessonContentScreen'));
