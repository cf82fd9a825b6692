import { shell } from "electron";
import { UPDATE_ORIGIN } from "@/packages/app-config/service-addresses";
import type { UpdateNeed } from "@/packages/desktop-contract/updates";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { Quit } from "@/src/main/lifecycle/quit";
import { copy } from "@/src/main/localization/copy";
import type { MayLeavePage } from "@/src/main/windows/leave-page-question";
import type { Arrival } from "./arrival";
import type { RestartToUpdate } from "./update-restart";
import type { Updates } from "./updates";

type Needs = Readonly<{
  /** Missing in a run without an update feed. */
  updates: Pick<Updates, "getReady" | "settled"> | undefined;
  updateNeed(): UpdateNeed;
  restartToUpdate: RestartToUpdate;
  restartWhenAsked(): Promise<boolean>;
  mayLeavePage: MayLeavePage;
  quit: Pick<Quit, "begin">;
  arrival: Pick<Arrival, "take">;
}>;

/** Tells pages whether a new version waits, is required or has just been installed, and takes the person there. */
export function registerUpdateOperations(access: PageAccess, needs: Needs): void {
  const { updates, updateNeed, restartToUpdate, restartWhenAsked, mayLeavePage, quit, arrival } = needs;
  const handle = createOperationRegistrar(access);

  handle("getReadyUpdate", () => updates?.getReady() ?? null);
  handle("installUpdate", async () => {
    await restartWhenAsked();
  });
  handle("getUpdateRequired", updateNeed);
  handle("updateNow", async () => {
    // A build may have to arrive first, and a call begin meanwhile.
    await updates?.settled();
    if (!(await mayLeavePage(copy["update.restart"], "client")) || (await restartToUpdate())) return;
    await shell.openExternal(installerAddress());
    quit.begin();
  });
  handle("takeArrival", arrival.take);
}

function installerAddress(): string {
  const file = process.platform === "win32" ? `Vesk-win-${process.arch}.exe` : `Vesk-mac-${process.arch}.dmg`;
  return `${UPDATE_ORIGIN}/download/${file}`;
}
