import { useEffect } from "react";
import type { Message } from "@/renderer/chat/model/message";
import type { Observable } from "@/renderer/platform/state/observable";
import { repliesInSight, threadInSight } from "@/renderer/threads/thread-in-sight";
import { branchRootOf } from "@/renderer/transcript/rows/message-index";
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
      // Where that is out of sight, as under a dialog, a toast tells of the rest.
      if (cue && (cue === "sent" || isInSight(threadId, next.messages.at(-1)))) play(cue, threadId);
    });
  }, [conversation, threadId, viewerId, play]);
  return null;
}

/** Replies can lie over their chat. */
function isInSight(threadId: string, newest: Message | undefined): boolean {
  const rootId = repliesInSight.getSnapshot();
  const isReply = rootId !== undefined && newest !== undefined && branchRootOf(newest) === rootId;
  return isReply || threadInSight.getSnapshot() === threadId;
}
