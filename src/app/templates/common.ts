import type { TemplateRegistry } from '@/common/components/templates';
import HeaderTemplate from '@/features/invites/templates/HeaderTemplate';

/** Not lazy: a header is shown while its screen's code is still loading. */
export const common: TemplateRegistry[string] = { HeaderTemplate };
