/*
 * Keeps one thread for each pair of people who have answered each other, and draws it as a line of
 * light between their stars. `hear` takes running totals of answers and turns their growth into
 * weight and shimmers. `frame` then moves each thread whose two stars are present, packs the
 * visible ones into the first places of the rectangle set and shows that many. The first `hear` is
 * special: what it brings counts as old, so it appears whole and without a shimmer.
 */
import { Color, type Scene } from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import { lightenColor } from "@/renderer/rooms/engine/lighten-color";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import { LAYER_ORDER } from "./layout";
import { paintMaterial } from "./paint-layer";
import type { PersonStar, Stars } from "./person-stars";
import { createRectangleSet } from "./rectangle-set";
import { THREAD_FRAGMENT, THREAD_VERTEX } from "./thread-shader";

/** Between two people of whom one has answered the other. */
type Thread = {
  /** By id, in the order of their code units. */
  readonly a: string;
  readonly b: string;
  /** How often they have answered each other, and the same as it is shown. */
  weight: number;
  /**
   * It eases towards `weight`, so that a new answer doesn't make the line jump in width or
   * brightness.
   */
  shown: number;
  /** How much of it is there yet, and from whose end. */
  drawn: number;
  /**
   * Set once, by whoever's answer made the thread, as the line grows from that star.
   */
  readonly fromA: boolean;
  shimmer: { along: number; readonly fromA: boolean } | undefined;
};

/**
 * The shader declares its attributes by these same names.
 */
const ATTRIBUTES = ["ends", "look", "fromTint", "toTint"] as const;
const CAPACITY = 32;
const DRAW_S = 1.6;
const SHIMMER_S = 1;
const GLOW_S = 5;
/** Between a star's rim and its threads. */
const GAP = 11;
const THREAD_COLOR = new Color("#C9D6FF");

