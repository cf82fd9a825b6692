import { createHash } from "node:crypto";
import { session } from "electron";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { MainWindow } from "@/src/main/windows/main-window";

type Needs = Readonly<{
  account: Pick<CurrentAccount, "onEnding">;
  mainWindow: Pick<MainWindow, "window">;
}>;

/** Has the browser's engine forget what it keeps of an account that ends. */
export function forgetWebData({ account, mainWindow }: Needs): void {
  account.onEnding(async (uid) => {
    if (uid === undefined) return;
    // Back and Forward would lead to the account's chats.
    mainWindow.window()?.webContents.navigationHistory.clear();
    await clearLegacyResourceSessions(uid);
  }, "Could not erase legacy resource sessions");
  // It holds the pictures of the account's chats.
  account.onEnding(() => session.defaultSession.clearCache(), "Could not clear the browser's cache");
}

/** Earlier versions kept each person's sign-ins for document previews in web sessions of their own. */
async function clearLegacyResourceSessions(uid: string): Promise<void> {
  const owner = createHash("sha256").update(uid).digest("hex");
  await Promise.all(
    ["notion", "google"].map((family) => {
      const previews = session.fromPartition(`persist:vesk-${family}-${owner}`);
      // The storage doesn't include the cache, which has the documents themselves.
      return Promise.all([previews.clearStorageData(), previews.clearCache()]);
    }),
  );
}
