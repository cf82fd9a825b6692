/*
 * Drives the swipe machine without a page, on a clock that moves only when a test waits and with a
 * view that records what is painted. A pull starts a gesture, further moves continue it, a fling
 * adds inertia, and endGesture releases it. Negative distances lead to the trailing side, which
 * archives, and positive ones to the leading side, which toggles read.
 */
import { expect, test, vi } from "vitest";
import { AT_REST, createSwipeMachine } from "./swipe-machine";
import { LEADING, OPEN_WIDTH, type Side, TRAILING } from "./swipe-rules";

const FRAME_MS = 16;

function setUp({ width = 400, isMotionReduced = false, hasLeading = true } = {}) {
  let now = 0;
  // Holds frames and timers alike. A test that finds it empty has shown that the machine left
  // nothing scheduled.
  const waiting = new Set<{ at: number; run(): void }>();
  const after = (ms: number, run: () => void) => {
    const entry = { at: now + ms, run };
    waiting.add(entry);
    return () => void waiting.delete(entry);
  };
  const actions = { archive: vi.fn(), toggleRead: vi.fn() };
  // Mirrors the latest paint and the latest status in one object, so a single comparison covers
  // both.
  const row = { offset: 0, armed: 0, ...AT_REST };
  const path: number[] = [];
  const machine = createSwipeMachine({
    actionOf: (side) => (side === TRAILING ? actions.archive : hasLeading ? actions.toggleRead : undefined),
    onStatus: (status) => Object.assign(row, status),
    view: {
      slotWidth: () => width,
      isMotionReduced: () => isMotionReduced,
      paint: (offset, armed) => path.push(Object.assign(row, { offset, armed }).offset),
    },
    clock: { now: () => now, onNextFrame: (run) => after(FRAME_MS, run), after },
  });

  const move = (dx: number, dy = 0, isStart = false) =>
    machine.move({ isStart, isMomentum: false, dx, dy, velocity: 0 });
  // Only the first step is marked as a start, so each call to pull begins a new gesture.
  const pull = (...steps: number[]) => steps.map((dx, index) => move(dx, 0, index === 0));
  const fling = (velocity: number) =>
    machine.move({ isStart: false, isMomentum: true, dx: -30, dy: 0, velocity });
  const wait = (ms: number) => {
    // Time goes in steps of 1 ms, and what is due exactly at the end waits for the next call: a
    // frame due at 16 doesn't run in wait(16) from 0.
    for (const end = now + ms; now < end; now += 1) {
      // Iterates over a copy because callbacks schedule new entries. The delete also serves as a
      // check, skipping an entry that an earlier callback has just cancelled.
      for (const entry of [...waiting]) if (entry.at <= now && waiting.delete(entry)) entry.run();
    }
  };
  const swipe = (dx: number) => {
    pull(dx);
    machine.endGesture();
  };
  return { machine, actions, row, path, waiting, move, pull, fling, swipe, wait };
}

const CLOSED = { offset: 0, armed: 0, ...AT_REST };

test.each([
  {
    name: "begins vertical",
    steps: [
      [-2, 3],
      [-60, 0],
    ],
    taken: [false, false],
  },
  {
    name: "turns vertical before it is decided",
    steps: [
      [-3, 1],
      [0, 9],
      [-60, 0],
    ],
    taken: [true, false, false],
  },
  {
    name: "is exactly diagonal",
    steps: [
      [-20, 20],
      [-60, 0],
    ],
    taken: [false, false],
  },
  {
    name: "points to a side without an action",
    steps: [
      [20, 0],
      [-60, 0],
    ],
    taken: [false, false],
  },
])("a gesture that $name is left to the list", ({ steps, taken }) => {
  const { move, path } = setUp({ hasLeading: false });
  // The second case is taken at -3, 1 and given up once its total is -3, 10. In every case the
  // late -60 can't win the gesture back.
  expect(steps.map(([dx = 0, dy], index) => move(dx, dy, index === 0))).toEqual(taken);
  expect(path).toEqual([]);
});

test("a decided swipe loses no movement, ignores the vertical, and stops at a side without an action", () => {
  const { move, pull, row } = setUp({ hasLeading: false });
  // Two steps of -3 are too little to decide, so nothing is painted. The next -4 decides it, and
  // the row jumps to the full -10.
  pull(-3, -3);
  expect(row).toEqual(CLOSED);
  move(-4);
  expect(row).toMatchObject({ offset: -10, isDisplaced: true });
  expect(move(-5, 80)).toBe(true);
  // The row stops at 0 and the excess is forgotten, so the following -7 counts from 0.
  move(200);
  expect(row.offset).toBe(0);
  move(-7);
  expect(row.offset).toBe(-7);
});

test.each([
  { width: 400, commit: 120 },
  { width: 200, commit: 80 },
])("a row $width px wide arms at $commit px, and then lags behind", ({ width, commit }) => {
  const { move, pull, row } = setUp({ width });
  // For the 400 px row this is -119, one short of arming.
  pull(1 - commit);
  expect(row.armed).toBe(0);
  move(-1);
  expect(row).toMatchObject({ offset: -commit, armed: TRAILING });
  // The 400 px row has now been pulled by 400 in total. The 280 beyond the commit point count
  // half, which gives -260.
  move(commit - width);
  expect(row.offset).toBe(-(commit + width) / 2);
  move(-50_000);
  expect(row.offset).toBeGreaterThan(-width);
  // Brings the total pull back to -50. The row lands on exactly -50 because its lag depends on the
  // total and doesn't build up.
  move(50_000 + width - 50);
  expect(row).toMatchObject({ offset: -50, armed: 0 });
});

