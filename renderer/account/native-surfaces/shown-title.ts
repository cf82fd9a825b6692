import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { membersQueryState } from "@/renderer/threads/thread-queries";
import { titleAmongWorkspaces } from "@/renderer/threads/use-title-among-workspaces";

const TITLE_LENGTH = 200;

/** What the system calls a thread. One without a title is named after its members, as far as they are known. */
export function shownTitle(
  thread: Thread,
  { account, queryClient }: Pick<AccountSession, "account" | "queryClient">,
): string {
  const members = membersQueryState(queryClient, thread.id)?.data?.members;
  return titleAmongWorkspaces(queryClient, thread, members, account.profileId).slice(0, TITLE_LENGTH);
}
