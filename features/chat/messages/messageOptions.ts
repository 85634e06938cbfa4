import { ICON_NAMES } from '@/common/components/icons/Icon';

/** What can be done with a message, in the order of its menu. */
export const OPTIONS = {
  copy: { icon: ICON_NAMES.COPY, label: 'message_copy_text' },
  download: { icon: ICON_NAMES.DOWNLOAD, label: 'message_download' },
  edit: { icon: ICON_NAMES.EDIT, label: 'message_edit_text' },
  select: { icon: ICON_NAMES.OK_CIRCLED, label: 'message_selection' },
  details: { icon: ICON_NAMES.INFO, label: 'group_informations' },
  report: { icon: ICON_NAMES.REPORT, label: 'message_report' },
  transfer: { icon: ICON_NAMES.TRANSFER, label: 'transfer' },
  reply: { icon: ICON_NAMES.REPLY, label: 'message_reply' },
  delete: { icon: ICON_NAMES.DELETE, label: 'message_delete' },
} as const;

export type MessageOption = keyof typeof OPTIONS;

const ALWAYS: readonly MessageOption[] = ['select', 'report', 'transfer', 'reply', 'delete'];

/** What each kind of message offers, as far as the situation allows it. */
const OFFERED = {
  text: ['copy', 'edit', 'details', ...ALWAYS],
  audio: ['download', 'details', ...ALWAYS],
  file: ['download', ...ALWAYS],
  image: ['download', 'details', ...ALWAYS],
  video: ['download', 'details', ...ALWAYS],
  sticker: ALWAYS,
  gallery: ALWAYS,
  reference: ALWAYS,
} as const satisfies Record<string, readonly MessageOption[]>;

export type MenuKind = keyof typeof OFFERED;

export type Situation = {
  messageId: string;
  isOwner: boolean;
  isForwarded: boolean;
  canDownload: boolean;
  canReport: boolean;
  /** Whether this build has the page of a message's details, and the one to forward it. */
  hasDetails: boolean;
  hasTransfer: boolean;
};

/** The rows of a message's menu. The assistant's own messages have none. */
export function getMessageOptions(kind: MenuKind, situation: Situation): readonly MessageOption[] {
  const { messageId, isOwner, isForwarded, canDownload, canReport, hasDetails, hasTransfer } = situation;
  if (!messageId || messageId.includes('ask_')) return [];
  const allowed: Partial<Record<MessageOption, boolean>> = {
    download: canDownload,
    edit: isOwner && !isForwarded,
    details: hasDetails,
    report: canReport && !isOwner,
    transfer: hasTransfer,
    delete: isOwner,
  };
  const offered: readonly MessageOption[] = OFFERED[kind];
  return (Object.keys(OPTIONS) as MessageOption[]).filter(
    (option) => offered.includes(option) && allowed[option] !== false,
  );
}
