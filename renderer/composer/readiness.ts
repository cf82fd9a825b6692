/*
 * Decides whether the composer can send and, if not, why; the first reason that applies wins.
 */
import type { ComposerState, SendWait } from "./composer-model";

type Content = Pick<ComposerState, "text" | "items" | "cards">;

export function readinessOf(
  { text, items, cards }: Content,
  takesSends: boolean,
  waitsForUploads: boolean,
): ComposerState["readiness"] {
  if (!takesSends) return "notReady";
  // A failure comes first: it needs the person, while an upload ends by itself.
  if (items.some(({ phase }) => phase === "failed")) return "uploadFailed";
  // Items that are still `preparing` count as uploading too. Without `waitsForUploads` they hold
  // nothing up, and count as content below.
  if (waitsForUploads && items.some(({ phase }) => phase !== "uploaded")) return "uploading";
  return /\S/.test(text) || items.length > 0 || cards.length > 0 ? "ready" : "notReady";
}

export function isSendWait(reason: string | undefined): reason is SendWait {
  return reason === "uploading" || reason === "uploadFailed";
}
