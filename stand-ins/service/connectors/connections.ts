import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { refuse, type ServiceRequest } from "@/stand-ins/service/routes";

/** An account at a provider, as it travels. */
export type OutsideAccount = {
  handle: string;
  label: string;
  email: string;
  permissions: readonly string[];
  status: "connected" | "reconnect_required";
  /** Whose mailbox it is. */
  provider?: string;
};

/** The person's own chats share their connections, and so do those of each workspace. */
export type Scope = Readonly<{ owner: Account; workspaceId: string | undefined }>;

type Connection = Readonly<{ scope: Scope; connector: string; account: OutsideAccount }>;

export type Connections = ReturnType<typeof createConnections>;

export function createConnections(state: ChatState) {
  let connections: readonly Connection[] = [];
  const isIn = (scope: Scope, connector: string) => (connection: Connection) =>
    connection.connector === connector && isSameScope(connection.scope, scope);

  return {
    /** Without a thread, the person's own. */
    scopeOf: (owner: Account, threadId?: string | null): Scope => ({
      owner,
      workspaceId: threadId ? state.threadOf(owner, threadId).workspace_id : undefined,
    }),

    of: (scope: Scope, connector: string) =>
      connections.filter(isIn(scope, connector)).map(({ account }) => account),

    /** Only an account that is connected can be read. */
    readable(owner: Account, connector: string, handle: string | undefined, scope?: Scope): OutsideAccount {
      const found = connections.find(
        (each) =>
          each.connector === connector &&
          each.account.handle === handle &&
          (scope ? isSameScope(each.scope, scope) : each.scope.owner === owner),
      );
      if (!found) refuse(404, "account_not_found");
      return found.account.status === "connected" ? found.account : refuse(409, "reconnect_required");
    },

    /** Connecting an account again takes the place of the connection that it had. */
    add(scope: Scope, connector: string, account: OutsideAccount): OutsideAccount {
      const isSame = isIn(scope, connector);
      const index = connections.findIndex((each) => isSame(each) && each.account.handle === account.handle);
      const connection = { scope, connector, account };
      connections = index < 0 ? [...connections, connection] : connections.with(index, connection);
      return account;
    },

    /** As when a provider wants to see everybody again. */
    expire(connector: string): void {
      for (const each of connections)
        if (each.connector === connector) each.account.status = "reconnect_required";
    },

    remove(owner: Account, connector: string, handle: string): void {
      const left = connections.filter(
        (each) =>
          each.scope.owner !== owner || each.connector !== connector || each.account.handle !== handle,
      );
      if (left.length === connections.length) refuse(404, "account_not_found");
      connections = left;
    },
  };
}

export function isSameScope(one: Scope, other: Scope): boolean {
  return one.owner === other.owner && one.workspaceId === other.workspaceId;
}

/** What an answer about a thread's connections says of the thread. */
export function namedScope({ query }: ServiceRequest): { scope_thread_id?: string } {
  const threadId = query.get("thread_id");
  return threadId ? { scope_thread_id: threadId } : {};
}
