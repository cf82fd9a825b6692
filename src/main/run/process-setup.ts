import { app, crashReporter, protocol } from "electron";
import { APP_SCHEME } from "@/packages/app-config/service-addresses";
import { configureLogging, consoleSink, createLogger } from "@/packages/log/logger";
import { forcedDirection, locale } from "@/src/main/localization/copy";
import { runtimeNameOf } from "@/src/main/localization/host-language";
import { createLogFile, type LogFile } from "@/src/main/logs/log-file";
import { createLogRelay, type LogRelay } from "@/src/main/logs/log-relay";
import { disableFeature } from "./disable-feature";
import { createLaunchTimes, type LaunchTimes } from "./launch-times";
import { readWindowsIdentity } from "./windows-identity";

export type ProcessParts = Readonly<{ logFile: LogFile; logRelay: LogRelay; launchTimes: LaunchTimes }>;

const log = createLogger("main");

/** Logging first, then what the desktop runtime accepts only before it is ready. */
export function setUpProcess(): ProcessParts {
  const logFile = createLogFile(app.getPath("logs"));
  const logRelay = createLogRelay();
  configureLogging({
    sinks: [consoleSink, logFile.sink, logRelay.sink],
    minimumLevel: app.isPackaged ? "info" : "debug",
  });
  log.info("Started", {
    metadata: {
      version: app.getVersion(),
      runtime: process.versions.electron,
      os: `${process.platform} ${process.getSystemVersion()}`,
      arch: process.arch,
    },
  });

  // Dumps stay on this computer. The next start counts them to learn whether this run crashed.
  crashReporter.start({ uploadToServer: false });
  process.on("uncaughtException", (error, origin) => {
    log.error("Uncaught exception", { metadata: { origin }, error });
  });
  process.on("unhandledRejection", (reason) => log.error("Unhandled rejection", { error: reason }));

  // The engine would write down there how to read all that its pages send and receive.
  if (import.meta.env.VESK_ENVIRONMENT !== "development") delete process.env.SSLKEYLOGFILE;

  const launchTimes = createLaunchTimes(process.getCreationTime() ?? performance.timeOrigin);

  protocol.registerSchemesAsPrivileged([
    {
      scheme: APP_SCHEME,
      privileges: { standard: true, secure: true, supportFetchAPI: true, stream: true, codeCache: true },
    },
  ]);
  if (process.platform === "win32") {
    if (app.isPackaged) {
      const { appId, toastActivator } = readWindowsIdentity();
      // First, since the other writes both into the shortcut by which Windows finds the client again.
      app.setToastActivatorCLSID(toastActivator);
      app.setAppUserModelId(appId);
    }
    app.commandLine.appendSwitch("enable-features", "OverlayScrollbar");
  }
  // It lets the timers of a window that has been hidden for minutes run once a minute, and notifications wait for them.
  disableFeature("IntensiveWakeUpThrottling");
  // Pages choose their language from the engine's, and so arrive at the host's.
  if (locale !== "en") app.commandLine.appendSwitch("lang", runtimeNameOf(locale));
  if (forcedDirection) app.commandLine.appendSwitch("force-ui-direction", forcedDirection);

  return { logFile, logRelay, launchTimes };
}
