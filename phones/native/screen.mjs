/** Mocks the Fabric UI manager: holds the rendered view tree, fakes a rough layout, and dispatches events. */
import { later, soon } from './clock.mjs';

const { host } = globalThis;

const WIDTH = 390;
const LINE_HEIGHT = 60;
const SCREEN_HEIGHT = 700;

let eventHandler = () => {};
const trees = new Map();
const laidOut = new Set();
const watchers = new Map();
/** Registers a callback that runs when a native view of this name is mounted. */
export const onViewMounted = (name, act) => void watchers.set(name, act);
const commands = new Map();
/** Registers a handler for a command that the app sends to a native view. */
export const onViewCommand = (name, act) => void commands.set(name, act);

function* walk(nodes) {
  for (const node of nodes) {
    yield node;
    yield* walk(node.children);
  }
}

export const nodes = () => walk([...trees.values()].flat());
export const send = (node, event, payload = {}) => eventHandler(node.handle, event, { target: node.tag, ...payload });

const MODAL_ANIMATION_MS = 500;
/** The modals that are open or closing, by tag, each with the modal or root (0) over which it opened. */
const modals = new Map();

function* findModals(found, parent = 0) {
  for (const node of found) {
    const isModal = /ModalHostView/.test(node.name) && node.props.visible !== false;
    if (isModal) yield [node, parent];
    yield* findModals(node.children, isModal ? node.tag : parent);
  }
}

/** Opens and closes modals as iOS does, which drops a modal while another one is open or closing in the same place. */
function updateModals() {
  const visible = new Map([...findModals([...trees.values()].flat())].map(([node, parent]) => [node.tag, parent]));
  for (const [tag, modal] of modals) {
    if (visible.has(tag) || modal.isClosing) continue;
    if ([...modals.values()].some(({ parent }) => parent === tag))
      host.fail('A modal closed before the one over it: iOS would close only the upper one.');
    modal.isClosing = true;
    void later(undefined, MODAL_ANIMATION_MS).then(() => {
      modals.delete(tag);
      const node = [...nodes()].find((each) => each.tag === tag);
      if (node) send(node, 'topDismiss');
    });
  }
  for (const [tag, parent] of visible) {
    if (modals.has(tag) && !modals.get(tag).isClosing) continue;
    if ([...modals.values()].some((modal) => modal.parent === parent))
      host.fail('A modal opened while another one was open or closing: iOS would not show it.');
    modals.set(tag, { parent, isClosing: false });
  }
}

/** Gives new views a fake size: lists and screens are as high as the phone, all others as high as a line of text. */
function layOut(tree) {
  for (const node of walk(tree)) {
    if (laidOut.has(node.tag)) continue;
    laidOut.add(node.tag);
    watchers.get(node.name)?.(node);
    if (!node.props.onLayout) continue;
    const isFullHeight =
      /Scroll|Screen|Provider|Root/.test(node.name) || node.props.flex === 1 || node.props.flexGrow === 1;
    send(node, 'topLayout', {
      layout: { x: 0, y: 0, width: WIDTH, height: isFullHeight ? SCREEN_HEIGHT : LINE_HEIGHT },
    });
  }
}

const copy = (node, props = {}, children = [...node.children]) => ({
  ...node,
  props: { ...node.props, ...props },
  children,
});

globalThis.nativeFabricUIManager = {
  createNode: (tag, name, _root, props, handle) => ({
    tag,
    name,
    props: props ?? {},
    handle,
    children: [],
    // Marks a native object, which the worklets library passes on without copying it.
    REANIMATED_MAGIC_KEY: true,
  }),
  cloneNode: (node) => copy(node),
  cloneNodeWithNewChildren: (node, children = []) => copy(node, {}, [...children]),
  cloneNodeWithNewProps: (node, props) => copy(node, props),
  cloneNodeWithNewChildrenAndProps: (node, first, second) =>
    second ? copy(node, second, [...first]) : copy(node, first, []),
  createChildSet: () => [],
  appendChild(parent, child) {
    parent.children.push(child);
    return parent;
  },
  appendChildToSet: (set, child) => void set.push(child),
  completeRoot(root, tree) {
    trees.set(root, tree);
    soon(() => layOut(tree));
    if (host.system === 'ios') soon(updateModals);
  },
  registerEventHandler(handler) {
    eventHandler = handler;
  },
  measure: (_node, callback) => callback(0, 0, WIDTH, LINE_HEIGHT, 0, 0),
  measureInWindow: (_node, callback) => callback(0, 0, WIDTH, LINE_HEIGHT),
  measureLayout: (_node, _relative, _fail, callback) => callback(0, 0, WIDTH, LINE_HEIGHT),
  getBoundingClientRect: () => [0, 0, WIDTH, LINE_HEIGHT],
  findShadowNodeByTag_DEPRECATED: () => null,
  compareDocumentPosition: () => 0,
  configureNextLayoutAnimation() {},
  sendAccessibilityEvent() {},
  findNodeAtPoint() {},
  setNativeProps() {},
  dispatchCommand: (node, name, details) => commands.get(name)?.(node, ...details),
  setIsJSResponder() {},
  unstable_DefaultEventPriority: 16,
  unstable_DiscreteEventPriority: 1,
  unstable_ContinuousEventPriority: 4,
  unstable_IdleEventPriority: 268435456,
  unstable_getCurrentEventPriority: () => 16,
};
