/** A template is a component that the server refers to by name, such as a lesson page or a feed card. */
import { type ComponentType, createContext, createElement, useContext } from 'react';
import { ErrorBoundary } from './page/ErrorBoundary';
import { lazily } from './page/lazily';
import type { PageScreens } from './player/pageTemplate';
import type { PageLook } from './player/usePager';
import { TemplateNotFound } from './page/TemplateNotFound';

/** Optional static properties of a template. */
export type TemplateExtras = {
  /** Whether the template can render the given data. */
  checkData?(data: unknown): boolean;
  /** Only for list filters: the filter's row in the overview of all filters. A press opens the filter. */
  Menu?: ComponentType<never>;
  /** For the filters of a list: shows this filter directly on the overview page, not on a page of its own. */
  noMenu?: boolean;
  /** Only for lesson and insight pages: returns how many pager widths wide the page is. Defaults to 1. */
  screens?: PageScreens;
  /** Only for lesson and insight pages: the initial header, footer and swipe settings, before the code has loaded. */
  look?: PageLook;
  /** Loads the template's code in advance. Set on every template that is registered with `template`. */
  preload?(): Promise<void>;
  /** Resolves once the template's code is loaded. */
  arrival?: Promise<void>;
};
// oxlint-disable-next-line typescript/no-explicit-any -- each category has its own properties, known to its callers
export type Template = ComponentType<any> & TemplateExtras;
export type TemplateRegistry = Readonly<Record<string, Readonly<Record<string, Template>>>>;

/** A callback for when a template throws while rendering. */
export const TemplateErrorContext = createContext<(() => void) | undefined>(undefined);

/** Creates a template whose code is loaded on first render. Its errors do not crash the screen. */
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
  /** For a missing template, returns a "not found" placeholder, or null when `fallback` is false. */
  getTemplate: {
    (category: string, templateName: string, fallback?: true): Template;
    (category: string, templateName: string, fallback: boolean): Template | null;
  };
  /** Whether the template exists and, when `data` is given, whether it can render that data. */
  templateExist: (category: string, templateName: string, data?: unknown) => boolean;
};

function createLookup(registry: TemplateRegistry): TemplateLookup {
  const notices = new Map<string, Template>();
  const find = (category: string, name: string) =>
    Object.hasOwn(registry, category) && Object.hasOwn(registry[category]!, name)
      ? registry[category]![name]
      : undefined;

  /** Returns a cached placeholder for a missing template, so that React does not remount it on every render. */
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

/** Returns `getTemplate` and `templateExist`. Both are stable across renders and components. */
export function useTemplates(): TemplateLookup {
  const registry = useContext(TemplateContext);
  if (!registry) throw new Error('useTemplates must be used inside a TemplateProvider');
  const lookup = lookups.get(registry) ?? createLookup(registry);
  lookups.set(registry, lookup);
  return lookup;
}

type SlotProps = { category: string; name: string; props?: object; fallback?: boolean };

/** Renders a template by category and name. With `fallback` false, a missing template renders nothing. */
export function TemplateSlot({ category, name, props = {}, fallback = true }: SlotProps) {
  const found = useTemplates().getTemplate(category, name, fallback);
  return found && createElement(found, props);
}

/** Injects `getTemplate` and `templateExist` as props, and wraps the component in an error boundary. */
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
