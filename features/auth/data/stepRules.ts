import type { OnboardingStep } from './onboarding';

/** The user data that an onboarding step can depend on. */
export type StepUser = { firstName: string; tagIds: readonly string[] };
type Rule = (served: OnboardingStep, user: StepUser) => OnboardingStep;
type Slide = { title?: unknown };

const POINT_OF_SALE_TAGS = ['17', '15', '20'];

/** Inserts the user's first name into the title of an onboarding step's first slide. */
const greet: Rule = (served, { firstName }) => {
  const [first, ...others] = (served.datas.slides ?? []) as readonly Slide[];
  if (!first) return served;
  const title = String(first.title ?? '').replace('${firstname}', () => firstName);
  return { ...served, datas: { ...served.datas, slides: [{ ...first, title }, ...others] } };
};

/** After choosing their city, shop staff are asked for their shop's details, and other users for a biography. */
const routeFromCity: Rule = (served, { tagIds }) => {
  const next = POINT_OF_SALE_TAGS.some((tagId) => tagIds.includes(tagId)) ? 'pointOfSales' : 'biography';
  return {
    ...served,
    routes: { ...served.routes, continue: (served.routes.continue ?? '').replace('${pointOfSales_biography}', next) },
  };
};

/** Makes the Continue button open the terms for staff of Kestova, a partner company. */
const routeToPartnerPolicy: Rule = (served) => ({
  ...served,
  routes: { ...served.routes, continue: 'policyKestova' },
});

/** Functions that adapt an onboarding step to the user, e.g. by inserting their first name. */
export const stepRules: Readonly<Partial<Record<string, Rule>>> = {
  ntmu: greet,
  completed: greet,
  city: routeFromCity,
  login: routeToPartnerPolicy,
  signup: routeToPartnerPolicy,
};
