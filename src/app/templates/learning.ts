import type { TemplateRegistry } from '@/common/components/templates';
import { lessonPage } from '@/features/learning/player/lessonPage';

/** The pages of lessons. One that takes several screens says so with `screens`, from its data. */
export const learning: TemplateRegistry[string] = {
  LessonIntroTemplate: lessonPage(() => import('@/features/learning/templates/LessonIntroTemplate')),
  LessonRecapTemplate: lessonPage(() => import('@/features/learning/templates/LessonRecapTemplate')),
};
