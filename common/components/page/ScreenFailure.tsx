import { useDispatch } from 'react-redux';
import * as app from '@/src/state/app';
import { Notice } from './Notice';
import { Page } from './Page';

/** Stands in for a screen that could not be drawn, so that the user has a way on: what the device holds may be the cause. */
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
