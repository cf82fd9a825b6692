/*
 * Starts the page: it sets language and direction, connects logging, detects the platform and
 * renders the first screen. Logging comes before the configuration is read, so that a failure
 * there is already recorded. If the start rejects, the root element shows a general error text.
 */
import { createRoot } from "react-dom/client";
import { readBuildConfiguration } from "@/packages/app-config/build-variables";
import { firebaseProjectFor } from "@/packages/app-config/firebase-project";
import { createLogger } from "@/packages/log/logger";
import { readDesktopBridge } from "@/renderer/platform/desktop-bridge";
import { appDirection, appLanguage } from "@/renderer/platform/localization/app-language";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { configureRendererLogging } from "@/renderer/platform/logging";
import { detectPlatform } from "@/renderer/platform/platform";
import { createRenderErrorHandlers, listenForUncaughtErrors } from "@/renderer/platform/uncaught-errors";
import { followWindowChrome } from "@/renderer/platform/window-chrome";
import { FirstScreen } from "./first-screen";
import "./page.css";

const log = createLogger("start");

async function start(root: HTMLElement): Promise<void> {
  // Set before the first await, so that the error text too has its language and direction.
  const page = document.documentElement;
  page.lang = appLanguage;
  page.dir = appDirection;

  const bridge = readDesktopBridge();
  // From here on a failure of the start itself reaches the host's log.
  configureRendererLogging(bridge);
  listenForUncaughtErrors();

  const { apiBaseUrl, firebase } = readBuildConfiguration();
  const { projectId } = firebaseProjectFor(firebase, apiBaseUrl);
  // Both run side by side, and the first render waits for both. Without a bridge the second entry
  // is no promise, and Promise.all passes it through.
  const [platform] = await Promise.all([
    detectPlatform({ apiBaseUrl: apiBaseUrl.href, firebaseProjectId: projectId }, bridge),
    bridge && followWindowChrome(bridge, page),
  ]);
  page.dataset.platform = platform.kind;
  // A direction forced by the desktop replaces the one that came with the language.
  if (platform.kind === "desktop" && platform.forcedDirection) page.dir = platform.forcedDirection;

  createRoot(root, createRenderErrorHandlers()).render(<FirstScreen platform={platform} />);
}

const root = document.getElementById("root");
if (!root) throw new Error("The page has no root element");
// An async function turns its own throws into a rejection, so a configuration that can't be read
// ends here too.
start(root).catch((error: unknown) => {
  log.error("The application could not start", { error });
  root.dataset.failed = "";
  root.textContent = rendererCopy["common.error.generic.desc"];
});
