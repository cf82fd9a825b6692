import type { Thread } from "@/renderer/chat/model/thread";

type Chat = Pick<Thread, "kind" | "participantIds">;

/** The groups that the viewer shares with the other person of a direct chat, the latest activity first. */
export function groupsInCommon(
  { kind, participantIds }: Chat,
  threads: readonly Thread[],
  viewerId: string,
): readonly Thread[] {
  const peerId = participantIds.find((id) => id !== viewerId);
  if (kind !== "direct" || peerId === undefined) return [];
  const holds = ({ participantIds: ids }: Chat) => ids.includes(viewerId) && ids.includes(peerId);
  return threads
    .filter((thread) => thread.kind === "group" && !thread.callOnly && holds(thread))
    .sort((one, other) => lastActivityOf(other) - lastActivityOf(one));
}

function lastActivityOf({ lastMessageAt, createdAt }: Thread): number {
  return (lastMessageAt ?? createdAt).getTime();
}
