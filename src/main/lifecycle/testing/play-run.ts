import { randomUUID } from "node:crypto";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { BrowserWindow, WebContents } from "electron";
import { vi } from "vitest";
import { createCurrentAccount } from "@/src/main/lifecycle/current-account";
import { createMoment } from "@/src/main/lifecycle/moment";

/** What the host's services listen to, and what makes it happen. */
export function playRun(window: () => BrowserWindow | undefined = () => undefined) {
  const ending = createMoment<[uid: string | undefined, mayReturn: boolean], unknown>();
  const pageEnd = createMoment<[page: WebContents]>();
  const putAwayChange = createMoment();
  let isPutAway = false;
  const saving = createMoment<[], Promise<void>>();
  const settling = createMoment<[], Promise<void>>();
  const end = createMoment<[nextRun: undefined]>();
  // A copy would keep the key of the start.
  const ownerFile = join(tmpdir(), `vesk-owner-${randomUUID()}.json`);
  const account = Object.assign(createCurrentAccount("https://api.vesk.example/", ownerFile), {
    onEnding: ending.listen,
  });
  const identity = { uid: "ada", projectId: "vesk", tenantId: null };
  const [showApplication, showWindow, onClosed] = [vi.fn(), vi.fn(), vi.fn()];
  return {
    account,
    mainWindow: {
      ...{ window, showApplication, showWindow, onPageEnded: pageEnd.listen, onClosed },
      isPutAway: () => isPutAway,
      onPutAwayChanged: putAwayChange.listen,
    },
    putAway(isAway: boolean) {
      isPutAway = isAway;
      putAwayChange.tell();
    },
    quit: {
      onSaving: saving.listen,
      onSettling: settling.listen,
      onEnd: end.listen,
      leavesToNextRun: () => false,
    },
    signIn: () => account.follow({ kind: "authenticated", binding: { identity, generation: "1" } }),
    endAccount: ({ mayReturn = false } = {}) => Promise.all(ending.tell(undefined, mayReturn)),
    endPage: () => void pageEnd.tell({} as WebContents),
    saveForQuit: () => Promise.all(saving.tell()),
    settleForQuit: () => Promise.all(settling.tell()),
    endRun: () => void end.tell(undefined),
  };
}
