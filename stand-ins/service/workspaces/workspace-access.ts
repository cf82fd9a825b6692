/*
 * Wraps the signed-in routes so that a handler receives the workspace already looked up for the
 * person asking. The wrappers build on each other: the admin check runs after the membership
 * check, and the changing variants add the notice to members and the answer on top of either.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatRoutes, SignedInRequest } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { refuse } from "@/stand-ins/service/routes";
import { tellMembers, workspaceOf } from "./workspace-actions";
import type { WorkspaceRecord } from "./workspace-records";
import { workspaceView } from "./workspace-view";

export type WorkspaceRequest = SignedInRequest & Readonly<{ workspace: WorkspaceRecord }>;
type On = (route: string, handler: (request: WorkspaceRequest) => unknown) => void;

/** Routes that check who asks. Their path goes on from a workspace's own, as in `GET /chats`. */
export type WorkspaceRoutes = Readonly<{
  forMembers: On;
  forAdmins: On;
  /** The handler only changes the workspace: its members hear of it, and the answer is the workspace. */
  changeByMember: On;
  changeByAdmin: On;
}>;

export function createWorkspaceRoutes({ signedIn }: ChatRoutes, state: ChatState): WorkspaceRoutes {
  // "GET /chats" becomes "GET api/v1/workspaces/:workspace/chats". A route of just a method
  // addresses the workspace itself.
  const forMembers: On = (route, handler) => {
    const [method, path = ""] = route.split(" ");
    signedIn(`${method} api/v1/workspaces/:workspace${path}`, (request) =>
      handler({ ...request, workspace: workspaceOf(state, request.account, request.parameters.workspace) }),
    );
  };
  const forAdmins: On = (route, handler) =>
    forMembers(route, (request) => {
      refuseNonAdmin(request.workspace, request.account);
      return handler(request);
    });
  const changing =
    (on: On): On =>
    (route, handler) =>
      on(route, async (request) => {
        // What the handler returns is dropped. It is awaited first, so members hear of a finished
        // change, and a handler that throws tells nobody.
        const { workspace, account } = request;
        await handler(request);
        tellMembers(state, workspace);
        return workspaceView(state, workspace, account);
      });
  return { forMembers, forAdmins, changeByMember: changing(forMembers), changeByAdmin: changing(forAdmins) };
}

/**
 * Expects the account to be a known member, as forMembers has established by then: only the role
 * "member" is refused, so owners and admins pass.
 */
export function refuseNonAdmin({ members }: WorkspaceRecord, { id }: Account): void {
  if (members.get(id)?.role === "member") refuse(403, "forbidden");
}
