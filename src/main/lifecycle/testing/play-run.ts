import type { BrowserWindow, WebContents } from "electron";
import { vi } from "vitest";
import { createCurrentAccount } from "@/src/main/lifecycle/current-account";
import { createMoment } from "@/src/main/lifecycle/moment";

/** What the host's services listen to, and what makes it happen. */
export function playRun(window: () => BrowserWindow | undefined = () => undefined) {
  const ending = createMoment<[uid: string | undefined], unknown>();
  const pageEnd = createMoment<[page: WebContents]>();
  const saving = createMoment<[], Promise<void>>();
  const settling = createMoment<[], Promise<void>>();
  const end = createMoment<[nextRun: undefined]>();
  // A copy would keep the key of the start.
  const account = Object.assign(createCurrentAccount("https://api.vesk.example/"), {
    onEnding: ending.listen,
  });
  const identity = { uid: "ada", projectId: "vesk", tenantId: null };
  const [showApplication, showWindow, onClosed] = [vi.fn(), vi.fn(), vi.fn()];
  return {
    account,
    mainWindow: { window, showApplication, showWindow, onPageEnded: pageEnd.listen, onClosed },
    quit: {
      onSaving: saving.listen,
      onSettling: settling.listen,
      onEnd: end.listen,
      leavesToNextRun: () => false,
    },
    signIn: () => account.follow({ kind: "authenticated", binding: { identity, generation: "1" } }),
    endAccount: () => Promise.all(ending.tell(undefined)),
    endPage: () => void pageEnd.tell({} as WebContents),
    saveForQuit: () => Promise.all(saving.tell()),
    settleForQuit: () => Promise.all(settling.tell()),
    endRun: () => void end.tell(undefined),
  };
}
