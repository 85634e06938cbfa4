import { useIsFocused } from '@react-navigation/native';
import { type ComponentType, useEffect, useRef } from 'react';
import { withCapital } from '@/src/core/objects';
import { TRACKER_ACTIONS, TRACKER_CATEGORIES, trackEvent } from '@/src/services/telemetry/Tracker';

type Page = { page: string; value?: unknown };

/** Reports a page when it first shows and whenever its screen comes to the front or leaves it. Draws nothing. */
function CustomCategory({ categoryId, page, value }: Page & { categoryId: number }) {
  const isFocused = useIsFocused();
  const reported = useRef<boolean>(undefined);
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

/** `<PageView.Chat page="Chat" />`: one component for each category of usage events. */
export const PageView = {
  ...(Object.fromEntries(named) as Readonly<Record<Name, ComponentType<Page>>>),
  CustomCategory,
};
