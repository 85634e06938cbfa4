import { template, type TemplateRegistry } from '@/common/components/templates';

/** The steps on which an event is made. */
export const eventCreation: TemplateRegistry[string] = {
  CreateEventTemplate: template(() => import('@/features/calendar/templates/CreateEventTemplate')),
};
