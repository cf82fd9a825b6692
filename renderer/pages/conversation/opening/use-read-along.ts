import { useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { isInProgress } from "@/renderer/chat/model/message";
import { anyOf } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useStay } from "@/renderer/threads/use-stay";
import type { Sight } from "@/renderer/transcript/list/sight";

type Needs = Readonly<{
  sight: Observable<Sight | undefined>;
  /** Whether somebody sees the transcript. */
  isInSight: Observable<boolean>;
  /** Whether seeing means reading. */
  isReading: boolean;
  /** Whether the transcript goes on to whatever comes. */
  isFollowing(): boolean;
  leadToUnread(): void;
}>;

const MOST_AT_ONCE = 5;

/** Moves the read mark along with what somebody has in view, and tells of what comes while they don't see it come. */
export function useReadAlong(conversation: Conversation, needs: Needs): void {
  const { sight, isInSight, isReading } = needs;
  const newestId = useStorePart(conversation, ({ messages }) => messages.at(-1)?.id);
  /** An answer counts only with its end, and one that has none although its turn is over as it is. */
  const finishedId = useStorePart(conversation, ({ messages, turnState }) => {
    const turnId = turnState?.activeTurn?.turnId;
    return messages.findLast((each) => !turnId || each.turnId !== turnId || !isInProgress(each))?.id;
  });
  /** One's own message can stand under those of before a gap, and all that is missing there would count as passed. */
  const isWhole = useStorePart(conversation, (snapshot) => snapshot.isWhole);

  const { hasStayed, arrive } = useStay(isInSight);
  useEffect(() => {
    if (!isReading || !isWhole) return;
    const read = () => {
      const now = sight.getSnapshot();
      if (!now || !isInSight.getSnapshot() || !hasStayed.getSnapshot()) return;
      const { history } = conversation.getSnapshot();
      // Not every message has a row.
      const to = now.isAtEnd && !history ? finishedId : now.passed.to;
      conversation.markPassed({ ...now.passed, to });
    };
    read();
    return anyOf(sight, hasStayed).subscribe(read);
  }, [conversation, sight, isInSight, hasStayed, isReading, isWhole, finishedId]);

  const onArrival = useEffectEvent((lastKnownId: string) => {
    const isSeen = isReading && isInSight.getSnapshot() && needs.isFollowing();
    const { messages } = conversation.getSnapshot();
    // More than that come in one go only after a gap in the connection.
    const hasGap = (messages.at(-MOST_AT_ONCE - 1)?.id ?? "") > lastKnownId;
    if (!isSeen || hasGap) conversation.noteUnseen(lastKnownId);
    if (!hasGap) return;
    // More can still come in between, and push away what nobody has had the time to see.
    arrive();
    needs.leadToUnread();
  });
  const knownId = useRef(newestId);
  // Before the paint, so that the list doesn't first go on to its end.
  useLayoutEffect(() => {
    const lastKnownId = knownId.current;
    knownId.current = newestId;
    if (lastKnownId !== undefined && newestId !== undefined && newestId > lastKnownId) onArrival(lastKnownId);
  }, [newestId]);
}
