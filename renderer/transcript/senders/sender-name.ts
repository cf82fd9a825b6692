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
  const member = members?.get(author);
  return member && shortDisplayName(member, members);
}
