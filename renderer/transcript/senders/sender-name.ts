import type { ThreadMember } from "@/renderer/chat/model/members";
import { firstNameOf, shortDisplayName } from "@/renderer/chat/model/person-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isAssistant, type MemberDirectory, type ThreadPeople } from "./thread-people";

/** Who wrote something, also when they have left since. Nothing for someone whose record hasn't been read. */
export function authorName(author: string, people: ThreadPeople): string | undefined {
  const { members, viewerId } = people;
  const name = senderName(author, members, viewerId);
  if (name !== undefined || !hasLeft(author, people)) return name;
  const person = people.former?.get(author);
  return person ? shortDisplayName(person, members) : rendererCopy["chat.sender.former_member"];
}

/** Nothing for someone who has left and isn't known from elsewhere. */
export function authorPerson(author: string, people: ThreadPeople): ThreadMember | undefined {
  return people.members.get(author) ?? (hasLeft(author, people) ? people.former?.get(author) : undefined);
}

function hasLeft(author: string, { members, participantIds }: ThreadPeople): boolean {
  return members.size > 0 && participantIds?.includes(author) === false;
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
