// Before the modules that do something as they load: their failures belong in the host's log too.
import "./page-logging";
import "./account-code";
import { createRoot } from "react-dom/client";
import { readBuildConfiguration } from "@/packages/app-config/build-variables";
import { firebaseProjectFor } from "@/packages/app-config/firebase-project";
import { directionOf } from "@/packages/localization/locales";
import { createLogger } from "@/packages/log/logger";
import { createScreenTracker } from "@/renderer/design/foundation/analytics/screen-tracker";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import { guardPresses } from "@/renderer/design/foundation/overlays/guard-presses";
import { singlePageWindowOf } from "@/renderer/pages/routes/is-window-only-path";
import { copyLanguage, rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  followWindowAttention,
  isPageAttended,
  subscribePageAttention,
} from "@/renderer/platform/page-attention";
import { detectPlatform } from "@/renderer/platform/platform";
import { hideSecretsFromCaptures } from "@/renderer/platform/secrets-in-sight";
import { isLikelySignedIn } from "@/renderer/platform/storage/storage-names";
import { createTelemetry } from "@/renderer/platform/telemetry/create-telemetry";
import { createRenderErrorHandlers, listenForUncaughtErrors } from "@/renderer/platform/uncaught-errors";
import { keepUndoInPlace } from "@/renderer/platform/undo-in-place";
import { followWindowChrome } from "@/renderer/platform/window-chrome";
import { copySelections } from "@/renderer/transcript/selection/copy-selection";
import { composeApplication } from "./compose-application";
import { bridge, logging } from "./page-logging";
import { RootView } from "./root-view";
import "@/renderer/design/foundation/tokens/tokens.css";
import "./page.css";

const log = createLogger("start");

/** From then on something has to show that the client is starting. */
const LATEST_DRAWING_MS = 300;

/**
 * Runs without a pause up to the first await, so the page has its language, direction and
 * listeners before any answer about the platform comes in. A throw anywhere in here becomes a
 * rejection, which the catch at the end of the module turns into a message on the page.
 */
async function start(root: HTMLElement): Promise<void> {
  const page = document.documentElement;
  const copyDirection = directionOf(copyLanguage);
  page.lang = copyLanguage;
  // For the time until the platform is known. A desktop host may force another direction, which is
  // written over this one below.
  page.dir = copyDirection;

  listenForUncaughtErrors();
  guardPresses(document);
  keepUndoInPlace(document);
  // Without a bridge there is no host to follow, and both are left out.
  if (bridge) {
    followWindowAttention(bridge);
    hideSecretsFromCaptures(bridge);
  }

  const config = readBuildConfiguration();
  const { projectId } = firebaseProjectFor(config.firebase, config.apiBaseUrl);
  // Both begin here and are awaited only further down, so the date formatter is made while they
  // are under way. Without a bridge the second entry is no promise, and Promise.all passes it
  // through.
  const answers = Promise.all([
    detectPlatform({ apiBaseUrl: config.apiBaseUrl.href, firebaseProjectId: projectId }, bridge),
    bridge && followWindowChrome(bridge, page),
  ]);
  // The chat list needs a date formatter, and the first one takes longer than a frame to make.
  if (isLikelySignedIn()) new Intl.DateTimeFormat();
  // Waits for the window chrome as well, though only the platform is kept. If either fails,
  // nothing is drawn and the start ends in the catch below.
  const [platform] = await answers;
  // Before the page has its ground, which would fill such a see-through window.
  const singlePageWindow = singlePageWindowOf(location.pathname);
  if (singlePageWindow) page.dataset.window = singlePageWindow;
  page.dataset.platform = platform.kind;
  const desktop = platform.kind === "desktop" ? platform : undefined;
  markPlatform(desktop?.operatingSystem);
  // A forced direction wins over that of the copy: "ltr" copy with a forced "rtl" gives "rtl".
  // RootView gets the same value, so the components agree with the page.
  const direction = desktop?.forcedDirection ?? copyDirection;
  page.dir = direction;
  copySelections(document);

  const telemetry = createTelemetry({ config, platform, logging });
  const screens = createScreenTracker({
    analytics: telemetry.analytics,
    pageVisibility: { getSnapshot: isPageAttended, subscribe: subscribePageAttention },
  });
  // Needs both the platform and the telemetry, so it can't move above them.
  const application = await composeApplication({ config, platform, telemetry });
  application.start();
  // Drawing the loading screen would hold up the chats.
  if (isLikelySignedIn()) {
    // Whichever comes first. Routes that load in 80 ms are drawn then, and routes that need 900 ms
    // are drawn from 300 ms on in whatever state they have. The race cancels nothing, so the
    // loading goes on behind the first drawing.
    await Promise.race([
      application.router.load(),
      new Promise((done) => setTimeout(done, LATEST_DRAWING_MS)),
    ]);
  }
  // Until this line React has not touched the root element. Errors of later renders go to these
  // handlers, not to the catch below, whose promise is settled by then.
  createRoot(root, createRenderErrorHandlers(telemetry.telemetry)).render(
    <RootView
      router={application.router}
      chatOpens={application.chatOpens}
      {...{ platform, direction, telemetry, screens }}
    />,
  );
}

const root = document.getElementById("root");
// Thrown outside `start`, since the catch below needs the element to write into.
if (!root) throw new Error("The page has no root element");
start(root).catch((error: unknown) => {
  log.error("The application could not start", { error });
  root.dataset.failed = "";
  // Replaces whatever the root holds. The text comes from an import, so it is there even when the
  // configuration could not be read.
  root.textContent = rendererCopy["common.error.generic.desc"];
});
