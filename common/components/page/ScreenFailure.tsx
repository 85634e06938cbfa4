import { useDispatch } from 'react-redux';
import * as app from '@/src/state/app';
import { Notice } from './Notice';
import { Page } from './Page';

/** The fallback for a screen that threw while rendering. It offers a restart, since stored data may be the cause. */
export function ScreenFailure() {
  const dispatch = useDispatch();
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
