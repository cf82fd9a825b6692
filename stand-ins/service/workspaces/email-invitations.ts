/*
 * Serves the page, the code and the acceptance of invitations sent to an email address, and
 * creates those invitations. Each route first resolves the link's token through `opened`, which
 * refuses ended or unknown ones. Accepting then settles the address, enters the workspace, joins
 * the chats and marks the invitation as used, in that order.
 */
import * as z from "zod/mini";
import type { ChatRoutes, SignedInRequest } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { INVITATION_MS, LINK_SITE, newLinkToken } from "@/stand-ins/service/chat/invitation-actions";
import { join } from "@/stand-ins/service/chat/thread-actions";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import { maskAddress } from "@/stand-ins/service/security/mailboxes";
import type { WorkEmails } from "./work-emails";
import { enter } from "./workspace-actions";
import type { EmailInvitation, WorkspaceRecord } from "./workspace-records";

type Needs = Readonly<{ chatRoutes: ChatRoutes; state: ChatState; workEmails: WorkEmails }>;

type Opened = Readonly<{ workspace: WorkspaceRecord; invitation: EmailInvitation }>;

/** Invitations that went to an address. Whoever opens one shows that the address is theirs. */
export function addEmailInvitations({ chatRoutes: { signedIn }, state, workEmails }: Needs): void {
  const PATH = "api/v1/workspaces/invitations/:token";

  signedIn(`GET ${PATH}`, (request) => {
    const { workspace, invitation } = opened(request);
    const { account } = request;
    // A membership with another status, such as an invited one, does not count here.
    const is_member = workspace.members.get(account.id)?.status === "active";
    return {
      workspace_id: workspace.id,
      name: workspace.name,
      image_url: workspace.image_url,
      email_hint: maskAddress(invitation.email),
      can_accept: workEmails.isConfirmed(account, invitation.email),
      is_member,
      channels: invitation.chats.map(({ name }) => name),
      base_defaults: workspace.defaults,
      permissions_version: String(workspace.permissions_version),
      email_onboarding: workspace.asks_work_email && !is_member,
    };
  });

  // The code goes to the address in the invitation; the request has no say in it.
  signedIn(`POST ${PATH}/code`, (request) =>
    workEmails.sendCode(request.account, opened(request).invitation.email),
  );

  signedIn(`POST ${PATH}/accept`, (request) => {
    const { workspace, invitation } = opened(request);
    const { account } = request;
    const { code, permissions_version } = readFields(request, {
      code: z.optional(z.string()),
      permissions_version: z.string(),
    });
    const { email } = invitation;
    // Skipped in one case: the workspace asks for a work email and no code came. Without that
    // setting `confirm` runs even when `code` is undefined.
    if (!workspace.asks_work_email || code) workEmails.confirm(account, email, code);
    // Comes before `enter`, which needs the address that was agreed on.
    const primary_email = workEmails.agree(workspace, account, { permissions_version, primary_email: email });
    enter(state, workspace, account, { primary_email });
    for (const { thread_id } of invitation.chats) {
      // The invitation holds ids from the time it was made; a chat that has gone since is passed
      // over.
      const thread = state.threads.get(thread_id);
      if (thread) join(state, thread, account);
    }
    // Set last, so a refusal further up leaves the invitation open for another try.
    invitation.joined_by = account.id;
    return { workspace_id: workspace.id };
  });

  /** One that was used still leads its own person in. */
  function opened({ account, parameters }: SignedInRequest): Opened {
    for (const workspace of state.workspaces) {
      const invitation = workspace.email_invitations.find(({ token }) => token === parameters.token);
      if (!invitation) continue;
      // If Maya joined with it, Maya may open it again and anyone else gets 410. Her own return
      // also ends at the expiry time, which counts as expired from that very millisecond.
      const isUsed = invitation.joined_by !== undefined && invitation.joined_by !== account.id;
      if (invitation.is_revoked || isUsed || invitation.expires_at <= state.clock.now())
        return refuse(410, "invitation_ended");
      return { workspace, invitation };
    }
    // 404 means that no workspace knows the token, 410 that it existed and has ended.
    return refuse(404, "invitation_not_found");
  }
}

export function inviteByEmail(
  state: ChatState,
  workspace: WorkspaceRecord,
  email: string,
  chats: EmailInvitation["chats"] = [],
): EmailInvitation {
  // `joined_by` is left out, which is what marks it as unused. Without `chats` the person enters
  // the workspace and joins no chat through it.
  const invitation: EmailInvitation = {
    token: newLinkToken(state),
    email,
    chats,
    is_revoked: false,
    expires_at: state.clock.now() + INVITATION_MS,
  };
  workspace.email_invitations.push(invitation);
  return invitation;
}

export function invitationLink({ token }: EmailInvitation): string {
  return `${LINK_SITE}/workspace/join/${token}`;
}
