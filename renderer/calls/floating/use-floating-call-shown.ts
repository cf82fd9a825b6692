/*
 * Reduces the state of the group call, and a ringing one if given, to the kind of floating window
 * and the thread it belongs to.
 */
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { type GroupCallState, isSharingScreen } from "@/renderer/calls/records/group-call-state";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { hasPicture } from "./pick-featured";

export type FloatingKind = "incoming" | "sharing" | "card" | "capsule";

/** What the floating window shows, and of which thread. A ringing call comes before the one that runs. */
export function useFloatingCallShown(
  call: Pick<GroupCallController, "getSnapshot" | "subscribe">,
  ringing: Readonly<{ threadId: string }> | undefined,
): Readonly<{ kind: FloatingKind; threadId: string | undefined }> {
  // Both hooks run before the ringing call is considered, since React needs the same hooks on
  // every render.
  const kind = useStorePart(call, kindOf);
  const threadId = useStorePart(call, (state) => state.threadId);
  return ringing ? { kind: "incoming", threadId: ringing.threadId } : { kind, threadId };
}

function kindOf(state: GroupCallState): FloatingKind {
  // Checked first, so sharing wins even when others have a picture to show.
  if (isSharingScreen(state)) return "sharing";
  return hasPicture(state.participants) ? "card" : "capsule";
}
