import { useWindowDimensions } from 'react-native';
import { TemplateSlot } from '@/common/components/templates';
import type { NoteTemplate } from './data/noteContent';

/** A note to read: it looks like every other article, and its pictures open when they are touched. */
export function ArticleRenderer({ header, content }: NoteTemplate['data']) {
  const { width, height } = useWindowDimensions();
  const items = (content ?? []).map(({ value, ...block }) => (block.type === 'text' ? { ...block, content: value } : block));
  return (
    <TemplateSlot
      category="insight"
      name="ArticleTemplate"
      props={{ data: { header, content: items }, pageWidth: width, pageHeight: height, headerHeight: 0, footerHeight: 0 }}
    />
  );
}
