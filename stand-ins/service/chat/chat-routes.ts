import type { Account } from "@/stand-ins/service/accounts";
import type { Routes, ServiceRequest } from "@/stand-ins/service/routes";
import type { ChatState } from "./chat-state";
import type { ThreadRecord } from "./records";

export type SignedInRequest = ServiceRequest & Readonly<{ account: Account }>;
export type ThreadRequest = SignedInRequest & Readonly<{ thread: ThreadRecord }>;

/** Routes that check who asks before their handler runs. */
export type ChatRoutes = Readonly<{
  signedIn(route: string, handler: (request: SignedInRequest) => unknown): void;
  /** For members only. The path goes on from a thread's own: `GET /members`, or `GET` for the thread itself. */
  inThread(route: string, handler: (request: ThreadRequest) => unknown): void;
}>;

export function createChatRoutes(routes: Routes, state: ChatState): ChatRoutes {
  const signedIn: ChatRoutes["signedIn"] = (route, handler) =>
    routes.on(route, (request) => handler({ ...request, account: state.accounts.signedIn(request) }));
  return {
    signedIn,
    inThread(route, handler) {
      const [method, path = ""] = route.split(" ");
      signedIn(`${method} api/v1/threads/:thread${path}`, (request) =>
        handler({ ...request, thread: state.threadOf(request.account, request.parameters.thread) }),
      );
    },
  };
}

/** One page of a short list, whose cursor is the number of entries before it. */
export function pageOf<Item>(items: readonly Item[], { query }: ServiceRequest) {
  const start = Number(query.get("cursor"));
  const end = start + (Number(query.get("limit")) || 20);
  return { items: items.slice(start, end), next_cursor: end < items.length ? String(end) : null };
}
