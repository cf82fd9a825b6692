import type { Draft } from "@/renderer/chat/model/draft";
import { isDraft } from "@/renderer/chat/storage/chat-codec";
import { hasContent, ownPartOf } from "./draft-content";
import type { Place, PlaceKind, Unfinished } from "./unfinished";

/** What is being written to a chain of replies. */
export type BegunReply = Draft &
  Readonly<{
    /** The newest message that the person had before them when they began. */
    begunAt?: string;
    /** What the client has written for them. Until they go on with it, nothing of the text is theirs. */
    prompt?: string;
    writtenAt?: number;
  }>;

/** Its place has the chain's root for an id. */
export const REPLY: PlaceKind<BegunReply> = { name: "reply", fits: isDraft };

/** Those in which the person has written something, the latest last. */
export function begunReplies(
  unfinished: Pick<Unfinished, "find">,
): readonly Readonly<{ place: Place<BegunReply>; value: BegunReply }>[] {
  return unfinished
    .find(REPLY)
    .filter(({ value }) => hasContent(ownPartOf(value)))
    .toSorted((one, other) => (one.value.writtenAt ?? 0) - (other.value.writtenAt ?? 0));
}
