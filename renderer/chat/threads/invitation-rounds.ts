import type { InvitationBatch } from "@/renderer/chat/api/invitations-api";
import type { Invitee, SmsInvitation } from "@/renderer/chat/model/invitation";
import { createRequestIds } from "@/renderer/platform/api/request-ids";

type Answer = Readonly<{ kind: "invited"; threadId: string; sms?: SmsInvitation } | { kind: "rejected" }>;

/** Those whom the service refused are named in either case. */
export type InvitationEnd = Readonly<
  | { kind: "invited"; threadId: string; sms?: SmsInvitation; refused: readonly Invitee[] }
  | { kind: "rejected"; refused: readonly Invitee[] }
>;

/**
 * Invites people with as few requests as the service lets it. One who can't be invited makes it refuse them all, without a
 * word on who that is, so each is then invited alone. `send` gets the thread once there is one.
 */
export function createInvitationRounds() {
  // A second try repeats the same requests.
  const requestIds = createRequestIds();

  return async (
    { requestId, invitees }: InvitationBatch,
    send: (batch: InvitationBatch, threadId: string | undefined) => Promise<Answer>,
  ): Promise<InvitationEnd> => {
    const together = await send({ requestId, invitees }, undefined);
    if (together.kind === "invited") return { ...together, refused: [] };
    if (invitees.length <= 1) return { kind: "rejected", refused: invitees };

    let reached: Extract<Answer, { kind: "invited" }> | undefined;
    const refused: Invitee[] = [];
    const texted: Invitee[] = [];
    const sendTo = (some: readonly Invitee[]) => {
      const key = [requestId, ...some.map(idOf)].join();
      return send({ requestId: requestIds.get(key), invitees: some }, reached?.threadId);
    };
    for (const invitee of invitees) {
      const alone = await sendTo([invitee]);
      if (alone.kind === "rejected") refused.push(invitee);
      else reached = { ...alone, sms: alone.sms ?? reached?.sms };
      if (alone.kind === "invited" && alone.sms) texted.push(invitee);
    }
    if (!reached) return { kind: "rejected", refused };
    // Several numbers share one text.
    const last = texted.length > 1 ? await sendTo(texted) : undefined;
    return { ...reached, ...(last?.kind === "invited" && { sms: last.sms }), refused };
  };
}

const idOf = (invitee: Invitee) => (invitee.kind === "person" ? invitee.userId : invitee.phoneNumber);