/** Light between the stars of people who talk with each other. */
export function createThreads(scene: Scene, reducedMotion: boolean) {
  let capacity = CAPACITY;
  let lines = createLines(capacity);
  const threads = new Map<string, Thread>();
  /** How often somebody has answered somebody else. */
  const heard = new Map<string, number>();
  const colors = new Map<string, Color>();
  let isFirstHeard = true;
  let glowAge = -1;

  function createLines(count: number) {
    const material = paintMaterial({}, THREAD_VERTEX, THREAD_FRAGMENT, "light");
    return createRectangleSet(scene, LAYER_ORDER.lines, count, ATTRIBUTES, material);
  }

  function hearAnswers(id: string, other: string, count: number): void {
    // This key has a direction, unlike `pair` below: answers from one to the other and back are
    // counted apart, but add to the same thread.
    const answers = `${id}\n${other}`;
    // Totals come in, so only the growth counts later: 3 answers one way and 2 back make a weight
    // of 5, and a later total of 4 instead of 3 adds 1.
    const previous = heard.get(answers) ?? (isFirstHeard ? count : 0);
    heard.set(answers, count);
    const [a, b] = id < other ? [id, other] : [other, id];
    const fromA = id === a;
    const pair = `${a}\n${b}`;
    let thread = threads.get(pair);
    if (!thread) {
      thread = { a, b, weight: 0, shown: 0, drawn: isFirstHeard ? 1 : 0, fromA, shimmer: undefined };
      threads.set(pair, thread);
    }
    thread.weight += isFirstHeard ? count : count - previous;
    // A line that is still growing has its glint already, so only a whole one shimmers.
    if (!isFirstHeard && count > previous && thread.drawn >= 1) thread.shimmer = { along: 0, fromA };
  }

  function moveThread(thread: Thread, dt: number): void {
    thread.drawn = reducedMotion ? 1 : Math.min(1, thread.drawn + dt / DRAW_S);
    thread.shown += (thread.weight - thread.shown) * smoothing(2, dt);
    if (!thread.shimmer) return;
    // During a glow the shimmer is slower and takes about 3.3 s instead of 1.
    thread.shimmer.along += (dt / SHIMMER_S) * (glowAge >= 0 ? 0.3 : 1);
    if (reducedMotion || thread.shimmer.along >= 1) thread.shimmer = undefined;
  }

  /** False where the stars touch. */
  function writeThread(index: number, thread: Thread, a: PersonStar, b: PersonStar, pulse: number): boolean {
    const [dx, dy] = [b.at.x - a.at.x, b.at.y - a.at.y];
    const length = Math.max(0.001, Math.hypot(dx, dy));
    const from = (a.radius * a.presence + GAP) / length;
    const to = (b.radius * b.presence + GAP) / length;
    // The caller doesn't count this thread then, and the next one takes its index.
    if (from + to >= 1) return false;

    const presence = Math.min(a.presence, b.presence);
    // Each doubling adds the same step: 8 answers give 3, so a width of 1.19 and, with nobody
    // speaking, a brightness of 0.295. From 16 on both are at their limits.
    const often = Math.log2(Math.max(1, thread.shown));
    const width = Math.min(1.25, 0.95 + 0.08 * often);
    const speaking = Math.max(a.speaking, b.speaking);
    const brightness = Math.min(0.34, 0.16 + 0.045 * often + 0.05 * speaking) * presence * pulse;
    // It starts fast and slows down: half of the time draws 0.875 of the line. The sign tells the
    // shader from which end.
    const drawn = (1 - (1 - thread.drawn) ** 3) * (thread.fromA ? 1 : -1);
    const { shimmer } = thread;
    const shimmerAt = shimmer ? (shimmer.fromA ? shimmer.along : 1 - shimmer.along) : -2;
    // The second strand fades in between 3 and 4 answers.
    const strands = Math.min(1, Math.max(0, thread.shown - 3));
    const fromTint = colors.get(thread.a) ?? THREAD_COLOR;
    const toTint = colors.get(thread.b) ?? THREAD_COLOR;
    lines.write("ends", index, a.at.x + dx * from, a.at.y + dy * from, b.at.x - dx * to, b.at.y - dy * to);
    lines.write("look", index, width, brightness, drawn, shimmerAt);
    lines.write("fromTint", index, fromTint.r, fromTint.g, fromTint.b, strands);
    lines.write("toTint", index, toTint.r, toTint.g, toTint.b, 0);
    return true;
  }

  return {
    hear(people: readonly RoomPerson[]): void {
      for (const { id, key, talk } of people) {
        if (!colors.has(id)) {
          colors.set(id, THREAD_COLOR.clone().lerp(new Color(lightenColor(outfitColor(key), 0.3)), 0.3));
        }
        for (const [other, count] of talk.answered) hearAnswers(id, other, count);
      }
      if (isFirstHeard) for (const thread of threads.values()) thread.shown = thread.weight;
      isFirstHeard = false;
    },
    /** All of them, for a figure that is complete. */
    glow(): void {
      glowAge = 0;
      for (const thread of threads.values()) thread.shimmer = { along: 0, fromA: Math.random() < 0.5 };
    },
    frame(dt: number, stars: Stars): void {
      // Threads are never removed, so the set only has to grow: the 33rd makes it 64. The new one
      // starts empty, but all visible threads are written again below in the same frame.
      if (threads.size > capacity) {
        lines.dispose();
        capacity = Math.max(CAPACITY, 2 * capacity, threads.size);
        lines = createLines(capacity);
      }
      if (glowAge >= 0) glowAge += dt;
      if (glowAge > GLOW_S) glowAge = -1;
      const isPulsing = glowAge >= 0 && !reducedMotion;
      // Half a sine wave, from 1 up to 1.8 in the middle of the glow and back, so that it ends
      // without a jump.
      const pulse = isPulsing ? 1 + 0.8 * Math.sin((Math.PI * glowAge) / GLOW_S) : 1;
      let count = 0;
      for (const thread of threads.values()) {
        const [a, b] = [stars.get(thread.a), stars.get(thread.b)];
        // A thread with a star missing also stands still, and goes on growing when both are there.
        if (!a || !b || Math.min(a.presence, b.presence) <= 0.01) continue;
        moveThread(thread, dt);
        if (writeThread(count, thread, a, b, pulse)) count++;
      }
      lines.show(count);
    },
    // `lines` may have been replaced since, so it is looked up only when this is called.
    dispose: () => lines.dispose(),
  };
}
