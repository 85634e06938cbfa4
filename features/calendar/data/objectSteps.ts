import type { MockType, Notion } from '@/features/content/data/objectCore2';

const PAGE_ROUTES = [
  'objectCore_create_cta_header',
  'objectCore_create_with_filter',
  'objectCore_create_back_only',
  'objectCore_create_no_header',
] as const;
/** The navigation routes that can show one step of a multi-step form. They differ only in their header. */
export type PageRoute = (typeof PAGE_ROUTES)[number];

/** One screen of a form that the server defines, such as the form for creating an event. */
export type Step = {
  /** The name of the template that renders this step, e.g. "CreateEventTemplate". */
  template?: string;
  /** The navigation route that shows this step. Defaults to `objectCore_create_no_header`. */
  page?: string;
  /** The header title. */
  title?: string;
  ctaLabel?: string;
  /**
   * The next steps. With `{ done: 'summary' }`, `goNext('done')` opens "summary". Any other name closes the form.
   * "CreateEventTemplate" uses the name `published`. Without such a next step it shows the event in the calendar.
   */
  routes?: Readonly<Record<string, string>>;
  [more: string]: unknown;
};
/** A form's steps by name. The first entry is the first step. */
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

/** The fallback when the server defines no steps for creating an event, or the app does not know the first one. */
export const DEFAULT_STEP: Step = { template: 'CreateEventTemplate' };

/** The route name and params with which to navigate to one step of a multi-step form. */
export const pageOf = (stepName: string, { page, title, ctaLabel }: Step, flow: FlowParams) =>
  [
    PAGE_ROUTES.find((name) => name === page) ?? 'objectCore_create_no_header',
    { ...flow, stepName, title, ctaLabel },
  ] as const;
