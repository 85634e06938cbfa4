import { type ComponentType, createContext, use, useEffect, useEffectEvent } from 'react';
import { template, type TemplateExtras } from '@/common/components/templates';

/** Tells the player that a page is really on show. */
export const ArrivalContext = createContext<() => void>(() => {});

/**
 * Registers a page kind of lessons. A page counts as read only once it has been drawn: one whose code did not arrive, or that
 * failed, does not.
 */
export const lessonPage = <P extends object>(load: () => Promise<{ default: ComponentType<P> }>, extras?: TemplateExtras) =>
  template(async () => ({ default: reporting((await load()).default) }), extras);

const reporting = <P extends object>(Page: ComponentType<P>) =>
  function ReportingPage(props: P) {
    const arrive = use(ArrivalContext);
    const tell = useEffectEvent(() => arrive());
    useEffect(() => tell(), []);
    return <Page {...props} />;
  };
