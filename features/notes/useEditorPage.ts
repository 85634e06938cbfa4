import { useEffect, useEffectEvent, useImperativeHandle, type Ref, useRef, useState } from 'react';
import type { HostedPageHandle } from '@/common/components/hostedPage/HostedPage';
import { styleFactory } from '@/common/components/theme/styleFactory';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { parseJson } from '@/src/core/parseJson';
import { type ArticleBlock, createTemplate, mapPictures, picturesOf, readBlocks } from './data/noteContent';
import { toEditorDataUri } from './data/toEditorDataUri';

const EXPORT_TIMEOUT_MS = 3000;
/** How long, and how often, a page that is still empty is asked whether it has opened the note. */
const OPEN_TIMEOUT_MS = 30_000;
const OPEN_INTERVAL_MS = 250;

const THEME = {
  '--accent-color': '$accentColor',
  '--accent-color-out': '$accentColorSecondary',
  '--bold-font': '$boldFont',
  '--medium-font': '$mediumFont',
  '--regular-font': '$regularFont',
  '--light-font': '$lightFont',
};

export type EditorHandle = {
  /**
   * Passes the editor page's current content to `onChange`. Resolves to false if the page does not respond. With
   * `isSave`, waits for a page that is still opening the note, and resolves to false if it does not open it.
   */
  read: (isSave?: boolean) => Promise<boolean>;
};

type Options = {
  ref?: Ref<EditorHandle>;
  /** The note's content when the editor opens. Later values are ignored: the editor page then has its own state. */
  initialContent: readonly ArticleBlock[];
  onChange: (content: readonly ArticleBlock[]) => void;
  /** Lets the user take or pick an image. Resolves to undefined if they cancel. */
  choosePicture: () => Promise<string | undefined>;
};

const mapBlocks = (blocks: readonly ArticleBlock[], mapUrl: (url: string) => string) =>
  mapPictures(createTemplate(blocks), mapUrl).data.content!;

/** Returns a data URI for a local image, and records which image it is. */
async function toPageUrl(localUri: string, localUris: Map<string, string>) {
  const dataUri = await toEditorDataUri(localUri);
  if (dataUri) localUris.set(dataUri, localUri);
  return dataUri;
}

const wordsOf = (blocks: readonly ArticleBlock[]) => blocks.flatMap(({ value }) => value?.match(/\S+/g) ?? []);

/** Whether the editor page's content is this note, perhaps edited. A page that is still opening the note is empty. */
function isFromNote(article: readonly ArticleBlock[], note: readonly ArticleBlock[]) {
  const words = wordsOf(note);
  if (words.length === 0) return article.length >= note.length;
  const shown = new Set(wordsOf(article));
  return words.filter((word) => shown.has(word)).length >= words.length / 2;
}

type Article = readonly ArticleBlock[] | undefined;

/**
 * Connects the app to the hosted editor page. Restores the note if the system kills and reloads the WebView.
 * Never asks for the content while the user types, because a page may end the editing then. In a browser, which may
 * close at any moment, a page may export the content unasked.
 */
