/*
 * Gives a callback that reports at most one action, an open edit before a recording before a plain
 * send, and then sends.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useComposer } from "./composer-context";

/** The composer's `send`, reported as what it is about to do. */
export function useSendAction(): () => void {
  const { state, actions } = useComposer();
  const track = useTrackAction();
  return () => {
    // Read at the call and before `send`, which may change it.
    const { editing, text, readiness, voice } = state.getSnapshot();
    if (editing) track(/\S/.test(text) ? "message_edit_save" : "message_edit_cancel")();
    else if (voice?.phase === "recording") track("voice_send")();
    else if (readiness === "ready") track("send")();
    actions.send();
  };
}
