/** Mocks the Fabric UI manager: holds the rendered view tree, fakes a rough layout, and dispatches events. */
import { later, now, soon } from './clock.mjs';

const { host } = globalThis;

const WIDTH = 390;
const LINE_HEIGHT = 60;
const SCREEN_HEIGHT = 700;

let eventHandler = () => {};
const trees = new Map();
const seen = new Set();
const layouts = new Map();
const watchers = new Map();
/** Registers a callback that runs when a native view of this name is mounted. */
export const onViewMounted = (name, act) => void watchers.set(name, act);
const commands = new Map();
/** Registers a handler for a command that the app sends to a native view. */
export const onViewCommand = (name, act) => void commands.set(name, act);

function* walk(nodes, isSkipped) {
  for (const node of nodes) {
    if (isSkipped?.(node)) continue;
    yield node;
    yield* walk(node.children, isSkipped);
  }
}

const roots = () => [...trees.values()].flat();
const nodes = () => walk(roots());

/** True for a covered screen, an inactive tab, and a copy that a screen shows while it loads. */
const isInactive = ({ props }) =>
  props.activityState === 0 ||
  props.accessibilityElementsHidden ||
  props.importantForAccessibility === 'no-hide-descendants';
/** The React handle of a view's parent, to which events bubble. */
export const parentHandle = ({ tag }) =>
  [...nodes()].find(({ children }) => children.some((child) => child.tag === tag))?.handle ?? null;
/** The views that the user can use. */
export const activeNodes = () => walk(roots(), isInactive);

export const send = (node, event, payload = {}) => eventHandler(node.handle, event, { target: node.tag, ...payload });

/** Simulates a tap on a view. */
export function touch(node) {
  const touches = [
    { identifier: 1, target: node.tag, timestamp: now(), pageX: 1, pageY: 1, locationX: 1, locationY: 1 },
  ];
  send(node, 'topTouchStart', { touches, changedTouches: touches, targetTouches: touches });
  send(node, 'topTouchEnd', { touches: [], changedTouches: touches, targetTouches: [] });
}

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

/** Emits a modal's event once the animation has ended, if the modal is still mounted. */
const sendLater = async (tag, event) => {
  await later(undefined, MODAL_ANIMATION_MS);
  const node = [...nodes()].find((each) => each.tag === tag);
  if (node) send(node, event);
};

/** Opens and closes modals as iOS does, which drops a modal while another one is open or closing in the same place. */
function updateModals() {
  const visible = new Map([...findModals(roots())].map(([node, parent]) => [node.tag, { node, parent }]));
  // If nested modals unmount together, React Native closes the inner one first.
  for (const [tag, modal] of [...modals].toReversed()) {
    if (visible.has(tag) || modal.isClosing || modal.isSystemModal) continue;
    const isOver = ({ parent, isClosing, isAnimated }) => parent === tag && (isAnimated || !isClosing);
    if ([...modals.values()].some(isOver))
      host.fail('A modal closed before the one over it: iOS would close only the upper one.');
    modal.isClosing = true;
    void sendLater(tag, 'topDismiss').then(() => modals.delete(tag));
  }
  for (const [tag, { node, parent }] of visible) {
    const isAnimated = node.props.animationType !== 'none';
    const isOpen = modals.has(tag) && !modals.get(tag).isClosing;
    if (!isOpen && [...modals.values()].some((modal) => modal.parent === parent))
      host.fail('A modal opened while another one was open or closing: iOS would not show it.');
    modals.set(tag, { parent, isAnimated, isClosing: false });
    if (!isOpen) void sendLater(tag, 'topShow');
  }
}

/** How long the user looks for a file in a picker. */
const CHOOSING_MS = 3000;

/** Opens a system modal, e.g. the photo picker. On iOS it opens over the topmost modal, and answers early. */
export async function openSystemModal(answer) {
  if (host.system !== 'ios') return later(answer, CHOOSING_MS);
  const tag = Symbol('system modal');
  let parent = 0;
  const findAbove = () => [...modals].find(([, modal]) => modal.parent === parent);
  for (let above = findAbove(); above; above = findAbove()) {
    if (above[1].isClosing || above[1].isSystemModal)
      host.fail('A system modal opened while a modal was closing: iOS would not show it.');
    [parent] = above;
  }
  modals.set(tag, { parent, isAnimated: true, isSystemModal: true });
  await later(undefined, CHOOSING_MS);
  void later(undefined, MODAL_ANIMATION_MS).then(() => modals.delete(tag));
  return answer;
}

const isFullHeight = ({ name, props }) =>
  /Scroll|Screen|Provider|Root/.test(name) ||
  props.flex === 1 ||
  props.flexGrow === 1 ||
  (props.top === 0 && props.bottom === 0);

/** Reports a view's fake position and size if they have changed. */
function place(node, y, height) {
  const layout = `${y} ${height}`;
  if (layouts.get(node.tag) === layout) return;
  layouts.set(node.tag, layout);
  if (node.props.onLayout) send(node, 'topLayout', { layout: { x: 0, y, width: WIDTH, height } });
}

/** Places the rows of a scroll view below each other. Otherwise, a list would load all its pages at once. */
function placeRows(content) {
  let end = 0;
  for (const row of content.children) {
    const height = row.props.height ?? LINE_HEIGHT;
    place(row, end, height);
    end += height;
  }
  place(content, 0, end);
}

/** Gives views a fake size: lists and screens are as high as the phone, all others as high as a line of text. */
function layOut(tree) {
  for (const node of walk(tree)) {
    if (!seen.has(node.tag)) watchers.get(node.name)?.(node);
    seen.add(node.tag);
    if (node.name.endsWith('ScrollView') && node.children.length > 0) placeRows(node.children.at(-1));
    if (!layouts.has(node.tag)) place(node, 0, isFullHeight(node) ? SCREEN_HEIGHT : LINE_HEIGHT);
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
