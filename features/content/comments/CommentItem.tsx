import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { ErrorBoundary } from '@/common/components/page/ErrorBoundary';
import { DateText } from '@/common/components/text/DateText';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { OptionsPopoverModal } from '@/common/components/popover/OptionsPopoverModal';
import { usePopover } from '@/common/components/popover/usePopover';
import { ProfileLink } from '@/common/components/people/ProfileLink';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { useMe } from '@/features/people/data/useMe';
import { useMeTagsIds } from '@/features/people/data/useMeTags';
import { lightHaptic } from '@/platform/system/haptics';
import { article } from '@/platform/keyboard/rowKeys';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { useAppConfig } from '@/src/state/useAppConfig';
import { type CommentPicture, type CommentRecord, REACTIONS, readComment } from '../data/commentRecord';
import { useComments, useReaction } from '../data/useComments';
import { commentsStyles } from './comments.styles';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize } from '@/src/state/storeHooks';

type Props = {
  docId: string;
  item: CommentRecord;
  /** Omitted for a reply, which cannot be replied to. */
  onReply?: () => void;
  /** The comment's replies. */
  children?: ReactNode;
};

/** One comment. A malformed one is left out, so that the others stay readable. */
export const CommentItem = (props: Props) => (
  <ErrorBoundary>
    <Comment {...props} />
  </ErrorBoundary>
);

/** A long press opens a menu with the reactions, "reply" and "delete". */
function Comment({ docId, item, onReply, children }: Props) {
  const { user, date, all } = item;
  const { text, attachement } = readComment(item);
  const { ref, open, close, popover } = usePopover();
  const counted = REACTIONS.filter(({ key }) => all[key] > 0);
  const { reactions, options } = useCommentActions({ docId, item, onReply });
  const actions = [...reactions, ...options];
  function openMenu() {
    if (actions.length === 0) return;
    lightHaptic();
    open();
  }
  function run(name: string) {
    close();
    actions.find(({ key }) => key === name)?.action();
  }
  const sheet = commentsStyles.style;
  const picture = attachement?.payload;
  return (
    <View {...article([getFullName(user), text].filter(Boolean).join(', '))} style={sheet.comment}>
      <ProfileLink userId={user?.userId} label={getFullName(user)} style={sheet.faceLink}>
        <ImageOpti
          source={{ uri: user?.profile?.pic || AppConstants.DEFAULT_PROFILE }}
          format="profile"
          style={onReply ? sheet.face : sheet.smallFace}
        />
      </ProfileLink>
      <View style={sheet.column}>
        <View style={sheet.names}>
          <ShortText style={sheet.name}>{getFullName(user)}</ShortText>
          <DateText value={date} size="small" />
        </View>
        <View ref={ref} collapsable={false} style={sheet.bubblePlace}>
          <Touchable
            activeOpacity={0.7}
            onLongPress={openMenu}
            accessibilityActions={actions.map(({ key, label }) => ({ name: key, label }))}
            onAccessibilityAction={({ nativeEvent }) => run(nativeEvent.actionName)}
            style={[sheet.bubble, !item.messageId && sheet.pending]}
          >
            {picture && (
              <ImageOpti
                source={{ uri: picture.url }}
                format="card"
                disableProgressive
                style={[sheet.picture, sizeOf(picture.dimensions)]}
              />
            )}
            {text ? <Text style={sheet.text}>{text}</Text> : null}
          </Touchable>
          {counted.length > 0 && (
            <Pressable {...NOT_ACCESSIBLE} onLongPress={openMenu} style={sheet.badge}>
              {counted.map(({ key, label }) => (
                <Text key={key} style={sheet.count}>
                  {label} {all[key]}
                </Text>
              ))}
            </Pressable>
          )}
        </View>
        {children}
      </View>
      {popover.visible && (
        <OptionsPopoverModal
          {...popover}
          opts={options.map((option) => ({ ...option, action: () => run(option.key) }))}
          horizontal
          direction={-1}
          reactions={reactions}
          handleReaction={({ key }) => run(key)}
        />
      )}
    </View>
  );
}

/** GIFs have many sizes: they are scaled down to this width to fit the comment column. */
const MAX_IMAGE_WIDTH = 240;
function sizeOf(dimensions?: CommentPicture['dimensions'] | null) {
  const { width, height } = dimensions ?? { width: MAX_IMAGE_WIDTH, height: MAX_IMAGE_WIDTH };
  const scale = Math.min(1, MAX_IMAGE_WIDTH / width);
  return { width: width * scale, height: height * scale };
}

/** The reactions and menu options that the user has for a comment. */
function useCommentActions({ docId, item, onReply }: Props) {
  const t = useLocalize();
  const { deleteComments } = useComments(docId);
  const { requestReact } = useReaction(docId);
  const isMine = useMe().userId === item.user?.userId;
  const isModerator = useIsModerator();
  const { messageId } = item;
  // An optimistic comment has no server id yet, so it has no actions.
  if (!messageId) return { reactions: [], options: [] };
  const option = (key: 'reply' | 'delete', action: () => void) => ({
    key,
    icon: key,
    label: t(`comments_${key}`),
    action,
  });
  return {
    reactions: REACTIONS.map((reaction) => ({
      ...reaction,
      me: Boolean(item.me[reaction.key]),
      action: () => requestReact(reaction, messageId),
    })),
    options: [
      ...(onReply ? [option('reply', onReply)] : []),
      ...(isMine || isModerator ? [option('delete', () => deleteComments(messageId))] : []),
    ],
  };
}

/** Moderators may delete every comment. A user is a moderator if the app configuration lists one of their tags. */
function useIsModerator(): boolean {
  const { documentComments } = useAppConfig().config;
  const { meTagsIds } = useMeTagsIds();
  const { allowedTagUsers } = (documentComments ?? {}) as { allowedTagUsers?: readonly number[] };
  return meTagsIds.some((tagId) => allowedTagUsers?.includes(Number(tagId)));
}
