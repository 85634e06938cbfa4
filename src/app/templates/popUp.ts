import { template, type TemplateRegistry } from '@/common/components/templates';

/** What can stand in the pop-up over every screen. */
export const popUp: TemplateRegistry[string] = {
  NotificationComponent: template(() => import('@/features/notifications/templates/NotificationComponent')),
};
