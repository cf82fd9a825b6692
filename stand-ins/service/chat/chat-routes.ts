import type { Account } from "@/stand-ins/service/accounts";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import type { ChatState } from "./chat-state";
import { isOpen } from "./invitation-actions";
import { isFor, type Membership, type ThreadRecord } from "./records";
import { newMembership } from "./thread-actions";

export type SignedInRequest = ServiceRequest & Readonly<{ account: Account }>;
export type ThreadRequest = SignedInRequest & Readonly<{ thread: ThreadRecord }>;

/** Routes that check who asks before their handler runs. */
export type ChatRoutes = Readonly<{
  signedIn(route: string, handler: (request: SignedInRequest) => unknown): void;
  /** For members only. The path goes on from a thread's own: `GET /members`, or `GET` for the thread itself. */
  inThread(route: string, handler: (request: ThreadRequest) => unknown): void;
  /** Also for whoever may look in before joining: by an invitation, or because the chat is a workspace's public one. */
  inViewOfThread(
    route: string,
    handler: (request: ThreadRequest & Readonly<{ member: Membership }>) => unknown,
  ): void;
}>;

export function createChatRoutes(routes: Routes, state: ChatState): ChatRoutes {
  const signedIn: ChatRoutes["signedIn"] = (route, handler) =>
    routes.on(route, (request) => handler({ ...request, account: state.accounts.signedIn(request) }));
  const ofThread: ChatRoutes["signedIn"] = (route, handler) => {
    const [method, path = ""] = route.split(" ");
    signedIn(`${method} api/v1/threads/:thread${path}`, handler);
  };
  const isInvited = (thread: ThreadRecord, account: Account) =>
    state.invitations.some((each) => each.thread === thread && isFor(each, account) && isOpen(state, each));
  return {
    signedIn,
    inThread: (route, handler) =>
      ofThread(route, (request) =>
        handler({ ...request, thread: state.threadOf(request.account, request.parameters.thread) }),
      ),
    inViewOfThread: (route, handler) =>
      ofThread(route, (request) => {
        const { account, parameters } = request;
        const thread = state.threads.get(parameters.thread ?? "") ?? refuse(404, "thread_not_found");
        const isPublic = thread.is_workspace_visible && state.workspaceOf(account, thread.workspace_id);
        const isVisitor = !thread.members.has(account.id) && (isPublic || isInvited(thread, account));
        return handler({
          ...request,
          thread,
          member: isVisitor ? newMembership(thread) : state.memberOf(thread, account),
        });
      }),
  };
}

/** One page of a short list, whose cursor is the number of entries before it. */
export function pageOf<Item>(items: readonly Item[], { query }: ServiceRequest) {
  const start = Number(query.get("cursor"));
  const end = start + (Number(query.get("limit")) || 20);
  return { items: items.slice(start, end), next_cursor: end < items.length ? String(end) : null };
}
