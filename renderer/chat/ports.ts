// What the engine needs of the page that it runs in.
import type { Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";

export type Surroundings = Readonly<{
  online: Observable<boolean>;
  /** The system woke from sleep. */
  wake: Subscribable;
  /** The window took the focus. */
  focus: Subscribable;
  /** The page is being hidden or closed, and may never run again. */
  pageHide: Subscribable;
}>;

/** Reaches the account's other windows, never the one that posts. What arrives is checked by the engine. */
export type DraftChannel = Subscribable<unknown> & Readonly<{ post(message: unknown): void }>;

/** Works while no other page does anything under this name, and waits for that. */
export type Exclusively = <Result>(
  name: string,
  signal: AbortSignal,
  work: () => Promise<Result>,
) => Promise<Result>;

/** Calls back before the next paint, which a hidden window never has. Returns the end of the wait. */
export type RequestFrame = (callback: () => void) => () => void;

/** Calls back later, when a task of a few frames' length would be seen by nobody. Returns the end of the wait. */
export type RequestCalm = (callback: () => void) => () => void;

/** Makes of a chosen file what is sent of it. Rejects when nothing can be. */
export type PrepareFile = (
  file: File,
  signal: AbortSignal,
) => Promise<Readonly<{ content: Blob; filename: string }>>;

export type Randomness = Readonly<{ uuid(): string }>;
