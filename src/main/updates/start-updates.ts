import { existsSync } from "node:fs";
import { join } from "node:path";
import { app, autoUpdater, type BrowserWindow, net, powerMonitor } from "electron";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { Capture } from "@/src/main/capture/capture";
import { loadUpdater } from "./load-updater";
import { leaveUpdateRestart, shownThread } from "./restart-marker";
import { createUpdateRequirement, type UpdateRequirement } from "./update-requirement";
import { createQuietRestart, createUpdateRestart, isAwayFrom, type RestartToUpdate } from "./update-restart";
import { createUpdates, type Updates } from "./updates";

type Needs = Readonly<{
  apiBaseUrl: string;
  /** Opens a feed that isn't public. */
  token: string | undefined;
  /** Where a restart leaves word for the next start. */
  restartMarker: string;
  mainWindow(): BrowserWindow | undefined;
  capture: Pick<Capture, "window">;
  inCall(): boolean;
  /** Does all that a quit would wait for. */
  finishWork(): Promise<void>;
  sendToSessionPages: PageAccess["sendToSessionPages"];
  /** What the application menu offers has changed. */
  onMenuChange(): void;
}>;

const AWAY_SECONDS = 600;

export function startUpdates(needs: Needs): Readonly<{
  /** Missing in a run without an update feed. */
  updates: Updates | undefined;
  updateRequirement: UpdateRequirement;
  restartToUpdate: RestartToUpdate;
}> {
  const { apiBaseUrl, token, restartMarker, mainWindow, capture, inCall, finishWork } = needs;
  const { sendToSessionPages, onMenuChange } = needs;

  const updateRequirement = createUpdateRequirement({
    apiBaseUrl,
    version: app.getVersion(),
    fetch: (url, init) => net.fetch(url, init),
    onChange(isRequired) {
      if (isRequired) void updates?.check();
      sendToSessionPages("onUpdateRequiredChanged", isRequired);
    },
  });
  const updates = hasFeed()
    ? createUpdates({
        loadUpdater,
        installer: process.platform === "darwin" ? autoUpdater : undefined,
        token,
        isOnline: () => net.isOnline(),
        isRequired: updateRequirement.isRequired,
        onChange(state) {
          if (state.status === "ready") sendEvent(mainWindow()?.webContents, "onUpdateReady", state.version);
          onMenuChange();
        },
      })
    : undefined;

  const inUse = () => [mainWindow(), capture.window()].some((window) => window?.isVisible()) || inCall();
  const presence = () => powerMonitor.getSystemIdleState(AWAY_SECONDS);
  const restartToUpdate = createUpdateRestart({
    updates,
    supports: updateRequirement.supports,
    isAway: () => !inUse() && isAwayFrom(presence()),
    finishWork,
    beforeRestart({ version, hidden }) {
      const threadId = shownThread(mainWindow()?.webContents.getURL() ?? "");
      leaveUpdateRestart(restartMarker, { version, at: Date.now(), hidden, threadId });
    },
  });

  // A client that can't update itself never asks whether it must.
  if (updates) {
    createQuietRestart({ updates, inUse, presence, restartToUpdate });
    // The window comes first, and whoever starts the client opens it in the same turn.
    setImmediate(updateRequirement.start);
    app.on("browser-window-focus", updateRequirement.refreshSoon);
    powerMonitor.on("resume", updateRequirement.refreshSoon);
  }
  return { updates, updateRequirement, restartToUpdate };
}

/** Only a published package says where its new versions come from. */
function hasFeed(): boolean {
  return app.isPackaged && existsSync(join(process.resourcesPath, "app-update.yml"));
}
