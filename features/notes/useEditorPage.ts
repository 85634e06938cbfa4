import { useEffect, useEffectEvent, useImperativeHandle, type Ref, useRef, useState } from 'react';
import { styleFactory } from '@/common/components/theme/styleFactory';
import { useIsInFront } from '@/common/components/useIsInFront';
import type { WebPageHandle } from '@/platform/WebPage.types';
import { parseJson } from '@/src/core/parseJson';
import { type ArticleBlock, createTemplate, mapPictures, picturesOf, readBlocks } from './data/noteContent';
import { toPagePicture } from './data/pagePicture';

/** Milliseconds between two questions for what is written: whoever closes the app a second later finds all of it. */
const ASK_EVERY = 500;
/** Milliseconds that a page gets to answer before nobody waits for it any more. */
const PATIENCE = 1000;

const THEME = {
  '--accent-color': '$accentColor',
  '--accent-color-out': '$accentColorSecondary',
  '--bold-font': '$boldFont',
  '--medium-font': '$mediumFont',
  '--regular-font': '$regularFont',
  '--light-font': '$lightFont',
};

export type EditorHandle = {
  /** Ends when everything that stands in the page has been handed to `onChange`. */
  read: () => Promise<void>;
};

type Options = {
  ref?: Ref<EditorHandle>;
  /** What the page begins with. Later values mean nothing: the page knows best. */
  initialContent: readonly ArticleBlock[];
  onChange: (content: readonly ArticleBlock[]) => void;
  /** Lets the user take or choose a picture of the device; nothing when they change their mind. */
  choosePicture: () => Promise<string | undefined>;
};

const mapBlocks = (blocks: readonly ArticleBlock[], toAddress: (url: string) => string) => mapPictures(createTemplate(blocks), toAddress).data.content!;

/**
 * The talk with the editor page. The page tells what is written in it only when it is asked, and the system may end it at any
 * moment; so it is asked all the time, and gets back what it said last.
 */
export function useEditorPage({ ref, initialContent, onChange, choosePicture }: Options) {
  const page = useRef<Pick<WebPageHandle, 'send'>>(null);
  const isInFront = useIsInFront();
  /** The note as the page knows it; nothing while the pictures of the device are read. */
  const blocks = useRef<readonly ArticleBlock[]>(undefined);
  const [isReadyToOpen, setReadyToOpen] = useState(false);
  const [loads, setLoads] = useState(0);
  /** Pictures of the device, by the address under which the page has them. */
  const addresses = useRef(new Map<string, string>());
  /** How often the page was asked, how often it has answered, and who waits for which answer. */
  const talk = useRef({ asked: 0, answered: 0, waiting: [] as { answer: number; done: () => void }[] });

  const tell = (type: string, payload?: unknown) => page.current?.send(JSON.stringify({ type, payload }));

  const [first] = useState(initialContent);
  useEffect(() => {
    let isGone = false;
    async function prepare() {
      const shown = new Map<string, string>();
      for (const address of picturesOf(createTemplate(first))) {
        if (/^https?:/.test(address)) continue;
        const picture = await toPagePicture(address);
        if (picture) {
          shown.set(address, picture);
          addresses.current.set(picture, address);
        }
      }
      if (isGone) return;
      blocks.current = mapBlocks(first, (url) => shown.get(url) ?? url);
      setReadyToOpen(true);
    }
    void prepare();
    return () => {
      isGone = true;
    };
  }, [first]);

  const isOpen = isReadyToOpen && loads > 0;
  useEffect(() => {
    if (!isOpen) return;
    talk.current = { ...talk.current, asked: 0, answered: 0 };
    tell('setTheme', Object.fromEntries(Object.entries(THEME).map(([name, variable]) => [name, styleFactory.value(variable)])));
    tell('setInitialContent', blocks.current);
  }, [isOpen, loads]);

  function ask() {
    talk.current.asked += 1;
    tell('exportTemplate');
  }
  const askAgain = useEffectEvent(() => {
    if (talk.current.asked === talk.current.answered) ask();
  });
  useEffect(() => {
    if (!isOpen || !isInFront) return undefined;
    const timer = setInterval(() => askAgain(), ASK_EVERY);
    return () => {
      clearInterval(timer);
      // Another screen covers this one, for who knows how long.
      ask();
    };
  }, [isOpen, isInFront, loads]);

  function finishWaits() {
    const { waiting, answered } = talk.current;
    for (const { done } of waiting.filter(({ answer }) => answer <= answered)) done();
    talk.current.waiting = waiting.filter(({ answer }) => answer > answered);
  }
  async function read() {
    if (!isOpen || !page.current) return;
    ask();
    const answer = talk.current.asked;
    await new Promise<void>((done) => {
      talk.current.waiting.push({ answer, done });
      setTimeout(done, PATIENCE);
    });
  }
  useImperativeHandle(ref, () => ({ read }));

  function hold(article: readonly ArticleBlock[]) {
    blocks.current = article;
    onChange(mapBlocks(article, (url) => addresses.current.get(url) ?? url));
  }

  /** It is put where the user writes. */
  async function insertPicture() {
    const address = await choosePicture();
    const picture = address && (await toPagePicture(address));
    if (!picture) return;
    addresses.current.set(picture, address);
    tell('insertPicture', picture);
    await read();
    const held = blocks.current ?? [];
    // The camera takes much memory, for which the system may have ended the page: the next one gets the picture with the rest.
    if (!held.some(({ url }) => url === picture)) hold([...held, { type: 'image', theme: 'boxed', url: picture }]);
  }

  return {
    page,
    isOpen,
    onReady: () => setLoads((count) => count + 1),
    onText(text: string) {
      const { type, payload } = parseJson<{ type?: unknown; payload?: { article?: unknown } }>(text, {});
      if (type === 'uploadPicture') void insertPicture();
      const article = type === 'templateExported' ? readBlocks(payload?.article) : undefined;
      if (!article) return;
      hold(article);
      talk.current.answered += 1;
      finishWaits();
    },
  };
}