export function useEditorPage({ ref, initialContent, onChange, choosePicture }: Options) {
  const page = useRef<HostedPageHandle>(null);
  const isScreenFocused = useIsScreenFocused();
  /** The note's content in the editor page, where local images are data URIs. Undefined until the editor can open. */
  const blocks = useRef<Article>(undefined);
  const [isReadyToOpen, setReadyToOpen] = useState(false);
  const [loads, setLoads] = useState(0);
  /**
   * Whether the page has exported the note since it was last loaded. From then on, each of its exports replaces the note,
   * an empty one too. Until then, its exports are ignored: a page that is still opening the note is empty.
   */
  const hasNote = useRef(false);
  /** Maps the data URIs given to the editor page back to local file URIs. */
  const localUris = useRef(new Map<string, string>());
  /** The callbacks of `readPage`, which waits for exports, oldest first. */
  const pendingExports = useRef<readonly ((article: Article) => void)[]>([]);

  const [first] = useState(initialContent);
  useEffect(() => {
    async function prepare() {
      const shown = new Map<string, string | undefined>();
      for (const uri of picturesOf(createTemplate(first)))
        if (!/^https?:/.test(uri)) shown.set(uri, await toPageUrl(uri, localUris.current));
      blocks.current = mapBlocks(first, (url) => shown.get(url) ?? url);
      setReadyToOpen(true);
    }
    void prepare();
  }, [first]);

  /** Asks the page for its content. Resolves to undefined if the page does not respond. */
  const readPage = () =>
    new Promise<Article>((resolve) => {
      function finish(article: Article) {
        clearTimeout(timeout);
        pendingExports.current = pendingExports.current.filter((other) => other !== finish);
        resolve(article);
      }
      const timeout = setTimeout(finish, EXPORT_TIMEOUT_MS);
      pendingExports.current = [...pendingExports.current, finish];
      page.current?.call('exportTemplate');
    });

  /** Reads the page, repeatedly until `timeout` while it is still opening the note. */
  async function readOpenedNote(timeout: number) {
    const end = Date.now() + timeout;
    let article = await readPage();
    while (article?.length === 0 && !hasNote.current && Date.now() < end) {
      await new Promise((resolve) => setTimeout(resolve, OPEN_INTERVAL_MS));
      article = await readPage();
    }
    return article;
  }

  const isOpen = isReadyToOpen && loads > 0;
  async function read(isSave = false) {
    // Without a hosted page, `PlainEditor` is in use. It reports every change itself, so there is nothing to read.
    if (!page.current) return true;
    if (!isOpen) return !isSave;
    const article = await readOpenedNote(isSave ? EXPORT_TIMEOUT_MS : 0);
    // A page that cannot show all of the note never seems to have it. The user saves what they see.
    if (isSave && !hasNote.current && article?.length) setContent(article);
    return article !== undefined && (!isSave || hasNote.current || article.length > 0);
  }
  useImperativeHandle(ref, () => ({ read }));

  function openNote() {
    page.current?.call('setInitialContent', blocks.current);
    // An empty page already has an empty note. Asking it could take the focus from the user, who may be typing.
    hasNote.current ||= isFromNote([], blocks.current ?? []);
    if (!hasNote.current) void readOpenedNote(OPEN_TIMEOUT_MS);
  }
  const startPage = useEffectEvent(async () => {
    // A page that was reloaded has forgotten these requests. It is empty until it opens the note.
    for (const finish of pendingExports.current) finish([]);
    page.current?.setTheme(
      Object.fromEntries(Object.entries(THEME).map(([name, variable]) => [name, String(styleFactory.value(variable))])),
    );
    // A page that reports a second load may still have the note, with newer text than the app knows.
    if (loads === 1 || !(await readPage())?.length || !hasNote.current) openNote();
  });
  useEffect(() => {
    if (isOpen) void startPage();
  }, [isOpen, loads]);

  const readOnBlur = useEffectEvent(read);
  useEffect(() => {
    if (isOpen && isScreenFocused) return () => void readOnBlur();
    return undefined;
  }, [isOpen, isScreenFocused]);

  function setContent(article: readonly ArticleBlock[]) {
    blocks.current = article;
    onChange(mapBlocks(article, (url) => localUris.current.get(url) ?? url));
  }

  function handleExport(article: readonly ArticleBlock[]) {
    hasNote.current ||= isFromNote(article, blocks.current ?? []);
    if (hasNote.current) setContent(article);
    pendingExports.current[0]?.(article);
  }

  /** Adds an image that the user takes or picks. It is uploaded when the note is saved. */
  async function insertPicture() {
    // Android or iOS may unload the editor page while the camera is open.
    void readPage();
    const localUri = await choosePicture();
    const url = localUri && (await toPageUrl(localUri, localUris.current));
    if (!url) return;
    setContent([...(blocks.current ?? []), { type: 'image', theme: 'boxed', url }]);
    const article = await readPage();
    if (!article || !hasNote.current) return openNote();
    page.current?.call('insertPicture', url);
    await readPage();
  }

  return {
    page,
    isOpen,
    onReady() {
      hasNote.current = false;
      setLoads((count) => count + 1);
    },
    onText(text: string) {
      const { type, payload } = parseJson<{ type?: unknown; payload?: { article?: unknown } }>(text, {});
      if (type === 'uploadPicture') void insertPicture();
      const article = readBlocks(payload?.article);
      if (article && type === 'templateExported') handleExport(article);
    },
  };
}
