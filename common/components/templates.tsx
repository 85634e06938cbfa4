/**
 * Templates are screen parts that content names: an onboarding step, a lesson page, a feed card. Everyone looks them
 * up here by category and key.
 */
import { type ComponentType, createContext, createElement, useContext } from 'react';
import { ErrorBoundary } from './page/ErrorBoundary';
import { lazily } from './page/lazily';
import type { PageScreens } from './player/pageTemplate';
import type { PageLook } from './player/usePager';
import { TemplateNotFound } from './page/TemplateNotFound';

/** What a template may offer beside itself. */
export type TemplateExtras = {
  /** Whether it can draw the given data. */
  checkData?(data: unknown): boolean;
  /** The row that the first page of a filter shows for it. */
  Menu?: ComponentType<never>;
  /** The first page of a filter draws the template itself in place of a row. */
  noMenu?: boolean;
  /** How many screens side by side a page of a player takes; one without it. */
  screens?: PageScreens;
  /** What a page of a player asks of it until its code is there: one that must be done holds from the start. */
  look?: PageLook;
  /** Fetches its code before it is drawn; templates registered with `template` have it. */
  preload?(): Promise<void>;
  /** Ends once its code is there. */
  arrival?: Promise<void>;
};
// oxlint-disable-next-line typescript/no-explicit-any -- each category has its own properties, known to its callers
export type Template = ComponentType<any> & TemplateExtras;
export type TemplateRegistry = Readonly<Record<string, Readonly<Record<string, Template>>>>;

/** Lets a host learn that the template inside it has thrown. */
export const TemplateErrorContext = createContext<(() => void) | undefined>(undefined);

/** Registers a template that is loaded when it is first drawn. A failing one leaves only its own place empty. */
export function template<P extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
  extras: TemplateExtras = {},
): Template {
  const Loaded = lazily(load, { isPart: true });
  const Contained = (props: P) => (
    <ErrorBoundary onError={useContext(TemplateErrorContext)}>
      <Loaded {...props} />
    </ErrorBoundary>
  );
  return Object.assign(Contained, { preload: Loaded.preload, arrival: Loaded.arrival }, extras);
}

export type TemplateLookup = {
  /** A missing template gives a visible notice in its place or, without `fallback`, null. */
  getTemplate: {
    (category: string, templateName: string, fallback?: true): Template;
    (category: string, templateName: string, fallback: boolean): Template | null;
  };
  /** Whether there is such a template and, when `data` is given, whether it can draw it. */
  templateExist: (category: string, templateName: string, data?: unknown) => boolean;
};

function createLookup(registry: TemplateRegistry): TemplateLookup {
  const notices = new Map<string, Template>();
  const find = (category: string, name: string) =>
    Object.hasOwn(registry, category) && Object.hasOwn(registry[category]!, name)
      ? registry[category]![name]
      : undefined;

  /** One component for each missing key: a new one at every call would be drawn from scratch every time. */
  function noticeFor(category: string, templateName: string): Template {
    const key = JSON.stringify([category, templateName]);
    const Notice = notices.get(key) ?? (() => <TemplateNotFound category={category} templateName={templateName} />);
    notices.set(key, Notice);
    return Notice;
  }

  return {
    getTemplate: ((category: string, templateName: string, fallback = true) =>
      find(category, templateName) ??
      (fallback ? noticeFor(category, templateName) : null)) as TemplateLookup['getTemplate'],
    templateExist(category, templateName, data) {
      const found = find(category, templateName);
      if (!found) return false;
      return found.checkData && data !== undefined ? found.checkData(data) : true;
    },
  };
}

export const TemplateContext = createContext<TemplateRegistry | undefined>(undefined);
export const TemplateProvider = TemplateContext.Provider;
export const TemplateConsumer = TemplateContext.Consumer;

const lookups = new WeakMap<TemplateRegistry, TemplateLookup>();

/** The two look-ups; the same functions for every component. */
export function useTemplates(): TemplateLookup {
  const registry = useContext(TemplateContext);
  if (!registry) throw new Error('templates are looked up inside TemplateProvider');
  const lookup = lookups.get(registry) ?? createLookup(registry);
  lookups.set(registry, lookup);
  return lookup;
}

type SlotProps = { category: string; name: string; props?: object; fallback?: boolean };

/** Draws the template that content names, with `props`. Without `fallback` a missing one leaves its place empty. */
export function TemplateSlot({ category, name, props = {}, fallback = true }: SlotProps) {
  const found = useTemplates().getTemplate(category, name, fallback);
  return found && createElement(found, props);
}

/** Hands `getTemplate` and `templateExist` to a component and contains its failures. */
export const withTemplate = <P extends object>(
  Screen: ComponentType<P & TemplateLookup>,
): ComponentType<Omit<P, keyof TemplateLookup>> =>
  function WithTemplate(props) {
    const lookup = useTemplates();
    return (
      <ErrorBoundary>
        <Screen {...(props as P)} {...lookup} />
      </ErrorBoundary>
    );
  };
