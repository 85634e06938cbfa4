import { ICON_NAMES } from '@/common/components/icons/Icon';

/** All options of the message menu, in display order. */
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

/** The menu options of each message kind, before `getMessageOptions` filters them. */
const OPTIONS_BY_KIND = {
  text: ['copy', 'edit', 'details', ...ALWAYS],
  audio: ['download', 'details', ...ALWAYS],
  file: ['download', ...ALWAYS],
  image: ['download', 'details', ...ALWAYS],
  video: ['download', 'details', ...ALWAYS],
  sticker: ALWAYS,
  gallery: ALWAYS,
  reference: ALWAYS,
} as const satisfies Record<string, readonly MessageOption[]>;

export type MenuKind = keyof typeof OPTIONS_BY_KIND;

export type Situation = {
  messageId: string;
  isOwner: boolean;
  isForwarded: boolean;
  canDownload: boolean;
  canReport: boolean;
  /** Whether the app includes the message details screen (`hasDetails`) and the forwarding screen (`hasTransfer`). */
  hasDetails: boolean;
  hasTransfer: boolean;
};

/** The options in a message's long-press menu. Empty in the chat with the question assistant (a chat bot). */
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
  const offered: readonly MessageOption[] = OPTIONS_BY_KIND[kind];
  return (Object.keys(OPTIONS) as MessageOption[]).filter(
    (option) => offered.includes(option) && allowed[option] !== false,
  );
}
