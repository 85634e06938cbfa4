import { Text } from 'react-native';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { ProfileLink } from '@/common/components/people/ProfileLink';
import { UserRow } from '@/common/components/people/UserRow';
import { articleStyles } from './ArticleTemplate.styles';

type Props = NonNullable<PageTemplateProps['byline']>;

/** Over the first words: what the whole is called. */
export const Rubric = ({ title }: Props) => <Text style={articleStyles.style.rubric}>{title}</Text>;

/** Below the headline: who wrote it, and when. */
export const Byline = ({ author, date }: Props) =>
  author ? (
    <ProfileLink userId={author.userId} style={articleStyles.style.byline}>
      <UserRow userId={author.userId} author={author} date={date} />
    </ProfileLink>
  ) : null;
