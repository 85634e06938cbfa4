import type { OnboardingStep } from './onboarding';

/** The user data that onboarding steps are personalised with. */
export type StepUser = { firstName: string; tagIds: readonly string[] };
type Rule = (served: OnboardingStep, user: StepUser) => OnboardingStep;
type Slide = { title?: unknown };

const POINT_OF_SALE_TAGS = ['17', '15', '20'];

/** Puts the user's first name into the title of the first slide of an onboarding step's carousel. */
const greet: Rule = (served, { firstName }) => {
  const [first, ...others] = (served.datas.slides ?? []) as readonly Slide[];
  if (!first) return served;
  const title = String(first.title ?? '').replace('${firstname}', () => firstName);
  return { ...served, datas: { ...served.datas, slides: [{ ...first, title }, ...others] } };
};

/**
 * Picks the onboarding step after the city selection: shop staff enter their shop's details, other users their
 * biography.
 */
const routeFromCity: Rule = (served, { tagIds }) => {
  const next = POINT_OF_SALE_TAGS.some((tagId) => tagIds.includes(tagId)) ? 'pointOfSales' : 'biography';
  return {
    ...served,
    routes: { ...served.routes, continue: (served.routes.continue ?? '').replace('${pointOfSales_biography}', next) },
  };
};

/** Makes a step lead to the partner company's terms and conditions instead of the usual ones. */
const routeToPartnerPolicy: Rule = (served) => ({
  ...served,
  routes: { ...served.routes, continue: 'policyKestova' },
});

/** Functions that adapt an onboarding step to the user, by step name. For example, `greet` inserts their first name. */
export const stepRules: Readonly<Partial<Record<string, Rule>>> = {
  ntmu: greet,
  completed: greet,
  city: routeFromCity,
  login: routeToPartnerPolicy,
  signup: routeToPartnerPolicy,
};
