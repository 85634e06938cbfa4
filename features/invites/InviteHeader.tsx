import type { PageHeaderProps } from '@/common/components/page/Page';
import { TemplateSlot } from '@/common/components/templates';

/** The header shared by both invite code screens. */
export const InviteHeader = ({ title, goBack }: PageHeaderProps) => (
  <TemplateSlot category="common" name="HeaderTemplate" props={{ title, goBack, noButton: true }} />
);
