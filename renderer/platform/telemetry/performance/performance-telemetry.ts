/*
 * Times the launch, from the start of the process to the first chat shown, and each chat opening,
 * from the navigation to the placed scroll position. The chat metric knows which chat is the first
 * and passes its moment on to the launch metric, which reports it only if the session led straight
 * into the application. Both write to the log and to the sink if there is one, while long frames
 * go to the log alone. A navigation has to be heard before its chat reports progress, or that
 * opening isn't measured.
 */
import { readClientPath } from "@/packages/app-config/client-routes";
import type { LaunchTimes } from "@/packages/desktop-contract/runtime";
import { createLogger } from "@/packages/log/logger";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";
import type { SessionSnapshot } from "@/renderer/platform/session/session-snapshot";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import type { PerformanceSink } from "@/renderer/platform/telemetry/telemetry";
import { withoutAbsent } from "@/renderer/platform/telemetry/without-absent";
import type { ChatOpens } from "./chat-opens";
import { observeLongFrames } from "./long-frames";

const log = createLogger("performance");

type Needs = Readonly<{
  takeLaunchTimes(): Promise<LaunchTimes | null>;
  /** The path that the page is about to show. */
  navigations: Subscribable<string>;
  sessions: Observable<SessionSnapshot<unknown>>;
  sink?: PerformanceSink;
}>;

/** Measures how fast chats show: the launch up to the first one, each opening, and long frames. */
export function createPerformanceTelemetry(needs: Needs): Readonly<{ chatOpens: ChatOpens; stop(): void }> {
  const launch = createLaunchMetric(needs);
  const { chatOpens, stop } = createChatOpenMetric(needs, launch.chatShown);
  const stopObserving = observeLongFrames((summary) => log.info("Long frames", { metadata: summary }));
  return {
    chatOpens,
    stop() {
      launch.stop();
      stop();
      stopObserving();
    },
  };
}

/** Only a page that went straight into the application has a launch worth comparing. */
function createLaunchMetric({ takeLaunchTimes, sessions, sink }: Needs) {
  let readyAt: number | undefined;
  // The session may have settled before this, hence the call by hand after subscribing. `decide`
  // may call `stop`, so that has to be assigned first.
  const stop = sessions.subscribe(decide);
  decide();

  function decide(): void {
    const snapshot = sessions.getSnapshot();
    // These states pass by themselves, so the wait goes on. The first other one is final: signed
    // out or in onboarding, `readyAt` stays undefined for good.
    if (["restoring", "starting", "stopping"].includes(snapshot.kind)) return;
    if (snapshot.kind === "ready" && snapshot.gate === "application") readyAt = performance.now();
    stop();
  }

  async function report(sessionAt: number, shownAt: number): Promise<void> {
    const times = await takeLaunchTimes();
    if (!times || times.startedHidden) return;
    // Launch times are in Unix time, while the page's moments count from `timeOrigin`, which is
    // therefore added to them. With a process started 400 ms before the page, a chat shown at 900
    // gives 1300.
    const sinceStart = (moment: number) => Math.round(moment - times.processStart);
    const { timeOrigin } = performance;
    const duration = sinceStart(timeOrigin + shownAt);
    const metadata = withoutAbsent({
      app_ready_ms: sinceStart(times.appReady),
      window_shown_ms: times.windowShown === undefined ? undefined : sinceStart(times.windowShown),
      page_start_ms: sinceStart(timeOrigin),
      session_ready_ms: sinceStart(timeOrigin + sessionAt),
      first_chat_frame_ms: duration,
      first_start_of_version: times.firstStartOfVersion,
    });
    log.info("Launched", { metadata });
    sink?.duration("duvo.performance.launch", times.processStart, duration, metadata);
  }

  return {
    stop,
    chatShown(shownAt: number): void {
      // Called just once, for the first chat. If the page is unattended then, no later chat makes
      // up for it.
      if (readyAt === undefined || !isPageAttended()) return;
      report(readyAt, shownAt).catch((error) => log.warning("Could not read the launch's times", { error }));
    },
  };
}

type Opening = {
  threadId: string;
  start: number;
  isCold: boolean;
  shown?: Readonly<{ at: number; source: string }>;
};

function createChatOpenMetric({ navigations, sink }: Needs, onFirstChatShown: (at: number) => void) {
  let opening: Opening | undefined;
  let hasShownChat = false;

  const stopHearing = navigations.subscribe((path) => {
    const threadId = isPageAttended() ? threadIdFromPath(path) : undefined;
    // Each navigation replaces the opening before it, finished or not, and a path that isn't a
    // chat's clears it.
    opening = threadId ? { threadId, start: performance.now(), isCold: !hasShownChat } : undefined;
  });
  // A hidden page draws no frames, so its times say nothing.
  const stopWatching = subscribePageAttention(() => {
    if (!isPageAttended()) opening = undefined;
  });

  const chatOpens: ChatOpens = {
    progress(threadId, progress) {
      const now = performance.now();
      // Stands before the check of the opening, because the first chat counts for the launch and
      // for `isCold` even when no opening is being measured.
      if (progress.milestone === "shown" && !hasShownChat) {
        hasShownChat = true;
        onFirstChatShown(now);
      }
      // Progress of another chat, or of one whose opening was dropped or has ended, goes no
      // further.
      if (opening?.threadId !== threadId) return;
      if (progress.milestone === "shown") {
        // Only the first showing counts; a repeated one changes neither its time nor its source.
        opening.shown ??= { at: now, source: progress.source };
        return;
      }
      const { start, shown, isCold } = opening;
      // Cleared before the check below, so a chat placed without having been shown ends its
      // opening unreported, and a second `placed` can't report it twice.
      opening = undefined;
      if (!shown) return;
      // Started at 1000, shown at 1080 and placed at 1120, a chat gives 80 for `shown_ms` and 120
      // for both `placed_ms` and the duration.
      const duration = Math.round(now - start);
      const metadata = {
        shown_ms: Math.round(shown.at - start),
        placed_ms: duration,
        source: shown.source,
        cold: isCold,
      };
      log.info("Chat opened", { metadata });
      sink?.duration(
        "duvo.performance.chat_open",
        Math.round(performance.timeOrigin + start),
        duration,
        metadata,
      );
    },
  };
  return {
    chatOpens,
    stop() {
      stopHearing();
      stopWatching();
    },
  };
}

function threadIdFromPath(path: string): string | undefined {
  const route = readClientPath(path);
  return route?.to === "/threads/$threadId" ? route.params.threadId : undefined;
}
