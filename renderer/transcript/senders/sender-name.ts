import { firstNameOf, shortDisplayName } from "@/renderer/chat/model/person-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isAssistant, type MemberDirectory, type ThreadPeople } from "./thread-people";

/** Who wrote something, also when they have left since. Nothing for someone whose record hasn't been read. */
export function authorName(author: string, people: ThreadPeople): string | undefined {
  const { members, participantIds, viewerId } = people;
  const hasLeft = members.size > 0 && participantIds?.includes(author) === false;
  const ofStranger = hasLeft ? rendererCopy["chat.sender.former_member"] : undefined;
  return senderName(author, members, viewerId) ?? ofStranger;
}

/** What an author is called in a chat. Nothing for someone who is no longer in it. */
export function senderName(
  author: string,
  members: MemberDirectory | undefined,
  viewerId: string | undefined,
): string | undefined {
  if (isAssistant(author)) return rendererCopy["chat.agent.name"];
  if (author === viewerId) return rendererCopy["common.label.you"];
  const member = members?.get(author);
  if (!member || !members) return undefined;
  // A chat of two is called by the same name.
  return members.size > 2 ? shortDisplayName(member, members) : firstNameOf(member);
}
