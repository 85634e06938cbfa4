import { useEffect, useEffectEvent, useImperativeHandle, type Ref, useRef, useState } from 'react';
import { useAppDispatch } from '@/common/components/connected';
import type { HostedPageHandle } from '@/common/components/hostedPage/HostedPage';
import { styleFactory } from '@/common/components/theme/styleFactory';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import type { CallResult } from '@/src/core/callResult';
import { parseJson } from '@/src/core/parseJson';
import { isRejection } from '@/src/services/graphqlClient';
import { type ArticleBlock, createTemplate, mapPictures, picturesOf, readBlocks } from './data/noteContent';
import { actions } from './data/notes';
import { toEditorDataUri } from './data/toEditorDataUri';

/** How often to read the note from the hosted editor page. Closing the app loses at most this much typing. */
const POLL_INTERVAL_MS = 500;
const EXPORT_TIMEOUT_MS = 3000;

const THEME = {
  '--accent-color': '$accentColor',
  '--accent-color-out': '$accentColorSecondary',
  '--bold-font': '$boldFont',
  '--medium-font': '$mediumFont',
  '--regular-font': '$regularFont',
  '--light-font': '$lightFont',
};

export type EditorHandle = {
  /** Passes the editor page's current content to `onChange`. Resolves to false if the page did not respond. */
  read: () => Promise<boolean>;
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

/** Connects the app to the hosted editor page. Restores the note if the system kills and reloads the WebView. */
export function useEditorPage({ ref, initialContent, onChange, choosePicture }: Options) {
  const dispatch = useAppDispatch();
  const page = useRef<HostedPageHandle>(null);
  const isScreenFocused = useIsScreenFocused();
  /** The note's content in the editor page, where local images are data URIs. Undefined until the editor can open. */
  const blocks = useRef<readonly ArticleBlock[]>(undefined);
  const [isReadyToOpen, setReadyToOpen] = useState(false);
  const [loads, setLoads] = useState(0);
  /** Maps the data URIs given to the editor page back to local file URIs. */
  const localUris = useRef(new Map<string, string>());
  /** Callbacks that wait for the editor page to send the note's content, oldest first. */
  const pendingExports = useRef<((isAnswered: boolean) => void)[]>([]);
  const exportCount = useRef(0);

  const [first] = useState(initialContent);
  useEffect(() => {
    let isUnmounted = false;
    async function prepare() {
      const shown = new Map<string, string>();
      for (const fileUri of picturesOf(createTemplate(first))) {
        if (/^https?:/.test(fileUri)) continue;
        const picture = await toEditorDataUri(fileUri);
        if (picture) {
          shown.set(fileUri, picture);
          localUris.current.set(picture, fileUri);
        }
      }
      if (isUnmounted) return;
      blocks.current = mapBlocks(first, (url) => shown.get(url) ?? url);
      setReadyToOpen(true);
    }
    void prepare();
    return () => {
      isUnmounted = true;
    };
  }, [first]);

  const isOpen = isReadyToOpen && loads > 0;
  useEffect(() => {
    if (!isOpen) return;
    for (const finish of pendingExports.current.slice()) finish(false);
    page.current?.setTheme(
      Object.fromEntries(Object.entries(THEME).map(([name, variable]) => [name, String(styleFactory.value(variable))])),
    );
    page.current?.call('setInitialContent', blocks.current);
  }, [isOpen, loads]);

  async function read() {
    // Without a hosted page, `PlainEditor` is in use. It reports every change itself, so there is nothing to read.
    if (!page.current) return true;
    if (!isOpen) return false;
    return new Promise<boolean>((resolve) => {
      // Responses cannot be matched to requests. So after a timeout, any response that arrived meanwhile counts.
      const exportsBefore = exportCount.current;
      const timeout = setTimeout(() => finish(exportCount.current > exportsBefore), EXPORT_TIMEOUT_MS);
      function finish(isAnswered: boolean) {
        clearTimeout(timeout);
        pendingExports.current = pendingExports.current.filter((other) => other !== finish);
        resolve(isAnswered);
      }
      pendingExports.current.push(finish);
      page.current?.call('exportTemplate');
    });
  }
  useImperativeHandle(ref, () => ({ read }));

  const poll = useEffectEvent(() => pendingExports.current.length === 0 && read());
  const readOnBlur = useEffectEvent(read);
  useEffect(() => {
    if (!isOpen || !isScreenFocused) return undefined;
    const timer = setInterval(() => void poll(), POLL_INTERVAL_MS);
    return () => {
      clearInterval(timer);
      void readOnBlur();
    };
  }, [isOpen, isScreenFocused]);

  function setContent(article: readonly ArticleBlock[]) {
    blocks.current = article;
    onChange(mapBlocks(article, (url) => localUris.current.get(url) ?? url));
  }

  /** Uploads an image and returns its URL. Offline, returns a data URI; the image is then uploaded with the note. */
  async function toPageUrl(localUri: string) {
    const upload = await new Promise<CallResult<string>>((resolve) =>
      dispatch(actions.requestUploadPicture(localUri, resolve)),
    );
    if (upload.ok) return upload.data;
    const dataUri = isRejection(upload.error) ? undefined : await toEditorDataUri(localUri);
    if (dataUri) localUris.current.set(dataUri, localUri);
    return dataUri;
  }

  async function insertPicture() {
    const localUri = await choosePicture();
    const picture = localUri && (await toPageUrl(localUri));
    if (!picture) return;
    page.current?.call('insertPicture', picture);
    await read();
    const held = blocks.current ?? [];
    // Android or iOS may unload the editor page while the camera is open. The new image is then missing: append it.
    if (!held.some(({ url }) => url === picture))
      setContent([...held, { type: 'image', theme: 'boxed', url: picture }]);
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
      setContent(article);
      exportCount.current += 1;
      pendingExports.current[0]?.(true);
    },
  };
}
