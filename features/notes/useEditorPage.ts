import { useEffect, useEffectEvent, useImperativeHandle, type Ref, useRef, useState } from 'react';
import { useAppDispatch } from '@/common/components/connected';
import type { HostedPageHandle } from '@/common/components/hostedPage/HostedPage';
import { styleFactory } from '@/common/components/theme/styleFactory';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import type { CallResult } from '@/src/core/callResult';
import { parseJson } from '@/src/core/parseJson';
import { isRefusal } from '@/src/services/graphqlClient';
import { type ArticleBlock, createTemplate, mapPictures, picturesOf, readBlocks } from './data/noteContent';
import { actions } from './data/notes';
import { toPagePicture } from './data/pagePicture';

/** The page is polled for its content, so that closing the app loses at most this much typing. */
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
  /** Passes the page's current content to `onChange`. False when the page did not answer. */
  read: () => Promise<boolean>;
};

type Options = {
  ref?: Ref<EditorHandle>;
  /** What the page begins with. Later values mean nothing: the page knows best. */
  initialContent: readonly ArticleBlock[];
  onChange: (content: readonly ArticleBlock[]) => void;
  /** Lets the user take or choose a picture of the device; nothing when they change their mind. */
  choosePicture: () => Promise<string | undefined>;
};

const mapBlocks = (blocks: readonly ArticleBlock[], toAddress: (url: string) => string) =>
  mapPictures(createTemplate(blocks), toAddress).data.content!;

/**
 * The protocol with the editor page. The page reports its content only when asked, and the system may kill it at any moment,
 * so it is polled, and after a reload it gets back what it last reported.
 */
export function useEditorPage({ ref, initialContent, onChange, choosePicture }: Options) {
  const dispatch = useAppDispatch();
  const page = useRef<HostedPageHandle>(null);
  const isScreenFocused = useIsScreenFocused();
  /** The note as the page knows it; nothing while the pictures of the device are read. */
  const blocks = useRef<readonly ArticleBlock[]>(undefined);
  const [isReadyToOpen, setReadyToOpen] = useState(false);
  const [loads, setLoads] = useState(0);
  /** Pictures of the device, by the address under which the page has them. */
  const addresses = useRef(new Map<string, string>());
  /** One callback for each `exportTemplate` call that is not answered yet, oldest first. */
  const pendingExports = useRef<((isAnswered: boolean) => void)[]>([]);
  const exportCount = useRef(0);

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
    for (const finish of pendingExports.current.slice()) finish(false);
    page.current?.setTheme(
      Object.fromEntries(Object.entries(THEME).map(([name, variable]) => [name, String(styleFactory.value(variable))])),
    );
    page.current?.call('setInitialContent', blocks.current);
  }, [isOpen, loads]);

  async function read() {
    // The plain editor has taken over, and reports every change by itself.
    if (!page.current) return true;
    if (!isOpen) return false;
    return new Promise<boolean>((resolve) => {
      // If the page dropped an earlier call, this call's answer was credited to that one.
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

  function hold(article: readonly ArticleBlock[]) {
    blocks.current = article;
    onChange(mapBlocks(article, (url) => addresses.current.get(url) ?? url));
  }

  /** The uploaded picture's URL. Without a network the page gets a data URI, and the picture is uploaded with the note. */
  async function toPageUrl(localUri: string) {
    const upload = await new Promise<CallResult<string>>((resolve) =>
      dispatch(actions.requestUploadPicture(localUri, resolve)),
    );
    if (upload.ok) return upload.data;
    const dataUri = isRefusal(upload.error) ? undefined : await toPagePicture(localUri);
    if (dataUri) addresses.current.set(dataUri, localUri);
    return dataUri;
  }

  async function insertPicture() {
    const localUri = await choosePicture();
    const picture = localUri && (await toPageUrl(localUri));
    if (!picture) return;
    page.current?.call('insertPicture', picture);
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
      exportCount.current += 1;
      pendingExports.current[0]?.(true);
    },
  };
}
