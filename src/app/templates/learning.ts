import { template, type TemplateRegistry } from '@/common/components/templates';
import { insight } from './insight';

/** The components for lesson pages: all pages of insights, and those that only lessons have. */
export const learning: TemplateRegistry[string] = {
  ...insight,
  LessonIntroTemplate: template(() => import('@/features/learning/templates/LessonIntroTemplate')),
  LessonPreviewTemplate: template(() => import('@/features/learning/templates/LessonPreviewTemplate')),
  LessonRecapTemplate: template(() => import('@/features/learning/templates/LessonRecapTemplate')),
  WebviewGameTemplate: template(() => import('@/features/learning/templates/webGame/WebviewGameTemplate')),
};
