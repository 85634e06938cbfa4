import { Text } from 'react-native';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { ProfileLink } from '@/common/components/people/ProfileLink';
import { UserRow } from '@/common/components/people/UserRow';
import { articleStyles } from './ArticleTemplate.styles';

type Props = NonNullable<PageTemplateProps['byline']>;

/** The document's title, shown in small type above the article's text. */
export const Kicker = ({ title }: Props) => <Text style={articleStyles.style.kicker}>{title}</Text>;

/** The author and date, shown below the headline. */
export const Byline = ({ author, date }: Props) =>
  author ? (
    <ProfileLink userId={author.userId} style={articleStyles.style.byline}>
      <UserRow userId={author.userId} author={author} date={date} />
    </ProfileLink>
  ) : null;
