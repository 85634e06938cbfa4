import { template, type TemplateRegistry } from '@/common/components/templates';

/** The templates that the in-app notification pop-up can render. */
export const popUp: TemplateRegistry[string] = {
  NotificationComponent: template(() => import('@/features/notifications/templates/NotificationComponent')),
};
