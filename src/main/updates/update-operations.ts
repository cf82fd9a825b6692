import { app, shell } from "electron";
import { UPDATE_ORIGIN } from "@/packages/app-config/service-addresses";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { UpdateRequirement } from "./update-requirement";

type Needs = Readonly<{
  updateRequirement: Pick<UpdateRequirement, "isRequired">;
  /** Missing in a run without an update feed. */
  updates?: Readonly<{
    readyVersion(): string | undefined;
    /** Answers whether the client is now restarting into an update. */
    restartToUpdate(): Promise<boolean>;
  }>;
}>;

/** Tells pages whether a new version waits or is required, and takes the person there. */
export function registerUpdateOperations(access: PageAccess, { updateRequirement, updates }: Needs): void {
  const handle = createOperationRegistrar(access);

  handle("getReadyUpdate", () => updates?.readyVersion() ?? null);
  handle("installUpdate", async () => {
    await updates?.restartToUpdate();
  });
  handle("getUpdateRequired", updateRequirement.isRequired);
  handle("updateNow", async () => {
    if (await updates?.restartToUpdate()) return;
    await shell.openExternal(installerAddress());
    app.quit();
  });
}

function installerAddress(): string {
  const file = process.platform === "win32" ? `Vesk-win-${process.arch}.exe` : `Vesk-mac-${process.arch}.dmg`;
  return `${UPDATE_ORIGIN}/download/${file}`;
}
