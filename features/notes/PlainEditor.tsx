import { useRef, useState } from 'react';
import { Text, TextInput, type TextInputProps, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { KeyboardScrollView } from '@/common/components/fields/KeyboardScrollView';
import { TextButton } from '@/common/components/buttons/TextButton';
import { QUIET } from '@/common/components/theme/quiet';
import type { ArticleBlock } from './data/noteContent';
import { notesStyles } from './notes.styles';

type Props = {
  initialContent: readonly ArticleBlock[];
  onChange: (content: readonly ArticleBlock[]) => void;
  /** Lets the user take or choose a picture; nothing when they change their mind. */
  choosePicture: () => Promise<string | undefined>;
};
type Line = { key: number; block: ArticleBlock };

const LOOKS = { title: 'title', subTitle: 'subTitle', regular: 'regular' } as const;
const lookOf = (theme: string | undefined) =>
  theme && Object.hasOwn(LOOKS, theme) ? LOOKS[theme as keyof typeof LOOKS] : 'regular';
const text = (theme: string): ArticleBlock => ({ type: 'text', theme, value: '' });

/** A note always has a line to go on in; a new one has a title too. */
function toLines(content: readonly ArticleBlock[]): readonly Line[] {
  const blocks =
    content.length === 0
      ? [text('title'), text('regular')]
      : content.at(-1)?.type === 'text'
        ? content
        : [...content, text('regular')];
  return blocks.map((block, key) => ({ key, block }));
}

const isWritten = ({ type, value }: ArticleBlock) => type !== 'text' || Boolean(value?.trim());

/** Stands in for the editor page where that cannot be had, as in a cellar without a network: words, and pictures between them. */
export function PlainEditor({ initialContent, onChange, choosePicture }: Props) {
  const t = useLocalize();
  const [lines, setLines] = useState(() => toLines(initialContent));
  const current = useRef(lines);
  const focused = useRef<number>(undefined);
  const sheet = notesStyles.style;

  function change(next: readonly Line[]) {
    current.current = next;
    setLines(next);
    onChange(next.map(({ block }) => block).filter(isWritten));
  }
  const write = (key: number, value: string) =>
    change(current.current.map((line) => (line.key === key ? { key, block: { ...line.block, value } } : line)));
  async function insertPicture() {
    const url = await choosePicture();
    if (!url) return;
    const place = current.current.findIndex(({ key }) => key === focused.current) + 1 || current.current.length;
    const key = Math.max(...current.current.map((line) => line.key)) + 1;
    const added = [
      { key, block: { type: 'image', theme: 'boxed', url } },
      { key: key + 1, block: text('regular') },
    ];
    change([...current.current.slice(0, place), ...added, ...current.current.slice(place)]);
  }

  return (
    <KeyboardScrollView contentContainerStyle={sheet.paper}>
      {lines.map(({ key, block }, index) =>
        block.type === 'image' ? (
          <ImageOpti key={key} source={{ uri: block.url }} format="card" style={sheet.picture} />
        ) : (
          block.type === 'text' && (
            <Words
              key={key}
              block={block}
              placeholder={
                initialContent.length === 0 && index < 2 ? t(index === 0 ? 'note_title' : 'note_text') : undefined
              }
              autoFocus={initialContent.length === 0 && index === 0}
              onChangeText={(value) => write(key, value)}
              onFocus={() => {
                focused.current = key;
              }}
            />
          )
        ),
      )}
      <View style={sheet.tools}>
        <TextButton icon="add-photo" label={t('note_add_picture')} onPress={() => void insertPicture()} />
      </View>
    </KeyboardScrollView>
  );
}

type WordsProps = Pick<TextInputProps, 'placeholder' | 'autoFocus' | 'onChangeText' | 'onFocus'> & {
  block: ArticleBlock;
};

function Words({ block: { theme, value = '' }, ...field }: WordsProps) {
  const t = useLocalize();
  const sheet = notesStyles.style;
  const look = sheet[lookOf(theme)];
  return (
    <View style={sheet.line}>
      {/* Gives the field its height: browsers let no field grow by itself. */}
      <Text aria-hidden style={[look, sheet.measure]}>{`${value}\u200B`}</Text>
      <TextInput
        multiline
        scrollEnabled={false}
        accessibilityLabel={t(theme === 'title' ? 'note_title' : 'note_text')}
        placeholderTextColor={QUIET}
        value={value}
        {...field}
        style={[look, sheet.field]}
      />
    </View>
  );
}
