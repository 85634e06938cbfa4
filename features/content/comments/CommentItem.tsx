import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useLocalize, useSelect } from '@/common/components/connected';
import { DateText } from '@/common/components/DateText';
import { ImageOpti } from '@/common/components/ImageOpti';
import { OptionsPopoverModal } from '@/common/components/popover/OptionsPopoverModal';
import { usePopover } from '@/common/components/popover/usePopover';
import { ProfileLink } from '@/common/components/ProfileLink';
import { Touchable } from '@/common/components/Touchable';
import * as me from '@/features/people/data/me';
import * as meTags from '@/features/people/data/meTags';
import { tapFinger } from '@/platform/haptics';
import { article } from '@/platform/rowKeys';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { useAppConfig } from '@/src/state/useAppConfig';
import { type CommentRecord, REACTIONS, readComment } from '../data/commentRecord';
import { useComments, useReaction } from '../data/useComments';
import { commentsStyles } from './comments.styles';
import { ShortText } from '@/common/components/ShortText';

type Props = {
  docId: string;
  item: CommentRecord;
  /** Missing for an answer, which cannot be answered. */
  onReply?: () => void;
  /** The answers to it. */
  children?: ReactNode;
};

/** One comment. A long press offers reactions, and what else may be done with it. */
export function CommentItem({ docId, item, onReply, children }: Props) {
  const { user, date, all } = item;
  const { text, attachement } = readComment(item);
  const { ref, open, close, popover } = usePopover();
  const reactions = REACTIONS.filter(({ key }) => all[key] > 0);
  // What the back end does not know yet can neither be liked nor answered.
  const press = () => {
    if (!item.messageId) return;
    tapFinger();
    open();
  };
  const sheet = commentsStyles.style;
  const picture = attachement?.payload;
  return (
    <View {...article([getFullName(user), text].filter(Boolean).join(', '))} style={sheet.comment}>
      <ProfileLink userId={user?.userId} label={getFullName(user)} style={sheet.faceLink}>
        <ImageOpti source={{ uri: user?.profile?.pic || AppConstants.DEFAULT_PROFILE }} format="profile" style={onReply ? sheet.face : sheet.smallFace} />
      </ProfileLink>
      <View style={sheet.column}>
        <View style={sheet.names}>
          <ShortText style={sheet.name}>{getFullName(user)}</ShortText>
          <DateText value={date} size="small" reactive />
        </View>
        <View ref={ref} collapsable={false} style={[sheet.bubblePlace, reactions.length > 0 && sheet.withBadge]}>
          <Touchable activeOpacity={0.7} onLongPress={press} onPress={press} style={[sheet.bubble, !item.messageId && sheet.onItsWay]}>
            {picture && <ImageOpti source={{ uri: picture.url }} format="card" disableProgressive style={[sheet.picture, sizeOf(picture.dimensions)]} />}
            {text ? <Text style={sheet.text}>{text}</Text> : null}
          </Touchable>
          {reactions.length > 0 && (
            <View pointerEvents="none" style={sheet.badge}>
              {reactions.map(({ key, label }) => (
                <Text key={key} style={sheet.count}>
                  {label} {all[key]}
                </Text>
              ))}
            </View>
          )}
        </View>
        {children}
      </View>
      {popover.visible && <CommentMenu {...{ docId, item, onReply, close, popover }} />}
    </View>
  );
}

/** Moving pictures come in many sizes; none is wider than its column. */
const WIDEST = 240;
function sizeOf({ width = 0, height = 0 }: Partial<{ width: number; height: number }> = {}) {
  const scale = Math.min(1, WIDEST / width);
  return { width: width * scale, height: height * scale };
}

type MenuProps = Pick<Props, 'docId' | 'item' | 'onReply'> & Pick<ReturnType<typeof usePopover>, 'close' | 'popover'>;

function CommentMenu({ docId, item, onReply, close, popover }: MenuProps) {
  const t = useLocalize();
  const { deleteComments } = useComments(docId);
  const { requestReact } = useReaction(docId);
  const isMine = useSelect(me.selectors.userId) === item.user?.userId;
  const isModerator = useIsModerator();
  const messageId = item.messageId!;
  const option = (key: 'reply' | 'delete', act: () => void) => ({
    key,
    icon: key,
    label: t(`comments_${key}`),
    action() {
      close();
      act();
    },
  });
  const options = [...(onReply ? [option('reply', onReply)] : []), ...(isMine || isModerator ? [option('delete', () => deleteComments(messageId))] : [])];
  return (
    <OptionsPopoverModal
      {...popover}
      opts={options}
      horizontal
      direction={-1}
      reactions={REACTIONS.map((reaction) => ({ ...reaction, me: Boolean(item.me[reaction.key]) }))}
      handleReaction={(reaction) => {
        close();
        requestReact(
          REACTIONS.find(({ key }) => key === reaction.key)!,
          messageId,
        );
      }}
    />
  );
}

/** The configuration names the tags whose holders may delete any comment. */
function useIsModerator(): boolean {
  const { documentComments } = useAppConfig().config;
  const tagIds = useSelect(meTags.selectors.tagIds);
  const { allowedTagUsers } = (documentComments ?? {}) as { allowedTagUsers?: readonly number[] };
  return tagIds.some((tagId) => allowedTagUsers?.includes(Number(tagId)));
}
