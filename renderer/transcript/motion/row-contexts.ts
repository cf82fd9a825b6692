import { createContext } from "react";

/** Whether the row came in while the person watched, and wasn't just loaded or scrolled to. */
export const RowArrivalContext = createContext(false);

/** How the working or typing bubble last looked, for the message that grows out of it. */
export type LastDots = Readonly<{
  width: number;
  height: number;
  label?: string;
  working: boolean;
  besideFace: boolean;
}>;

export type LastDotsBox = Readonly<{ read(): LastDots | undefined; write(dots: LastDots): void }>;

export const LastDotsContext = createContext<LastDotsBox | undefined>(undefined);

export function createLastDots(): LastDotsBox {
  let last: LastDots | undefined;
  return {
    read: () => last,
    write(dots) {
      last = dots;
    },
  };
}

/** What a row's content can ask of the box that moves it. */
export type RowBox = Readonly<{
  /** The dots of the indicator that the row replaces. On offer only while the row mounts. */
  offeredDots(): LastDots | undefined;
  /** Says that a bubble grows out of them, so that the row needn't ride. */
  claimDots(): void;
  /** How much taller the row is than when it was last painted. Nothing before its first paint. */
  growth(): number | undefined;
}>;

export const RowBoxContext = createContext<RowBox | undefined>(undefined);

/** Lets the enclosing bubble glide from its last size to the one that its content has just taken. */
export const BubbleResizeContext = createContext<(() => void) | undefined>(undefined);
