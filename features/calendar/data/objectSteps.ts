import type { MockType, Notion } from '@/features/content/data/objectCore2';

const PAGE_ROUTES = [
  'objectCore_create_cta_header',
  'objectCore_create_with_filter',
  'objectCore_create_back_only',
  'objectCore_create_no_header',
] as const;
/** The routes that can show a step. They differ only in their header. */
export type PageRoute = (typeof PAGE_ROUTES)[number];

/** One step of a server-defined flow. The flow starts at the first step listed. */
export type Step = {
  /** The name of the template that renders the step, registered in the category "objectCore_<notion>_<mock type>". */
  template?: string;
  /** The route that shows the step. Defaults to the route without a header. */
  page?: string;
  /** The header title. */
  title?: string;
  ctaLabel?: string;
  /**
   * The step's transitions: maps each name passed to `goNext` to the next step's name. A name with no matching step
   * ends the flow.
   */
  routes?: Readonly<Record<string, string>>;
  [more: string]: unknown;
};
export type StepsByName = Readonly<Record<string, Step>>;

/** `date` is the timestamp of the start of the selected day. */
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

/** The route name and params of a step's screen. */
export const pageOf = (stepName: string, { page, title, ctaLabel }: Step, flow: FlowParams) =>
  [
    PAGE_ROUTES.find((name) => name === page) ?? 'objectCore_create_no_header',
    { ...flow, stepName, title, ctaLabel },
  ] as const;
