import { template, type TemplateRegistry } from '@/common/components/templates';

/** The step templates for creating an event. */
export const eventCreation: TemplateRegistry[string] = {
  CreateEventTemplate: template(() => import('@/features/calendar/templates/CreateEventTemplate')),
};
