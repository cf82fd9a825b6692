/*
 * Keeps for each thread the list of who is typing, without the viewer. `put` replaces the list,
 * and entries then leave it by a timer, by `endPerson` or when the thread's turn changes.
 * Everything is written through `set`, which keeps the rows and the set of covered threads in
 * step.
 */
import { type TypistActor, type Typists, typistActorsEqual } from "@/renderer/chat/model/turn";
import type { Changes } from "@/renderer/chat/store/changes";
import { createRowMap } from "@/renderer/chat/store/row-map";
import { createTimers } from "@/renderer/chat/store/timers";
import type { Turns } from "./turns";

/** Who is typing in each thread, apart from the viewer. */
export type TypistBoard = Readonly<{
  of(threadId: string): Typists;
  /** Only the threads in which somebody is typing. */
  snapshot(): ReadonlyMap<string, Typists>;
  put(threadId: string, actors: readonly TypistActor[], coversVesk: boolean): void;
  endPerson(threadId: string, userId: string): void;
  forget(threadId: string): void;
}>;

type Needs = Readonly<{
  turns: Turns;
  changes: Changes;
  viewerId: string;
  now(): number;
  signal: AbortSignal;
}>;

const TYPING_LASTS_MS = 6_000;
const NOBODY: Typists = { typists: [], coversVesk: false };
const NOT_EVEN_VESK: Typists = { typists: [], coversVesk: true };

export function createTypistBoard({ turns, changes, viewerId, now, signal }: Needs): TypistBoard {
  const board = createRowMap<Typists>(changes);
  const covered = new Set<string>();
  const timers = createTimers(signal);
  // A row exists only while somebody types, so `covered` remembers `coversVesk` for threads with
  // an empty list.
  const of = (threadId: string) => board.get(threadId) ?? (covered.has(threadId) ? NOT_EVEN_VESK : NOBODY);

  // People stay when a turn changes. An assistant stays only if its `turnId` matches the thread's
  // active turn.
  turns.changed.subscribe((threadId) =>
    keepOnly(threadId, (actor) => actor.kind === "person" || isAtWork(threadId, actor)),
  );

  return {
    of,
    snapshot: board.snapshot,
    put(threadId, actors, coversVesk) {
      // Somebody already listed keeps the earlier `since`: put at 1000 and again at 4000, it
      // remains 1000.
      const held = of(threadId).typists;
      const typists = actors
        .filter((actor) => actor.kind === "vesk" || actor.userId !== viewerId)
        .map((actor) => ({
          actor,
          since: held.find((typist) => typistActorsEqual(typist.actor, actor))?.since ?? now(),
        }));
      // Each event names all who type, so they share one timer. An assistant whose turn never shows is a straggler.
      timers.restart(threadId, TYPING_LASTS_MS, () =>
        keepOnly(threadId, (actor) => isAtWork(threadId, actor)),
      );
      set(threadId, { typists, coversVesk });
    },
    endPerson: (threadId, userId) =>
      keepOnly(threadId, (actor) => actor.kind === "vesk" || actor.userId !== userId),
    // `NOBODY` also clears the covered mark. A timer that is still running finds no row later and
    // changes nothing.
    forget: (threadId) => set(threadId, NOBODY),
  };

  function isAtWork(threadId: string, actor: TypistActor): boolean {
    return actor.kind === "vesk" && actor.turnId === turns.get(threadId)?.activeTurn?.turnId;
  }

  function keepOnly(threadId: string, stays: (actor: TypistActor) => boolean): void {
    const held = board.get(threadId);
    // Spreading `held` carries `coversVesk` over, so it outlasts the last typist who is dropped.
    if (held) set(threadId, { ...held, typists: held.typists.filter(({ actor }) => stays(actor)) });
  }

  function set(threadId: string, value: Typists): void {
    // Updated before the batch, so that `of` answers correctly for whoever reacts to the change.
    if (value.coversVesk) covered.add(threadId);
    else covered.delete(threadId);
    changes.batch(() => {
      board.set(threadId, value.typists.length > 0 ? value : undefined);
      changes.touchThread(threadId);
    });
  }
}
