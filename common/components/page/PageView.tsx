import { useIsFocused } from '@react-navigation/native';
import { type ComponentType, useEffect, useRef } from 'react';
import { withCapital } from '@/src/core/objects';
import { TRACKER_ACTIONS, TRACKER_CATEGORIES, trackEvent } from '@/src/services/telemetry/Tracker';

type Page = { page: string; value?: unknown };

/** Tracks page views in the given analytics category: one event each time the screen gains or loses the focus. */
function CustomCategory({ categoryId, page, value }: Page & { categoryId: number }) {
  const isFocused = useIsFocused();
  /** False at first: a screen that mounts below others, e.g. an earlier onboarding step, has not been viewed. */
  const reported = useRef(false);
  useEffect(() => {
    if (reported.current === isFocused) return;
    reported.current = isFocused;
    trackEvent(categoryId, TRACKER_ACTIONS.pageView, page, value);
  });
  return null;
}

type Name = Capitalize<keyof typeof TRACKER_CATEGORIES>;

const named = Object.entries(TRACKER_CATEGORIES).map(([name, categoryId]) => [
  withCapital(name),
  (page: Page) => <CustomCategory categoryId={categoryId} {...page} />,
]);

/** One page view tracker per analytics category, e.g. `<PageView.Chat page="Chat" />`. */
export const PageView = {
  ...(Object.fromEntries(named) as Readonly<Record<Name, ComponentType<Page>>>),
  CustomCategory,
};
