import type { OnboardingStep } from './onboarding';

/** What the rules look at. */
export type StepUser = { firstName: string; tagIds: readonly string[] };
type Rule = (served: OnboardingStep, user: StepUser) => OnboardingStep;
type Slide = { title?: unknown };

const POINT_OF_SALE_TAGS = ['17', '15', '20'];

/** Puts the user's first name into the title of the first slide. */
const greet: Rule = (served, { firstName }) => {
  const [first, ...others] = (served.datas.slides ?? []) as readonly Slide[];
  if (!first) return served;
  const title = String(first.title ?? '').replace('${firstname}', () => firstName);
  return { ...served, datas: { ...served.datas, slides: [{ ...first, title }, ...others] } };
};

/** Who works at a point of sale is asked about it next, everyone else about themselves. */
const leadOnFromCity: Rule = (served, { tagIds }) => {
  const next = POINT_OF_SALE_TAGS.some((tagId) => tagIds.includes(tagId)) ? 'pointOfSales' : 'biography';
  return {
    ...served,
    routes: { ...served.routes, continue: (served.routes.continue ?? '').replace('${pointOfSales_biography}', next) },
  };
};

/** The partner's staff accept terms of their own. */
const leadOnToPartnerPolicy: Rule = (served) => ({
  ...served,
  routes: { ...served.routes, continue: 'policyKestova' },
});

/** By step name, what a user gets in place of the served step. */
export const stepRules: Readonly<Partial<Record<string, Rule>>> = {
  ntmu: greet,
  completed: greet,
  city: leadOnFromCity,
  login: leadOnToPartnerPolicy,
  signup: leadOnToPartnerPolicy,
};
