import { MARK_REST_DOTS, type MarkDot, type MarkLayout, mixMarkDots } from "./mark-dots";
import { easeInOut, smootherstep } from "./mark-easings";
import { MARK_WORK_MOTIONS, type MarkMotion, type MarkPose, markDotsAt, markLoopSeconds } from "./mark-poses";

/** `work` is another of the work motions each time. */
export type TypingMark = MarkPose | "work";

export type MarkState = Readonly<{
  isTyping: boolean;
  mark: TypingMark;
  isCall: boolean;
  isReduced: boolean;
}>;

/** What a mark does from now until it is told otherwise. All times are seconds on the page's clock. */
export type MarkPlan = Readonly<{
  /** What the circles show where nothing plays. */
  resting: MarkLayout;
  loop?: Readonly<{ motion: MarkMotion; start: number }>;
  /** Until then `dotsAt` holds over the loop. */
  settlesAt?: number;
}>;

type Morph = Readonly<{ from: MarkLayout; target: MarkLayout; start: number }>;
type CallTransition = Readonly<{ from: MarkLayout; velocity: MarkLayout; start: number; seconds: number }>;

const MORPH_SECONDS = 0.45;
const CALL_TRANSITION_SECONDS = 0.24;
const CALL_RAMP_SECONDS = 0.3;
const VELOCITY_STEP_SECONDS = 0.001;
/** At the end of these loops the dots jump to each other's places. */
const EXCHANGING_MOTIONS: readonly MarkMotion[] = ["fold", "wave", "tumble"];

/** Where the dots of one mark are at any time, as it goes from pose to pose. */
export function createMarkChoreography(random: () => number = Math.random) {
  const nextWorkMotion = createWorkMotions(random);
  let state: MarkState | undefined;
  let pose: MarkPose = "still";
  let typingSince = 0;
  let morph: Morph | undefined;
  let transition: CallTransition | undefined;
  /** Where a loop stands still while nobody watches. */
  let held: MarkLayout | undefined;

  return { change, plan, dotsAt };

  function change(next: MarkState, now: number): void {
    const before = state;
    const { isTyping, mark, isCall, isReduced } = next;
    if (before?.isTyping === isTyping && before.mark === mark && before.isCall === isCall) {
      state = next;
      return;
    }
    const shown = held ?? dotsAt(now);
    const velocity = isCall && !held ? velocityAt(now) : [];

    if (!isTyping) pose = "still";
    else if (!before?.isTyping || before.mark !== mark) {
      pose = mark === "work" ? nextWorkMotion() : mark;
      // Marks that appear already moving are in step with each other.
      typingSince = before ? now : 0;
    }
    state = next;
    held = undefined;
    morph = before && !isReduced && !isCall ? morphFrom(shown, now) : undefined;
    const seconds = pose === "still" && isAtRest(shown) ? 0 : CALL_TRANSITION_SECONDS;
    transition = isCall ? { from: shown, velocity, start: now, seconds } : undefined;
  }

  function plan(now: number, isWatched: boolean): MarkPlan {
    const loop = currentLoop();
    if (!isWatched) morph = undefined;
    else if (loop && held && !transition) morph = morphFrom(held, now);

    const settlesAt = Math.max(now, settlingTime() ?? now);
    const resting = (loop && !isWatched && held) || dotsAt(settlesAt);
    held = loop && !isWatched ? resting : undefined;
    if (!isWatched || state?.isReduced) return { resting };
    return { resting, loop, settlesAt: settlesAt > now ? settlesAt : undefined };
  }

  function dotsAt(time: number): MarkLayout {
    if (transition) return state?.isReduced ? MARK_REST_DOTS : callDotsAt(transition, time);
    if (!morph || state?.isReduced || time >= morph.start + MORPH_SECONDS) return poseDotsAt(time);
    return mixMarkDots(morph.from, morph.target, easeInOut((time - morph.start) / MORPH_SECONDS));
  }

  function poseDotsAt(time: number): MarkLayout {
    return markDotsAt(pose, time, time - typingSince, state?.isReduced ?? false);
  }

  function morphFrom(from: MarkLayout, now: number): Morph {
    return { from, target: poseDotsAt(now + MORPH_SECONDS), start: now };
  }

  /** The dots coast to rest, and the next loop gathers speed from there. */
  function callDotsAt({ from, velocity, start, seconds }: CallTransition, time: number): MarkLayout {
    const elapsed = time - start - seconds;
    if (elapsed < 0 && seconds > 0) {
      const progress = Math.max(0, time - start) / seconds;
      const coasting = seconds * progress * (1 - progress) ** 3;
      return mixMarkDots(from, MARK_REST_DOTS, smootherstep(progress)).map((dot, index) => {
        const { x, y, radius } = addScaled(dot, velocity[index], coasting);
        return { x, y, radius: Math.max(0, radius) };
      });
    }
    if (pose === "still") return MARK_REST_DOTS;
    const ramp = Math.min(1, elapsed / CALL_RAMP_SECONDS);
    const playhead =
      CALL_RAMP_SECONDS * (ramp ** 3 - ramp ** 4 / 2) + Math.max(0, elapsed - CALL_RAMP_SECONDS);
    return mixMarkDots(MARK_REST_DOTS, markDotsAt(pose, playhead, playhead, false), smootherstep(ramp));
  }

  function currentLoop(): MarkPlan["loop"] {
    if (pose === "still" || state?.isReduced) return undefined;
    // Over its ramp the playhead makes half the way.
    if (transition)
      return { motion: pose, start: transition.start + transition.seconds + CALL_RAMP_SECONDS / 2 };
    return { motion: pose, start: pose === "reply" ? 0 : typingSince };
  }

  function settlingTime(): number | undefined {
    if (transition) return transition.start + transition.seconds + (currentLoop() ? CALL_RAMP_SECONDS : 0);
    return morph && morph.start + MORPH_SECONDS;
  }

  function velocityAt(now: number): MarkLayout {
    const loop = currentLoop();
    if (loop && EXCHANGING_MOTIONS.includes(loop.motion) && now > loop.start) {
      const sinceSeam = (now - loop.start) % markLoopSeconds(loop.motion);
      if (sinceSeam <= VELOCITY_STEP_SECONDS) return [];
    }
    const earlier = dotsAt(now - VELOCITY_STEP_SECONDS);
    return dotsAt(now).map((dot, index) =>
      addScaled(NO_DOT, addScaled(dot, earlier[index] ?? dot, -1), 1 / VELOCITY_STEP_SECONDS),
    );
  }
}