test.each<{ name: string; wasOpen?: true; dx: number; velocity: number; open: Side | 0 }>([
  { name: "a slow short swipe", dx: -50, velocity: 0, open: TRAILING },
  { name: "the same the other way", dx: 50, velocity: 0, open: LEADING },
  { name: "a nudge", dx: -20, velocity: -100, open: 0 },
  { name: "a flick", dx: -20, velocity: -900, open: TRAILING },
  { name: "a long pull that is flung shut", dx: -115, velocity: 300, open: 0 },
  { name: "a hard fling shut", dx: -40, velocity: 90_000, open: 0 },
  { name: "backing off from open", wasOpen: true, dx: 9, velocity: 0, open: 0 },
  { name: "a tremble while open", wasOpen: true, dx: 8, velocity: 0, open: TRAILING },
])("$name leaves side $open open", ({ wasOpen, dx, velocity, open }) => {
  const { pull, fling, swipe, wait, row, path, actions, waiting } = setUp();
  // Opens the trailing side first, so that the following pull starts from -OPEN_WIDTH.
  if (wasOpen) swipe(-50);
  wait(1000);
  pull(dx);
  const side = Math.sign(row.offset);
  // The inertia after the release is swallowed.
  expect([fling(velocity), fling(velocity)]).toEqual([true, true]);
  wait(1000);
  expect(row).toEqual({ offset: open * OPEN_WIDTH, armed: 0, open, isDisplaced: open !== 0 });
  // However hard the fling, the row must not shoot past its place at rest and uncover the other
  // side.
  expect(path.filter((offset) => offset * side < 0)).toEqual([]);
  expect(actions.archive).not.toHaveBeenCalled();
  expect(waiting.size).toBe(0);
});

test("the leading side acts at once and springs back, and fingers can catch the row on its way", () => {
  const { swipe, pull, wait, row, actions } = setUp();
  swipe(130);
  expect(actions.toggleRead).toHaveBeenCalledOnce();
  wait(50);
  const caughtAt = row.offset;
  expect(caughtAt).toBeGreaterThan(20);
  // No release follows, so the row must stay under the fingers: the spring has to stop at the
  // catch instead of running on during the wait.
  pull(10);
  wait(1000);
  expect(row.offset).toBe(caughtAt + 10);
});

test("the trailing side acts once the row is out, and nothing calls that off", () => {
  const { machine, swipe, pull, wait, row, actions } = setUp();
  swipe(-130);
  wait(50);
  machine.cancel();
  // The slide out refuses new gestures as well as cancel, and the action is still to come at this
  // point.
  expect(pull(60)).toEqual([false]);
  expect(actions.archive).not.toHaveBeenCalled();
  wait(400);
  machine.cancel();
  wait(200);
  expect(row.offset).toBe(-400);
  expect(actions.archive).toHaveBeenCalledOnce();
  // With no busy state reported, the row comes back by itself.
  wait(1500);
  expect(row).toEqual(CLOSED);
});

// The first case turns busy during the slide, the second after the action has run.
test.each([20, 450])("a row that is busy from %i ms after its commit stays out until that ends", (ms) => {
  const { machine, swipe, wait, row } = setUp();
  swipe(-130);
  wait(ms);
  machine.setBusy(true);
  wait(3000);
  expect(row.offset).toBe(-400);
  machine.setBusy(false);
  wait(1000);
  expect(row).toEqual(CLOSED);
});

test("turning busy ends a swipe without its action, and no other starts meanwhile", () => {
  const { machine, pull, move, wait, row, actions } = setUp();
  pull(-130);
  machine.setBusy(true);
  // The gesture under way is still reported as taken, so the list doesn't scroll with its
  // remainder, while a new one is declined.
  expect(move(-100)).toBe(true);
  machine.endGesture();
  expect(pull(-130)).toEqual([false]);
  wait(1000);
  expect(row).toEqual(CLOSED);
  expect(actions.archive).not.toHaveBeenCalled();
});

test("under reduced motion the row jumps, and only the uncovered side's button acts", () => {
  const { machine, swipe, path, actions } = setUp({ isMotionReduced: true });
  swipe(-50);
  machine.act(LEADING);
  machine.act(TRAILING);
  machine.act(TRAILING);
  // Three paints and no waiting: the pull, the jump open and the jump out. The leading act is
  // ignored because the trailing side is open, and the second trailing one because the row is
  // already out.
  expect(path).toEqual([-50, -OPEN_WIDTH, -400]);
  expect(actions.archive).toHaveBeenCalledOnce();
  expect(actions.toggleRead).not.toHaveBeenCalled();
});

// Once released past the commit point, the archive is owed: disposing during the slide runs it at
// once, and disposing afterwards doesn't repeat it.
test.each([
  { when: "before the release", releases: false, ms: 0, runs: 0 },
  { when: "during the slide", releases: true, ms: 50, runs: 1 },
  { when: "after the slide", releases: true, ms: 500, runs: 1 },
])("disposed $when, it leaves nothing behind and has archived $runs times", ({ releases, ms, runs }) => {
  const { machine, pull, move, wait, row, actions, waiting } = setUp();
  pull(-130);
  if (releases) machine.endGesture();
  wait(ms);
  machine.dispose();
  move(-130);
  machine.endGesture();
  expect(row).toEqual(CLOSED);
  expect(waiting.size).toBe(0);
  expect(actions.archive).toHaveBeenCalledTimes(runs);
});
