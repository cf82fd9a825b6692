import { useEffect } from "react";
import type { Observable } from "@/renderer/platform/state/observable";
import { repliesInSight, threadInSight } from "@/renderer/threads/thread-in-sight";
import { type CueSnapshot, detectConversationCue } from "./detect-conversation-cue";
import { usePaneSounds } from "./pane-sounds";

type Props = Readonly<{ conversation: Observable<CueSnapshot>; threadId: string; viewerId: string }>;

/** Sounds what happens in the conversation from now on. */
export function ConversationCueWatcher({ conversation, threadId, viewerId }: Props) {
  const play = usePaneSounds();
  useEffect(() => {
    let previous = conversation.getSnapshot();
    return conversation.subscribe(() => {
      const next = conversation.getSnapshot();
      const cue = detectConversationCue(previous, next, viewerId);
      previous = next;
      // Under a dialog the chat is out of sight, and a toast tells of the rest.
      const isInSight =
        threadInSight.getSnapshot() === threadId || repliesInSight.getSnapshot() !== undefined;
      if (cue && (cue === "sent" || isInSight)) play(cue, threadId);
    });
  }, [conversation, threadId, viewerId, play]);
  return null;
}
