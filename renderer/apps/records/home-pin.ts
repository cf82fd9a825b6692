import type { PinnedMessage } from "@/renderer/chat/model/thread";
import type { AppRecord } from "./app-record";

/** Something that the person has pinned to Home. */
export type HomePin =
  | Readonly<{ kind: "app"; id: string; app: AppRecord }>
  | Readonly<{ kind: "pinned_message"; id: string; threadId: string; message: PinnedMessage }>
  /** A later client knows it. It keeps its place in the order. */
  | Readonly<{ kind: "unknown"; id: string; threadId: string; sourceKind: string }>;
