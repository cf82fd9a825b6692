import { createHash } from "node:crypto";
import { session } from "electron";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";

export type AccountScope = Readonly<{
  /** Forgets everything that the host keeps of an account. What takes time goes on in the background. */
  forget(): void;
  follow(snapshot: AuthSnapshot): void;
}>;

/** Whatever holds something of an account. A run has only some of them. */
type Holders = Readonly<{
  requests: Readonly<{ forgetAccount(): void }>;
  appWindows: Readonly<{ closeAll(): void; restore(): void }>;
  appViews: Readonly<{ forget(): Promise<void> }>;
  directory: Readonly<{ clear(): void }>;
  notifications: Readonly<{ clearAll(): void }>;
  push: Readonly<{ unregister(): void }>;
  setBadge(count: number): void;
  jumpList: Readonly<{ clear(): void }>;
  menuCommands: Readonly<{ drop(): void }>;
  /** Empties the main page's history, where Back and Forward would lead to the account's chats. */
  clearHistory(): void;
  capture: Readonly<{ close(): void }>;
  callWindow: Readonly<{ close(): void }>;
  mcp: Readonly<{ forget(): Promise<void> }>;
  files: Readonly<{ forget(): void }>;
}>;

type Needs = Partial<Holders> &
  Readonly<{
    /** Whether the last launch ran against another backend. */
    switched: boolean;
    isReady(): boolean;
  }>;

const log = createLogger("main");

/** Sees to it that nothing of an account stays in the host when it ends or another takes its place. */
export function createAccountScope({ switched, isReady, ...holders }: Needs): AccountScope {
  let lastUid: string | undefined;
  let widgetsRestored = switched;

  function forget(): void {
    holders.requests?.forgetAccount();
    holders.files?.forget();
    if (lastUid !== undefined) {
      inBackground(clearLegacyResourceSessions(lastUid), "Could not erase legacy resource sessions");
      holders.clearHistory?.();
    }
    holders.appWindows?.closeAll();
    widgetsRestored = true;
    inBackground(holders.appViews?.forget(), "Could not forget the apps' storage");
    holders.directory?.clear();
    holders.notifications?.clearAll();
    holders.push?.unregister();
    if (isReady()) {
      // It holds the pictures of the account's chats.
      inBackground(session.defaultSession.clearCache(), "Could not clear the browser's cache");
      holders.setBadge?.(0);
      holders.jumpList?.clear();
    }
    holders.menuCommands?.drop();
    holders.capture?.close();
    holders.callWindow?.close();
    inBackground(holders.mcp?.forget(), "Could not forget the MCP servers' tokens");
  }

  return {
    forget,
    follow(snapshot) {
      if (snapshot.kind === "signed-out") forget();
      if (snapshot.kind !== "authenticated") return;
      const { uid } = snapshot.binding.identity;
      if (lastUid !== undefined && lastUid !== uid) forget();
      else if (!widgetsRestored) {
        widgetsRestored = true;
        holders.appWindows?.restore();
      }
      lastUid = uid;
    },
  };
}

/** Earlier versions kept each person's sign-ins for document previews in web sessions of their own. */
async function clearLegacyResourceSessions(uid: string): Promise<void> {
  const owner = createHash("sha256").update(uid).digest("hex");
  await Promise.all(
    ["notion", "google"].map((family) =>
      session.fromPartition(`persist:vesk-${family}-${owner}`).clearStorageData(),
    ),
  );
}

function inBackground(work: Promise<void> | undefined, failure: string): void {
  work?.catch((error: unknown) => log.error(failure, { error }));
}