/** Goes through all work motions in a new order each round, and never gives the same one twice in a row. */
function createWorkMotions(random: () => number): () => MarkMotion {
  let current: MarkMotion | undefined;
  let remaining: MarkMotion[] = [];
  return () => {
    if (remaining.length === 0) {
      remaining = shuffled(MARK_WORK_MOTIONS, random);
      if (remaining[0] === current) swap(remaining, 0, remaining.length - 1);
    }
    current = remaining.shift();
    if (!current) throw new Error("No work motions configured");
    return current;
  };
}

function shuffled<Item>(items: readonly Item[], random: () => number): Item[] {
  const order = [...items];
  for (let last = order.length - 1; last > 0; last--) swap(order, last, Math.floor(random() * (last + 1)));
  return order;
}

function swap(items: unknown[], a: number, b: number): void {
  [items[a], items[b]] = [items[b], items[a]];
}

const NO_DOT: MarkDot = { x: 0, y: 0, radius: 0 };

function addScaled(dot: MarkDot, { x, y, radius }: MarkDot = NO_DOT, factor: number): MarkDot {
  return { x: dot.x + x * factor, y: dot.y + y * factor, radius: dot.radius + radius * factor };
}

function isAtRest(dots: MarkLayout): boolean {
  return dots.every(({ x, y, radius }, index) => {
    const rest: MarkDot | undefined = MARK_REST_DOTS[index];
    return rest ? Math.hypot(x - rest.x, y - rest.y, radius - rest.radius) < 1e-6 : radius === 0;
  });
}
