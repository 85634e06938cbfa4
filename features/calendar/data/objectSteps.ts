import type { MockType, Notion } from '@/features/content/data/objectCore2';

const PAGE_ROUTES = [
  'objectCore_create_cta_header',
  'objectCore_create_with_filter',
  'objectCore_create_back_only',
  'objectCore_create_no_header',
] as const;
/** The navigation routes that can show one step of a multi-step form. They differ only in their header. */
export type PageRoute = (typeof PAGE_ROUTES)[number];

/**
 * One screen of a multi-step form that the server defines, such as for creating an event. The form starts at the first
 * step listed.
 */
export type Step = {
  /**
   * The name of the template that renders this step. Templates are registered per form, in a category such as
   * "objectCore_Event_create".
   */
  template?: string;
  /** The navigation route that shows this step. Defaults to `objectCore_create_no_header`. */
  page?: string;
  /** The header title. */
  title?: string;
  ctaLabel?: string;
  /**
   * The names of the possible next steps, keyed by the argument that this step's template passes to `goNext`. The form
   * closes if there is no matching step.
   */
  routes?: Readonly<Record<string, string>>;
  [more: string]: unknown;
};
export type StepsByName = Readonly<Record<string, Step>>;

/** Initial values for a new event. `date` is the day selected in the calendar, as the timestamp of its start. */
export type StartParams = { date?: number | null; defaultTitle?: string };
/** The route params shared by all step screens of one multi-step flow, such as creating an event. */
export type FlowParams = {
  notion: Notion;
  mockType: MockType;
  ocId: string;
  filterName?: string;
  additionnalParams?: StartParams;
};

/** The fallback when the server defines no steps for creating an event. */
export const DEFAULT_EVENT_STEPS: StepsByName = { form: { template: 'CreateEventTemplate' } };

/** The route name and params with which to navigate to one step of a multi-step form. */
export const pageOf = (stepName: string, { page, title, ctaLabel }: Step, flow: FlowParams) =>
  [
    PAGE_ROUTES.find((name) => name === page) ?? 'objectCore_create_no_header',
    { ...flow, stepName, title, ctaLabel },
  ] as const;
