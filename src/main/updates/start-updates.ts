import { existsSync } from "node:fs";
import { join } from "node:path";
import { app, autoUpdater, type MessageBoxOptions, net, powerMonitor } from "electron";
import type { UpdateNeed } from "@/packages/desktop-contract/updates";
import type { AppViews } from "@/src/main/apps/app-views";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { Capture } from "@/src/main/capture/capture";
import type { WindowStatus } from "@/src/main/icons/window-status";
import { createMoment, type Listen } from "@/src/main/lifecycle/moment";
import type { Quit } from "@/src/main/lifecycle/quit";
import type { Sleep } from "@/src/main/lifecycle/sleep";
import type { UnsavedWork } from "@/src/main/lifecycle/unsaved-work";
import { copy } from "@/src/main/localization/copy";
import { isSavingDownloads } from "@/src/main/menu/downloads";
import type { TellOfCutOff } from "@/src/main/notifications/cut-off-notice";
import type { ProxySignIn } from "@/src/main/proxy/proxy-sign-in";
import type { MayLeavePage } from "@/src/main/windows/leave-page-question";
import type { MainWindow } from "@/src/main/windows/main-window";
import { showMessage } from "@/src/main/windows/show-message";
import { installAtQuit, passOnLink } from "./install-at-quit";
import { refusalToReplace } from "./installer";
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
  /** Where a quit does, while its update is installed. */
  installation: string;
  tellOfCutOff?: TellOfCutOff | undefined;
  mainWindow: Pick<MainWindow, "window">;
  capture: Pick<Capture, "window">;
  windowStatus: Pick<WindowStatus, "inCall">;
  unsavedWork: Pick<UnsavedWork, "isHalfFilled">;
  appViews: Pick<AppViews, "holdTypedText" | "holdUnsavedText" | "onTextChanged">;
  mayLeavePage: MayLeavePage;
  quit: Pick<Quit, "finishWork" | "onLeaving" | "onSessionEnd" | "onEnd">;
  sleep: Pick<Sleep, "onWake">;
  access: Pick<PageAccess, "sendToSessionPages">;
  proxy: ProxySignIn;
}>;

export type Updating = Readonly<{
  /** Missing in a run without an update feed. */
  updates: Updates | undefined;
  updateRequirement: UpdateRequirement;
  /** What pages hear of the requirement. Once it is due they cover what they show, and that may be an app. */
  updateNeed(): UpdateNeed;
  restartToUpdate: RestartToUpdate;
  /** The same, but whoever is in a call may still change their mind. */
  restartWhenAsked(): Promise<boolean>;
  onUpdatesChanged: Listen;
}>;

const AWAY_SECONDS = 600;

export function startUpdates(needs: Needs): Updating {
  const { apiBaseUrl, token, restartMarker, installation, mainWindow, capture, appViews } = needs;
  const { windowStatus, unsavedWork, mayLeavePage, quit, sleep, access, proxy, tellOfCutOff } = needs;
  const requirementChanged = createMoment<[isRequired: boolean]>();
  const changed = createMoment();

  const updateRequirement = createUpdateRequirement({
    apiBaseUrl,
    version: app.getVersion(),
    fetch: proxy.fetch,
    onChange: requirementChanged.tell,
  });
  // As soon as a build is there, the system would ask for an administrator's password. That is for whoever wants one.
  const updatesUnasked = refusalToReplace() === undefined;
  const updates = hasFeed()
    ? createUpdates({
        loadUpdater: () => loadUpdater(proxy.answerUpdater),
        installer: process.platform === "darwin" ? autoUpdater : undefined,
        token,
        mayLook: () => updatesUnasked && net.isOnline(),
        isRequired: updateRequirement.isRequired,
        onChange(state) {
          if (state.status === "ready") {
            sendEvent(mainWindow.window()?.webContents, "onUpdateReady", state.version);
          }
          changed.tell();
        },
      })
    : undefined;
  const updateNeed = () => {
    if (!updateRequirement.isRequired()) return "none";
    return appViews.holdUnsavedText() ? "waits" : "due";
  };
  let toldNeed: UpdateNeed = "none";
  const tellPages = () => {
    if (updateNeed() === toldNeed) return;
    toldNeed = updateNeed();
    access.sendToSessionPages("onUpdateRequiredChanged", toldNeed);
  };
  appViews.onTextChanged(tellPages);
  requirementChanged.listen((isRequired) => {
    if (isRequired && updatesUnasked) void updates?.check();
    tellPages();
    const notice = { title: copy["update.required.title"], body: copy["update.required.detail"] };
    tellOfCutOff?.(isRequired ? notice : undefined);
  });

  const inUse = () =>
    [mainWindow, capture].some(({ window }) => window()?.isVisible()) ||
    windowStatus.inCall() ||
    unsavedWork.isHalfFilled("page") ||
    appViews.holdTypedText() ||
    isSavingDownloads();
  const presence = () => powerMonitor.getSystemIdleState(AWAY_SECONDS);
  const restartToUpdate = createUpdateRestart({
    updates,
    supports: updateRequirement.supports,
    isAway: () => !inUse() && isAwayFrom(presence()),
    finishWork: quit.finishWork,
    beforeRestart({ version, hidden }) {
      const threadId = shownThread(mainWindow.window()?.webContents.getURL() ?? "");
      const leaveWord = (isHidden: boolean) =>
        leaveUpdateRestart(restartMarker, { version, at: Date.now(), hidden: isHidden, threadId });
      leaveWord(hidden);
      let isRestarting = true;
      quit.onEnd((nextRun) => {
        if (!isRestarting) return;
        passOnLink(installation, version, nextRun);
        // The person has come back, and asked for the client while it quit.
        if (nextRun) leaveWord(false);
      });
      return () => {
        isRestarting = false;
      };
    },
  });

  // A client that can't update itself never asks whether it must.
  if (updates) {
    if (updatesUnasked) createQuietRestart({ updates, inUse, presence, restartToUpdate });
    // The window comes first, and whoever starts the client opens it in the same turn.
    setImmediate(updateRequirement.start);
    app.on("browser-window-focus", updateRequirement.refreshSoon);
    sleep.onWake(updateRequirement.refreshSoon);
    installAtQuit({ file: installation, platform: process.platform, updates, quit });
    quit.onSessionEnd(updates.postpone);
  }

  async function restart(): Promise<boolean> {
    // A newer build may have to arrive first, and a call begin meanwhile.
    const version = await updates?.settled();
    const name = { app: app.getName() };
    // The download of a newer build can take the ready one away.
    if (version === undefined)
      return warn({ message: copy["update.failed.title"](name), detail: copy["update.failed.detail"] });
    if (!(await mayLeavePage(copy["update.restart"], "client"))) return false;
    return (await restartToUpdate()) || warn({ message: copy["update.refused.title"]({ ...name, version }) });
  }

  async function warn(message: MessageBoxOptions): Promise<false> {
    await showMessage(mainWindow.window(), { type: "warning", ...message });
    return false;
  }

  /** Whoever presses again while it is being prepared gets the same answer. */
  let asked: Promise<boolean> | undefined;

  return {
    updates,
    updateRequirement,
    updateNeed,
    restartToUpdate,
    restartWhenAsked() {
      asked ??= restart().finally(() => {
        asked = undefined;
      });
      return asked;
    },
    onUpdatesChanged: changed.listen,
  };
}

/** Only a published package says where its new versions come from. */
function hasFeed(): boolean {
  return app.isPackaged && existsSync(join(process.resourcesPath, "app-update.yml"));
}
