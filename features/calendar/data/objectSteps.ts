import type { MockType, Notion } from '@/features/content/data/objectCore2';

const PAGE_ROUTES = [
  'objectCore_create_cta_header',
  'objectCore_create_with_filter',
  'objectCore_create_back_only',
  'objectCore_create_no_header',
] as const;
/** The routes of the page stack. They differ only in their header. */
export type PageRoute = (typeof PAGE_ROUTES)[number];

/** One step of a served flow. The flow starts on the mock's first step. */
export type Step = {
  /** A key of the template category "objectCore_<notion>_<mock type>". */
  template?: string;
  /** The route that shows the step; by default the one without a header. */
  page?: string;
  /** For the header. */
  title?: string;
  ctaLabel?: string;
  /** The next step's name, by exit name. An exit that leads to no step ends the flow. */
  routes?: Readonly<Record<string, string>>;
  [more: string]: unknown;
};
export type StepsByName = Readonly<Record<string, Step>>;

/** `date`: the start of the selected day. */
export type StartParams = { date?: number | null; defaultTitle?: string };
/** The route params that all pages of one flow share. */
export type FlowParams = {
  notion: Notion;
  mockType: MockType;
  ocId: string;
  filterName?: string;
  additionnalParams?: StartParams;
};

/** Used when the back end serves no steps for creating an event. */
export const DEFAULT_EVENT_STEPS: StepsByName = { form: { template: 'CreateEventTemplate' } };

/** The route and params of a step's page. */
export const pageOf = (stepName: string, { page, title, ctaLabel }: Step, flow: FlowParams) =>
  [
    PAGE_ROUTES.find((name) => name === page) ?? 'objectCore_create_no_header',
    { ...flow, stepName, title, ctaLabel },
  ] as const;
