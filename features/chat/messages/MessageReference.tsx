import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { MessageMenu } from '@/common/components/popover/messageMenu';
import { TemplateSlot, useTemplates } from '@/common/components/templates';
import { NOT_ACCESSIBLE } from '@/common/components/buttons/Touchable';
import * as preview from '@/features/content/data/preview';
import { useSelect } from '@/src/state/storeHooks';
import type { ChatReference } from '../data/types';
import type { BubbleProps } from './bubbleProps';
import { messageBubbleStyles } from './MessageBubble.styles';
import { useMessageMenu } from './useMessageMenu';

/** Older messages use the legacy field names `refNotion` and `refType`. */
type OlderReference = ChatReference & { refNotion?: string | null; refType?: string | null };

/** The name of the template that renders a shared item, e.g. "message_doc_lesson" for a lesson. */
const keyOf = ({ notion, refNotion, type, refType }: Partial<OlderReference>, ending = '') =>
  `message_${(notion ?? refNotion ?? '').toLowerCase()}_${(type ?? refType ?? '').toLowerCase()}${ending}`;

/** A message that shares documents or battles, rendered by the template for the shared item's type. */
export function MessageReference({ reference, references, ...props }: BubbleProps) {
  const lookup = useTemplates();
  const optionalText = props.message.data.text;
  const [first] = references ?? [];
  const name = keyOf(reference ?? {});
  const isWithheld = useSelect(preview.selectors.isWithheld, reference?.refId ?? '') && name.startsWith('message_doc_');
  const templateProps = first ? { reference: references, references } : { reference, refId: reference?.refId };
  return (
    <WithMenu {...props}>
      {isWithheld ? (
        <Withheld {...props} />
      ) : (
        <TemplateSlot
          category="conversation"
          name={first ? keyOf(first, 's') : name}
          props={{ ...props, ...lookup, ...templateProps, optionalText }}
        />
      )}
    </WithMenu>
  );
}

/** Opens the message menu on a long press anywhere on a shared item, even on one of its buttons. */
function WithMenu({ children, ...props }: BubbleProps & { children: ReactNode }) {
  const menu = useMessageMenu('reference', props);
  return (
    <>
      <View
        ref={menu.target.ref}
        collapsable={false}
        style={props.message.isSending && messageBubbleStyles.style.sending}
      >
        <Pressable {...NOT_ACCESSIBLE} delayLongPress={500} onLongPress={menu.open}>
          <MessageMenu value={menu}>{children}</MessageMenu>
        </Pressable>
      </View>
      {menu.renderPopover(children)}
    </>
  );
}

/** Placeholder for a shared document that the user cannot access. */
function Withheld({ t, isOwner }: Pick<BubbleProps, 't' | 'isOwner'>) {
  const sheet = messageBubbleStyles.style;
  return (
    <View style={[sheet.bubble, isOwner && sheet.own]}>
      <Text style={[sheet.text, isOwner && sheet.ownText, sheet.withheld]}>{t('message_withheld')}</Text>
    </View>
  );
}

/** An image message that links to an item such as a lesson. Each type of item has its own component. */
export function MessageMediaReference({ reference, ...props }: BubbleProps) {
  const lookup = useTemplates();
  const { message, text } = props;
  const { type, refType }: Partial<OlderReference> = reference ?? {};
  const key = `${props.attachements ? 'gallery' : 'simple'}Message_${(type || refType || '').toLowerCase()}`;
  return (
    <TemplateSlot
      category="conversation"
      name={key}
      props={{ ...message, ...props, ...lookup, reference, isGallery: message.data.isGallery, optionalText: text }}
    />
  );
}
