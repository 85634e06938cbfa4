/** The phone's screen: keeps the tree that the app has drawn, gives its parts a rough place, and hands on what fingers do. */
import { soon } from './clock.mjs';

const WIDTH = 390;
const LINE = 60;
const PAGE = 700;

let hear = () => {};
const drawn = new Map();
const placed = new Set();
const watchers = new Map();
/** Native views that do something of their own when they show. */
export const whenDrawn = (name, act) => void watchers.set(name, act);
const commands = new Map();
/** Commands that the app sends to a native view. */
export const whenCommanded = (name, act) => void commands.set(name, act);

function* walk(nodes) {
  for (const node of nodes) {
    yield node;
    yield* walk(node.children);
  }
}

export const nodes = () => walk([...drawn.values()].flat());
export const send = (node, event, payload = {}) => hear(node.handle, event, { target: node.tag, ...payload });

/** Lists and pages fill the screen, everything else is one line high. */
function place(tree) {
  for (const node of walk(tree)) {
    if (placed.has(node.tag)) continue;
    placed.add(node.tag);
    watchers.get(node.name)?.(node);
    if (!node.props.onLayout) continue;
    const isPage = /Scroll|Screen|Provider|Root/.test(node.name) || node.props.flex === 1 || node.props.flexGrow === 1;
    send(node, 'topLayout', { layout: { x: 0, y: 0, width: WIDTH, height: isPage ? PAGE : LINE } });
  }
}

const copy = (node, props = {}, children = [...node.children]) => ({
  ...node,
  props: { ...node.props, ...props },
  children,
});

globalThis.nativeFabricUIManager = {
  createNode: (tag, name, _root, props, handle) => ({ tag, name, props: props ?? {}, handle, children: [] }),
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
    drawn.set(root, tree);
    soon(() => place(tree));
  },
  registerEventHandler(handler) {
    hear = handler;
  },
  measure: (_node, tell) => tell(0, 0, WIDTH, LINE, 0, 0),
  measureInWindow: (_node, tell) => tell(0, 0, WIDTH, LINE),
  measureLayout: (_node, _relative, _fail, tell) => tell(0, 0, WIDTH, LINE),
  getBoundingClientRect: () => [0, 0, WIDTH, LINE],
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
