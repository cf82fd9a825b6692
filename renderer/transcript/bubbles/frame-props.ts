import type { ReactNode } from "react";
import type { Delivery, ReadState, Sender } from "@/renderer/transcript/rows/transcript-row";

/** What stands around a bubble of any kind. */
export type FrameProps = Readonly<{
  /** The side on which it is drawn. */
  sender: Sender;
  /** Whether the viewer wrote it, where the side doesn't say so. */
  own?: boolean;
  delivery?: Delivery;
  onRetry?(): void;
  /** Gives a failed send back to the composer. */
  onTakeBack?(): void;
  readState?: ReadState;
  reservesReadSpace?: boolean;
  edited?: boolean;
  /** Under the bubble: reactions and replies. */
  badge?: ReactNode;
  /** Beside it, while the row is hovered or has the focus. */
  action?: ReactNode;
  /** Before it: the author's face. */
  leading?: ReactNode;
}>;
