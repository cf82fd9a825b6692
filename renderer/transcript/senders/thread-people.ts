import { createContext, use } from "react";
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
  /** Others are in the chat: messages show who wrote them. */
  isGroup: boolean;
  /** Others can read it without being in it: whoever is only invited, or everybody in its workspace. */
  isOpen?: boolean;
  resolvesMentions: boolean;
  agentPalette?: ThemeHue;
  onOpenProfile?(mention: Mention): void;
}>;

export const ThreadPeopleContext = createContext<ThreadPeople | undefined>(undefined);

/** Whether others read the chat, too. What the client writes there by itself names nothing private then. */
export function useHasReaders(): boolean {
  const { isGroup = true, isOpen = false } = use(ThreadPeopleContext) ?? {};
  return isGroup || isOpen;
}

export function isAssistant(authorId: string): boolean {
  return authorId === ASSISTANT_AUTHOR || isAgentId(authorId);
}
