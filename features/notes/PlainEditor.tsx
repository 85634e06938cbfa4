import { useRef, useState } from 'react';
import { type TextInputProps, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { GrowingInput } from '@/common/components/fields/GrowingInput';
import { KeyboardScrollView } from '@/common/components/fields/KeyboardScrollView';
import { TextButton } from '@/common/components/buttons/TextButton';
import { useLocalize } from '@/src/state/storeHooks';
import type { ArticleBlock } from './data/noteContent';
import { notesStyles } from './notes.styles';

type Props = {
  initialContent: readonly ArticleBlock[];
  onChange: (content: readonly ArticleBlock[]) => void;
  /** Lets the user take or pick an image. Resolves to undefined if they cancel. */
  choosePicture: () => Promise<string | undefined>;
};
type Line = { key: number; block: ArticleBlock };

const TEXT_STYLES = { title: 'title', subTitle: 'subTitle', regular: 'regular' } as const;
const textStyleOf = (theme: string | undefined) =>
  theme && Object.hasOwn(TEXT_STYLES, theme) ? TEXT_STYLES[theme as keyof typeof TEXT_STYLES] : 'regular';
const text = (theme: string): ArticleBlock => ({ type: 'text', theme, value: '' });

/** Ensures that a note ends with a text line to type in. A new note also gets a title line. */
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

/** A native fallback editor for text and images, used when the hosted editor page cannot load, e.g. offline. */
export function PlainEditor({ initialContent, onChange, choosePicture }: Props) {
  const t = useLocalize();
  const [lines, setLines] = useState(() => toLines(initialContent));
  const [isNew] = useState(initialContent.length === 0);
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
            <TextBlockInput
              key={key}
              block={block}
              placeholder={isNew && index < 2 ? t(index === 0 ? 'note_title' : 'note_text') : undefined}
              autoFocus={isNew && index === 0}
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

type TextBlockInputProps = Pick<TextInputProps, 'placeholder' | 'autoFocus' | 'onChangeText' | 'onFocus'> & {
  block: ArticleBlock;
};

function TextBlockInput({ block: { theme, value = '' }, ...field }: TextBlockInputProps) {
  const t = useLocalize();
  const sheet = notesStyles.style;
  return (
    <GrowingInput
      scrollEnabled={false}
      accessibilityLabel={t(theme === 'title' ? 'note_title' : 'note_text')}
      value={value}
      {...field}
      style={sheet[textStyleOf(theme)]}
      boxStyle={sheet.line}
    />
  );
}
