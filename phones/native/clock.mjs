/** A fake clock. While the app is idle, time jumps to the next timer, so that the tests never wait. */
let time = 0;
let ids = 0;
let timers = [];
const tasks = [];
const microtasks = [];

export const now = () => time;

/** Queues a task to run after the current work, like a native event. */
export const soon = (task) => void tasks.push(task);

/** Resolves to `value` after a delay on the fake clock, like an asynchronous native call. */
export const later = (value, milliseconds = 1) => new Promise((done) => addTimer(() => done(value), milliseconds));

function addTimer(run, delay, every) {
  ids += 1;
  timers.push({ id: ids, at: time + Math.max(0, Number(delay) || 0), every, run });
  return ids;
}

function runMicrotasks() {
  while (microtasks.length > 0) microtasks.shift()();
}

function runTimer() {
  // Timers that are due at the same time run in creation order.
  timers.sort((one, other) => one.at - other.at || one.id - other.id);
  const timer = timers.shift();
  time = Math.max(time, timer.at);
  if (timer.every) {
    ids += 1;
    timers.push({ ...timer, at: time + timer.every });
  }
  timer.run();
}

/** Runs the next task or timer. Returns false if there is none. Timers are paused while a request is in flight. */
export function step(isWaiting) {
  runMicrotasks();
  const hasTask = tasks.length > 0;
  const hasTimer = !isWaiting && timers.length > 0;
  if (hasTask) tasks.shift()();
  else if (hasTimer) runTimer();
  runMicrotasks();
  return hasTask || hasTimer;
}

const drop = (id) => {
  timers = timers.filter((timer) => timer.id !== id);
};

const scheduleTask = (callback) => {
  const task = { isWanted: true };
  const run = (work) =>
    soon(() => {
      const rest = task.isWanted && work(false);
      if (typeof rest === 'function') run(rest);
    });
  run(callback);
  return task;
};

Object.assign(globalThis, {
  setTimeout: (run, delay, ...args) => addTimer(() => run(...args), delay),
  setInterval: (run, delay, ...args) => addTimer(() => run(...args), delay, Math.max(1, delay)),
  requestAnimationFrame: (run) => addTimer(() => run(time), 16),
  clearTimeout: drop,
  clearInterval: drop,
  cancelAnimationFrame: drop,
  nativePerformanceNow: now,
  nativeRuntimeScheduler: {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_scheduleCallback: (_priority, callback) => scheduleTask(callback),
    unstable_cancelCallback: (task) => void (task.isWanted = false),
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: now,
    unstable_getCurrentPriorityLevel: () => 3,
  },
});

export const queueMicrotask = (task) => void microtasks.push(task);
