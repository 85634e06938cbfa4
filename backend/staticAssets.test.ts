import fs from 'node:fs';
import path from 'node:path';
import { shareBackend } from './testing.ts';

type Step = {
  template: string;
  datas: Record<string, unknown>;
  metas: { clusterId?: string };
  routes: Record<string, string>;
};

const backend = shareBackend();

const read = async (name: string, language: string) => {
  const response = await fetch(`${backend.environment.STATIC_ASSETS}${name}/${language}.json?timestamp=1`);
  return response.ok ? response.json() : response.status;
};

const MISSING = 'no text';
/** Replaces each text in a JSON value by a marker, so that two languages can be compared. */
const formOf = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(formOf);
  if (typeof value === 'object' && value !== null)
    return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, formOf(item)]));
  return typeof value === 'string' ? (value.trim() ? 'text' : MISSING) : value;
};

test('every file of texts has the same structure in English and French, and no empty text', async () => {
  const names = fs
    .readdirSync(path.join(process.cwd(), 'backend', 'staticAssets'))
    .map((name) => path.parse(name).name);
  for (const name of ['translation', ...names]) {
    const [english, french] = [formOf(await read(name, 'en')), formOf(await read(name, 'fr'))];
    expect({ name, form: french }).toEqual({ name, form: english });
    expect(JSON.stringify(english)).not.toContain(MISSING);
  }
  expect([await read('onboarding', 'xx'), await read('nothing', 'en'), await read('..%2Fpackage', 'en')]).toEqual([
    404, 404, 404,
  ]);
});

test('every onboarding step can be reached, and together the steps use all 15 screen templates', async () => {
  const { start, startLogged, startLoggedKestova, ...steps } = (await read('onboarding', 'en')) as Record<
    string,
    Step
  > &
    Record<string, string>;
  const reached = new Set<string>();
  const visit = (name: string) => {
    if (name === '@onboardingComplete' || reached.has(name)) return;
    expect(Object.keys(steps)).toContain(name);
    reached.add(name);
    const targets = Object.values((steps[name] as unknown as Step).routes);
    for (const target of targets)
      for (const next of target === '${pointOfSales_biography}' ? ['pointOfSales', 'biography'] : [target]) visit(next);
  };
  for (const first of [start, startLogged, startLoggedKestova]) visit(first as unknown as string);
  expect([...reached].sort()).toEqual(Object.keys(steps).sort());
  expect(new Set(Object.values(steps).map(({ template }) => template)).size).toBe(15);
});
