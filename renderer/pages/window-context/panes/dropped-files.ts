import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { isTooLarge } from "@/renderer/composer/attachments/file-kind";

const DROPPED: PlaceKind<readonly File[]> = {
  name: "dropped-files",
  fits: (value) => Array.isArray(value) && value.every((file) => file instanceof File),
};

type Store = Pick<Unfinished, "get" | "set">;

/**
 * For files that were dropped on a chat's row. They wait until its composer shows and takes them. False when some are
 * too large to be sent, and so aren't kept either.
 */
export function putDroppedFiles(unfinished: Store, threadId: string, files: readonly File[]): boolean {
  const place = { kind: DROPPED, threadId };
  const kept = files.filter((file) => !isTooLarge(file));
  if (kept.length > 0) unfinished.set(place, [...(unfinished.get(place) ?? []), ...kept]);
  return kept.length === files.length;
}

export function takeDroppedFiles(unfinished: Store, threadId: string): readonly File[] {
  const place = { kind: DROPPED, threadId };
  const files = unfinished.get(place) ?? [];
  unfinished.set(place, undefined);
  return files;
}
