import { copyText } from '@/platform/system/clipboard';
import type { SettingsField } from '@/features/profile/settings/settings';
import * as app from '@/src/state/app';
import { useAppDispatch } from '@/src/state/storeHooks';
import { openExternally, trackLink } from './openExternally';
import { PressableText } from './PressableText';

type Field = SettingsField & {
  hyperLink?: string;
  /** If "email", a press copies the link's email address to the clipboard instead of opening it. */
  linkType?: string;
};

/** A link to an external URL, or an email address to copy. */
export default function ExternalLink({ field: { text, style, hyperLink, linkType, trackingName } }: { field: Field }) {
  const dispatch = useAppDispatch();
  function press() {
    if (!hyperLink) return;
    if (linkType !== 'email') return openExternally(hyperLink, trackingName);
    trackLink(hyperLink, trackingName);
    copyText(hyperLink);
    dispatch(app.actions.requestSetBannerConfig({ type: 'info', text: 'copied_to_clipboard_email' }));
  }
  return <PressableText isLink={linkType !== 'email'} text={text} style={style} onPress={press} />;
}
