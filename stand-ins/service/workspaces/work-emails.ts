/*
 * Keeps track of which work addresses an account has shown to be its own, and serves the routes
 * through which a client does so. A code is sent to an address and then checked, after which the
 * address counts as confirmed for that account. The routes first work out whether the person has a
 * way into the workspace, and an invitation decides the address. The returned object shares the
 * same codes and confirmations, so code that lets people join can ask it for agreement.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatRoutes, SignedInRequest } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import { createCodes, RESEND_SECONDS } from "@/stand-ins/service/security/codes";
import { maskAddress } from "@/stand-ins/service/security/mailboxes";
import type { WorkspaceRecord } from "./workspace-records";

export type WorkEmails = Readonly<{
  isConfirmed(account: Account, email: string): boolean;
  /**
   * Whoever joins agrees to the workspace's present defaults, and has confirmed a work address where it asks for one.
   * Returns the address.
   */
  agree(
    workspace: WorkspaceRecord,
    account: Account,
    agreed: Readonly<{ permissions_version?: string; primary_email?: string }>,
  ): string | undefined;
  /** To an address of which the person has to show that it is theirs. */
  sendCode(account: Account, email: string): Readonly<{ resend_seconds: number }>;
  confirm(account: Account, email: string, code: string | undefined): void;
}>;

/** The work addresses that people join workspaces with. One that they have connected needs no code. */
export function addWorkEmails({ signedIn }: ChatRoutes, state: ChatState): WorkEmails {
  // Held in memory for as long as this one instance; nothing here takes an entry out again.
  const confirmed = new Set<string>();
  const codes = createCodes(state.clock.now, {
    wrong: "invalid_code",
    expired: "code_expired",
    exhausted: "too_many_codes",
  });

  const keyOf = ({ id }: Account, email: string) => `${id} ${email.toLowerCase()}`;
  const isConfirmed = (account: Account, email: string) =>
    account.connected_emails.includes(email) || confirmed.has(keyOf(account, email));

  const workEmails: WorkEmails = {
    isConfirmed,
    agree(workspace, account, { permissions_version, primary_email }) {
      // The client sends the version as text, so version 1 matches "1". A missing or outdated one
      // is refused, which makes the client show the present defaults before anybody agrees to
      // them.
      if (permissions_version !== String(workspace.permissions_version))
        refuse(409, "workspace_permissions_changed");
      // Where the workspace doesn't ask for a work address, none has to be given and the result
      // may be undefined.
      if (workspace.asks_work_email && !(primary_email && isConfirmed(account, primary_email)))
        refuse(409, "workspace_email_required");
      return primary_email;
    },
    sendCode(account, email) {
      codes.send(keyOf(account, email));
      return { resend_seconds: RESEND_SECONDS };
    },
    confirm(account, email, code) {
      // A repeated request succeeds without another code, as does one for a connected address.
      if (isConfirmed(account, email)) return;
      // The order matters: the code is checked before it is used up, and the address is recorded
      // last, so a refused code confirms nothing.
      codes.check(keyOf(account, email), code ?? "");
      codes.use(keyOf(account, email));
      confirmed.add(keyOf(account, email));
    },
  };

  const PATH = "api/v1/workspaces/onboarding/email";
  signedIn(`POST ${PATH}/options`, (request) => {
    const invited = invitedAddress(request);
    const { account } = request;
    if (!invited) return { emails: account.connected_emails, primary_email: account.email, email_hint: null };
    // Until the invited address is confirmed, the answer holds only a masked form of it, and no
    // address to choose from.
    return isConfirmed(account, invited)
      ? { emails: [invited], primary_email: invited, email_hint: null }
      : { emails: [], primary_email: null, email_hint: maskAddress(invited) };
  });
  signedIn(`POST ${PATH}/code`, (request) => workEmails.sendCode(request.account, addressIn(request)));
  signedIn(`POST ${PATH}/verify`, (request) => {
    const email = addressIn(request);
    const { code } = readFields(request, { code: z.optional(z.string()) });
    workEmails.confirm(request.account, email, code);
    return { email };
  });
  return workEmails;

  /** An invitation to an address is for that one alone, which the person need not know. */
  function addressIn(request: SignedInRequest): string {
    const { email } = readFields(request, { email: z.string() });
    // The invitation's address takes the place of the one in the request, so the code goes there
    // whatever the client sent.
    const address = invitedAddress(request) ?? email;
    return z.email().safeParse(address).success ? address : refuse(400, "invalid_request");
  }

  /** Refuses whoever has no way into the workspace. */
  function invitedAddress(request: SignedInRequest): string | undefined {
    const target = readFields(request, {
      workspace_id: z.string(),
      link_token: z.optional(z.string()),
      invitation_token: z.optional(z.string()),
    });
    const workspace = state.workspaces.find(({ id }) => id === target.workspace_id);
    const invitation = workspace?.email_invitations.find(({ token }) => token === target.invitation_token);
    // One of three things is enough: a matching invitation, an entry among the members in whatever
    // status, or a known join link. Only the first yields an address; the others return undefined,
    // and callers then use the account's own addresses or the one sent.
    const isWelcome =
      invitation ||
      workspace?.members.has(request.account.id) ||
      workspace?.join_links.has(target.link_token ?? "");
    return isWelcome ? invitation?.email : refuse(404, "workspace_not_found");
  }
}
