/*
 * Lets people into a workspace through a member's personal link. The token leads to its maker, and
 * the maker's role decides whether the visitor enters at once or has to ask. A request waits in
 * the workspace's `join_requests` until an admin approves or declines it. The answers to a visitor
 * are built by `pageOf` after any change, so they show the new standing.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatRoutes, SignedInRequest } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { LINK_SITE, newLinkToken } from "@/stand-ins/service/chat/invitation-actions";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { WorkEmails } from "./work-emails";
import type { WorkspaceRoutes } from "./workspace-access";
import { enter, tellMembers } from "./workspace-actions";
import type { WorkspaceRecord } from "./workspace-records";

type Needs = Readonly<{
  chatRoutes: ChatRoutes;
  workspaceRoutes: WorkspaceRoutes;
  state: ChatState;
  workEmails: WorkEmails;
}>;

type Linked = Readonly<{ workspace: WorkspaceRecord; needsApproval: boolean }>;

/** The links by which members bring others in. An admin's lets them in at once, a member's lets them ask. */
export function addJoinRoutes({ chatRoutes, workspaceRoutes, state, workEmails }: Needs): void {
  const { signedIn } = chatRoutes;

  workspaceRoutes.forMembers("POST /join-link", ({ workspace, account }) => ({
    url: joinLink(state, workspace, account),
  }));

  signedIn("GET api/v1/workspaces/join/:token", (request) => pageOf(linked(request), request.account));
  // The two routes differ when approval is needed: this one records a request, while the one for
  // accepting refuses with 403.
  signedIn("POST api/v1/workspaces/join/:token", (request) => join(request, true));
  signedIn("POST api/v1/workspaces/join/:token/accept", (request) => join(request, false));

  workspaceRoutes.changeByAdmin("POST /join-requests/:user", (request) => {
    const { workspace, parameters } = request;
    const { approve, request_id } = readFields(request, {
      approve: z.boolean(),
      request_id: z.optional(z.string()),
    });
    const person = state.accounts.byId(parameters.user ?? "");
    const asked = person && workspace.join_requests.get(person.id);
    // With a `request_id` the admin's decision holds for that request alone, so a decision about
    // an earlier one can't settle a newer one. Without it, whatever request stands now is decided.
    if (!asked || (request_id && request_id !== asked.id)) return refuse(404, "join_request_not_found");
    if (approve) enter(state, workspace, person, { primary_email: asked.primary_email });
    else workspace.join_requests.delete(person.id);
  });

  function join(request: SignedInRequest, mayAsk: boolean) {
    const link = linked(request);
    const { workspace, needsApproval } = link;
    const { account } = request;
    const agreed = readFields(request, {
      permissions_version: z.string(),
      primary_email: z.optional(z.string()),
    });
    const standing = standingOf(workspace, account);
    // An active member gets the page back with nothing changed, so opening the link again does no
    // harm.
    if (standing === "active") return pageOf(link, account);
    // Agreeing comes before entering and asking alike, since both store the resulting address.
    const primary_email = workEmails.agree(workspace, account, agreed);
    // Somebody already invited needs no approval, even through an ordinary member's link.
    if (standing === "invited" || !needsApproval) enter(state, workspace, account, { primary_email });
    else if (!mayAsk) refuse(403, "approval_required");
    else if (standing === "none") {
      // Reached only with a standing of "none": asking twice keeps the first request and its id,
      // and the members aren't told again.
      workspace.join_requests.set(account.id, { id: state.newId(), primary_email });
      tellMembers(state, workspace);
    }
    return pageOf(link, account);
  }

  /** A link ends with its maker's membership. */
  function linked({ parameters }: SignedInRequest): Linked {
    for (const workspace of state.workspaces) {
      // Two steps: the token gives the maker's id, and the id gives the membership. When that is
      // gone, the search goes on and ends in 404.
      const maker = workspace.members.get(workspace.join_links.get(parameters.token ?? "") ?? "");
      // The role is read when the link is used, not when it was made, so a maker's promotion
      // changes what an old link does.
      if (maker) return { workspace, needsApproval: maker.role === "member" };
    }
    return refuse(404, "join_link_not_found");
  }
}

/** Each member has one. */
export function joinLink(state: ChatState, { join_links }: WorkspaceRecord, member: Account): string {
  // The map runs from token to member id, so a member's link is found by its value. A token that
  // exists is used again, and links already handed out keep working.
  const [known] = [...join_links].find(([, id]) => id === member.id) ?? [];
  const token = known ?? newLinkToken(state);
  join_links.set(token, member.id);
  return `${LINK_SITE}/workspace/link/${token}`;
}

function pageOf({ workspace, needsApproval }: Linked, viewer: Account) {
  return {
    workspace_id: workspace.id,
    name: workspace.name,
    image_url: workspace.image_url,
    status: standingOf(workspace, viewer),
    base_defaults: workspace.defaults,
    permissions_version: String(workspace.permissions_version),
    requires_approval: needsApproval,
    email_onboarding: workspace.asks_work_email,
  };
}

/**
 * Membership comes first: a request counts only for somebody who is not in `members` at all.
 */
function standingOf({ members, join_requests }: WorkspaceRecord, { id }: Account) {
  return members.get(id)?.status ?? (join_requests.has(id) ? "requested" : "none");
}
