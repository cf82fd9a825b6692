/*
 * Watches the cached answer of received invitations and turns its changes into desktop
 * notifications. Results go through tell, which remembers the ids of the invitations that were
 * open last time, takes back the notices whose ids have dropped out, and shows one for an id that
 * is new. The first answer only fills that memory. Sound, preview and Focus are read when they are
 * needed, so a changed setting counts from the next notice on.
 */
import { QueryObserver } from "@tanstack/react-query";
import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import { focusedThreadIds } from "@/renderer/chat/model/focused-thread-ids";
import type { ThreadInvitation } from "@/renderer/chat/model/invitation";
import { firstNameOf } from "@/renderer/chat/model/person-names";
import { onAbort } from "@/renderer/platform/async/abort";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { chatPartners } from "@/renderer/threads/members/chat-partners";
import { receivedInvitationsQueryOptions } from "@/renderer/threads/thread-queries";
import type { NoticeNeeds } from "./own-notice";

type Needs = Omit<NoticeNeeds, "visibleThread"> & Readonly<{ focus: FocusFilter | undefined }>;

const TITLE_LENGTH = 200;
const BODY_LENGTH = 500;

/** Tells of each invitation to a group that comes from now on, for as long as it can be answered. */
export function tellOfInvitations({ session, notifications, settings, focus }: Needs): void {
  const { account, chat, queryClient, signal } = session;
  const received = new QueryObserver(queryClient, receivedInvitationsQueryOptions(chat.threads));
  // Undefined means that no answer has come yet, which differs from an empty set: after an empty
  // answer the next invitation is told, while those in the first answer stay silent.
  let known: ReadonlySet<string> | undefined;

  onAbort(
    signal,
    received.subscribe(({ data }) => tell(data)),
  );
  // Subscribing doesn't replay a result that the observer already holds. Without this call, a
  // cached answer would be missed, and the next one would be taken for the first.
  tell(received.getCurrentResult().data);

  function tell(invitations: readonly ThreadInvitation[] | undefined): void {
    if (!invitations) return;
    // An expired invitation counts as gone, just like one that is missing from the answer.
    const open = invitations.filter(({ expiresAt }) => expiresAt.getTime() > Date.now());
    const before = known;
    // Replaced before the Focus check below can return, so an invitation that comes during a Focus
    // is known from then on and isn't told afterwards.
    known = new Set(open.map(notificationOf));
    // With call-1 and call-2 known before and only call-2 still open, this gives call-1.
    const over = [...(before ?? [])].filter((id) => !known?.has(id));
    if (over.length > 0) notifications.remove(over);
    // No group that the person has yet to join is among the chats that a Focus lets through.
    if (!before || focusedThreadIds(focus?.getSnapshot(), chat.threads.getSnapshot().threads)) return;
    for (const invitation of open)
      if (!before.has(notificationOf(invitation))) notifications.show(noticeOf(invitation), account.auth.uid);
  }

  function noticeOf(invitation: ThreadInvitation): SurfaceNotification {
    const { sound, preview } = settings.getSnapshot();
    const { title, body } = preview ? textsOf(invitation) : withoutPreview();
    return {
      ...{ id: notificationOf(invitation), threadId: invitation.threadId },
      ...{ title: title.slice(0, TITLE_LENGTH), body: body.slice(0, BODY_LENGTH) },
      silent: !sound,
    };
  }

  function textsOf({ threadTitle, inviter }: ThreadInvitation) {
    const name = firstNameOf(chatPartners(queryClient).getSnapshot()(inviter));
    // A group without a title goes by the inviter's first name, and the body then doesn't repeat
    // it.
    return threadTitle
      ? { title: threadTitle, body: rendererCopy["invitation.invited_by_name"]({ name }) }
      : { title: name, body: rendererCopy["chat.notice.invited_you"] };
  }
}

/** The host offers no reply to it. */
const notificationOf = ({ id }: ThreadInvitation) => `call-${id}`;

const withoutPreview = () => ({
  title: rendererCopy["chat.notice.invited_you"],
  body: rendererCopy["workspace.invitation.notification_body"],
});
