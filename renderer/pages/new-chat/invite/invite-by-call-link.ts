import type { QueryClient } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import type { InvitationBatch } from "@/renderer/chat/api/invitations-api";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { Invitee, SmsInvitation } from "@/renderer/chat/model/invitation";
import { groupLinkQueryOptions } from "@/renderer/threads/thread-queries";

type Needs = Readonly<{
  chat: AccountSession["chat"];
  queryClient: QueryClient;
  /** Who has the link of which request, so that a second try writes only to the others. */
  sent: Set<string>;
  workspaceId: string | undefined;
  /** Whether either of the viewer and that person has blocked the other, so that they can't write to each other. */
  isBlocked(userId: string): Promise<boolean>;
}>;

/** Sends everybody the link to a call that has no chat. Rejects when anybody who can be written to didn't get it. */
export async function inviteByCallLink(
  { chat, queryClient, sent, workspaceId, isBlocked }: Needs,
  threadId: string,
  { requestId, invitees }: InvitationBatch,
): Promise<Readonly<{ kind: "invited" | "rejected"; sms?: SmsInvitation; refused: readonly Invitee[] }>> {
  const { shareText } = await queryClient.fetchQuery(
    groupLinkQueryOptions(chat.threads, threadId, { call: true }),
  );
  const refused: Invitee[] = [];
  const outcomes = await Promise.allSettled(invitees.map(tell));
  const failure = outcomes.find(({ status }) => status === "rejected");
  if (failure?.status === "rejected") throw failure.reason;
  const recipients = invitees.flatMap((invitee) => (invitee.kind === "phone" ? invitee.phoneNumber : []));
  return {
    kind: refused.length < invitees.length ? "invited" : "rejected",
    refused,
    ...(recipients.length > 0 && { sms: { recipients, body: shareText } }),
  };

  async function tell(invitee: Invitee): Promise<void> {
    if (invitee.kind === "phone") return;
    const key = `${requestId} ${invitee.userId}`;
    if (sent.has(key)) return;
    if (await isBlocked(invitee.userId)) return void refused.push(invitee);
    const directId = await chat.threads.create({ kind: "direct", peerId: invitee.userId, workspaceId });
    await chat.conversation(directId).send({ ...EMPTY_DRAFT, text: shareText }, { keepsDraft: true });
    sent.add(key);
  }
}
