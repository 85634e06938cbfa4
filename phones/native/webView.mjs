/** Mocks the native web view. It always shows the same page: a simple mock of the notes editor. */
import { soon } from './clock.mjs';
import { callableModules, link } from './reactNative.mjs';
import { activeNodes, send, onViewCommand, onViewMounted } from './screen.mjs';

const { host } = globalThis;
const isAndroid = host.system === 'android';
const currentView = () => [...activeNodes()].findLast(({ name }) => name === 'RNCWebView');
const urlOf = ({ props }) => props.newSource.uri;

/** Emits a web view's message or navigation request to the app, in the format that the platform uses. */
function emit(name, details) {
  const view = currentView();
  if (!view) return;
  const nativeEvent = { url: urlOf(view), ...details };
  if (isAndroid)
    callableModules
      .RNCWebViewMessagingModule()
      [`on${name}`]({ nativeEvent, messagingModuleName: view.props.messagingModuleName });
  else send(view, `top${name}`, { isTopFrame: true, ...nativeEvent });
}

/** Lets tests inspect and control the mock notes editor that the web view shows. */
export const webPage = {
  styles: [],
  /** The note's content in the editor. Undefined until the app has called `setInitialContent`. */
  blocks: undefined,
  isAnswering: true,
  isReachable: true,
  /** Whether a page that is mounted finishes loading. Before that, it responds already, but is empty. */
  isFast: true,
  /** Whether the app allowed the last navigation that a test simulated with `webPage.navigate`. */
  mayNavigate: undefined,
  post: (message) => soon(() => emit('Message', { data: JSON.stringify(message) })),
  /** Simulates the system ending the page's process to free memory. */
  kill: () => soon(() => send(currentView(), isAndroid ? 'topRenderProcessGone' : 'topContentProcessDidTerminate')),
  finishLoading: () => soon(() => send(currentView(), 'topLoadingFinish', { url: urlOf(currentView()) })),
  navigate: (url) => soon(() => emit('ShouldStartLoadWithRequest', { url, lockIdentifier: 1 })),
};

const pageGlobals = {
  setInitialContent: (blocks) => void (webPage.blocks = blocks),
  exportTemplate: () =>
    webPage.isAnswering && webPage.post({ type: 'templateExported', payload: { article: webPage.blocks ?? [] } }),
  insertPicture: (url) => void webPage.blocks.push({ type: 'image', theme: 'boxed', url }),
  document: {
    createElement: () => ({}),
    head: { appendChild: ({ textContent }) => webPage.styles.push(textContent) },
  },
};

link({
  RNCWebViewModule: { shouldStartLoadWithLockIdentifier: (mayNavigate) => void (webPage.mayNavigate = mayNavigate) },
});

onViewMounted('RNCWebView', (view) => {
  Object.assign(webPage, { styles: [], blocks: undefined });
  const url = urlOf(view);
  // Android sends the "finished" event even for a failed load, before the error.
  if (webPage.isFast && (webPage.isReachable || isAndroid)) soon(() => send(view, 'topLoadingFinish', { url }));
  if (!webPage.isReachable)
    soon(() => send(view, 'topLoadingError', { url, code: -2, description: 'The host was not found.' }));
});

onViewCommand('injectJavaScript', (view, script) => {
  const location = { origin: /^\w+:\/\/[^/]+/.exec(urlOf(view))[0] };
  new Function('location', ...Object.keys(pageGlobals), script)(location, ...Object.values(pageGlobals));
});
