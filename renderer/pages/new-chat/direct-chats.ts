/*
 * Starts one-to-one chats, either with a person who has a user id or with a contact known by phone
 * number. Both functions describe the other side as an invitee and hand their work to the gate as
 * a callback, so the request is made from within gate.run. Each takes a thread opener before its
 * request and uses it once a thread id is there. The contact's path can also end in a refusal or
 * in a text to pass on.
 */
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import type { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import type { CreationOutcome, InvitationOutcome } from "@/renderer/pages/window-context/invitations";
import type { ThreadOpener } from "@/renderer/pages/window-context/use-workspace-navigation";
import type { PeopleContact } from "@/renderer/platform/people/people-api";
import type { Person } from "@/renderer/platform/people/person";
import type { OfferDelivery } from "./delivery/use-invitation-delivery";
import type { PersonalChatGate } from "./use-personal-chat-gate";
import type { useRefusalNotice } from "./use-refusal-notice";

type Needs = Readonly<{
  threads: Pick<ThreadsStore, "create" | "inviteContact">;
  gate: PersonalChatGate;
  workspaceId: string | undefined;
  threadOpener(): ThreadOpener;
  beginOpening: ReturnType<typeof useLateOpening>;
  onOffer: OfferDelivery;
  tellRefused: ReturnType<typeof useRefusalNotice>;
}>;

export function openPersonChat(
  { threads, gate, workspaceId, threadOpener }: Needs,
  { id }: Person,
  firstDmFlowId?: string,
): Promise<CreationOutcome> {
  return gate.run([{ kind: "person", userId: id }], async () => {
    // Taken before the request is sent. The using declaration disposes of the opener when the
    // callback ends, also when the creation throws.
    using openThread = threadOpener();
    openThread(await threads.create({ kind: "direct", peerId: id, firstDmFlowId, workspaceId }));
    return "sent";
  });
}

/** Opens the chat with whoever has the number, or gives the person a text that invites them. */
export function inviteContactChat(
  { threads, gate, threadOpener, beginOpening, onOffer, tellRefused }: Needs,
  contact: PeopleContact,
  requestId: string,
  firstDmFlowId?: string,
): Promise<InvitationOutcome> {
  const { phoneNumber, displayName } = contact;
  // `toInvitee` would bring what formats phone numbers into each start.
  const invitees = [{ kind: "phone", phoneNumber, name: displayName }] as const;
  return gate.run(invitees, async () => {
    using openThread = threadOpener();
    // Called before the wait, while the function it returns is needed only if the outcome brings a
    // text to offer.
    const openLate = beginOpening();
    const outcome = await threads.inviteContact(phoneNumber, requestId, firstDmFlowId);
    // It may be the person's own number, and would be refused again.
    if (outcome.kind === "rejected") return tellRefused(invitees, true);
    if (outcome.kind === "opened") openThread(outcome.threadId);
    else {
      const { sms } = outcome;
      openLate(() => onOffer(sms, [contact], { firstDmFlowId }));
    }
    // Reached both when a thread was opened and when a text is to be offered; a refusal has
    // already returned its own result.
    return "sent";
  });
}
