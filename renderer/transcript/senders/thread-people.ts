import { createContext } from "react";
import { isAgentId, type ThreadMember } from "@/renderer/chat/model/members";
import type { Mention } from "@/renderer/chat/model/message";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import { ASSISTANT_AUTHOR } from "@/renderer/transcript/rows/transcript-row";

export type MemberDirectory = ReadonlyMap<string, ThreadMember>;

export type ThreadPeople = Readonly<{
  viewerId: string;
  members: MemberDirectory;
  /** Everybody in the chat, also those whose record hasn't been read. Absent where the list may not be whole. */
  participantIds?: readonly string[];
  /** Others read the chat, too: messages show who wrote them, and what the client sends names nothing private. */
  isGroup: boolean;
  resolvesMentions: boolean;
  agentPalette?: ThemeHue;
  onOpenProfile?(mention: Mention): void;
}>;

export const ThreadPeopleContext = createContext<ThreadPeople | undefined>(undefined);

export function isAssistant(authorId: string): boolean {
  return authorId === ASSISTANT_AUTHOR || isAgentId(authorId);
}
