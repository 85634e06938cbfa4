import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { RequestOverlay } from '@/common/components/page/RequestOverlay';
import { TemplateProvider, type TemplateRegistry } from '@/common/components/templates';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { ActionMenu } from './ActionMenu';
import { Banner } from './Banner';
import { CameraConnected } from './CameraConnected';
import { NotificationPopUp } from './NotificationPopUp';

type Props = { store: Store; templates: TemplateRegistry; children: ReactNode };

/** The providers around all screens, and the global overlays. Later overlays render on top of earlier ones. */
export const AppContainer = ({ store, templates, children }: Props) => (
  <Provider store={store}>
    <TemplateProvider value={templates}>
      <GestureRoot>
        <Banner>
          {children}
          <NotificationPopUp />
          <RequestOverlay />
        </Banner>
        <CameraConnected />
        <ActionMenu />
      </GestureRoot>
    </TemplateProvider>
  </Provider>
);
