import * as app from '@/src/state/app';
import { useAppDispatch } from '@/src/state/storeHooks';
import { Notice } from './Notice';
import { Page } from './Page';

/** Replaces a screen that threw while rendering. Its button restarts the app without cached content, a likely cause. */
export function ScreenFailure() {
  const dispatch = useAppDispatch();
  return (
    <Page>
      <Notice
        icon="info"
        text="screen_failed"
        action={{ label: 'start_again', onPress: () => dispatch(app.actions.restart(true)) }}
      />
    </Page>
  );
}
