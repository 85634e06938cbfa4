/*
 * Spacing for the sign-in form: `fields` separates the inputs in `SignInFields`, and `buttons`
 * grows and aligns its content to the bottom.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  intro: { marginBottom: '1.6rem' },
  fields: { gap: '1rem' },
  terms: { marginTop: '1.6rem' },
  forgotPassword: { alignItems: 'flex-end', marginBottom: '0.8rem' },
  link: { fontSize: '1.8rem' },
  buttons: { flexGrow: 1, justifyContent: 'flex-end', gap: '1.6rem', paddingVertical: '2.4rem' },
});
