import type { AccountSession } from "@/renderer/account/account-session";
import { peopleNaming } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import { chatPartners } from "@/renderer/threads/members/chat-partners";
import { needsThreadParticipants } from "@/renderer/threads/members/use-thread-participants";
import { membersQueryState } from "@/renderer/threads/thread-queries";
import { titleAmongWorkspaces } from "@/renderer/threads/use-title-among-workspaces";

const TITLE_LENGTH = 200;

/** What the system calls a thread. One without a title is named after its people, as far as they are known. */
export function shownTitle(
  thread: Thread,
  { account, queryClient }: Pick<AccountSession, "account" | "queryClient">,
): string {
  const known = needsThreadParticipants(thread) && membersQueryState(queryClient, thread.id)?.data;
  const toldApart = known ? peopleNaming(known).map(chatPartners(queryClient).getSnapshot()) : undefined;
  return titleAmongWorkspaces(queryClient, thread, toldApart, account.profileId).slice(0, TITLE_LENGTH);
}
