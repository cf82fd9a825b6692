import { shortDisplayName } from "@/renderer/chat/model/person-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isAssistant, type MemberDirectory } from "./thread-people";

/** What an author is called in a chat. Nothing for someone who is no longer in it. */
export function senderName(
  author: string,
  members: MemberDirectory | undefined,
  viewerId: string | undefined,
): string | undefined {
  if (isAssistant(author)) return rendererCopy["chat.agent.name"];
  if (author === viewerId) return rendererCopy["common.label.you"];
  return members && shortNameIn(members, author);
}

// A short name is compared with every other member's, and every row asks for one.
const shortNames = new WeakMap<MemberDirectory, Map<string, string>>();

function shortNameIn(members: MemberDirectory, userId: string): string | undefined {
  const member = members.get(userId);
  if (!member) return undefined;
  const names = shortNames.get(members) ?? new Map<string, string>();
  const name = names.get(userId) ?? shortDisplayName(member, [...members.values()]);
  shortNames.set(members, names.set(userId, name));
  return name;
}
