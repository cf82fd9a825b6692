/*
 * Builds the long-lived parts of a page and wires them together: the host, the API and stream
 * clients, storage, the session manager, link handling and the router. Composing comes first and
 * `start()` second, so every listener is in place before the session manager begins to report.
 * From then on session snapshots drive the rest, such as loading code ahead, telemetry's identity
 * and navigation. The account's services start within the session manager, and get a `drawn`
 * promise that tells them when the first screen is painted or has taken too long.
 */
import type { BuildConfiguration } from "@/packages/app-config/build-variables";
import { firebaseProjectFor } from "@/packages/app-config/firebase-project";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { createIntentTargets } from "@/renderer/account/intent-targets";
import { connectNativeSurfaces } from "@/renderer/account/native-surfaces/connect-native-surfaces";
import { createWorkspaceLinks } from "@/renderer/account/workspace-links";
import { callInWindow } from "@/renderer/calls/calls-in-window";
import { CHAT_CLIENT_FEATURES } from "@/renderer/chat/chat-client-features";
import type { StoredShapes } from "@/renderer/chat/storage/stored-shapes";
import { uncoverPage } from "@/renderer/design/foundation/overlays/page-covers";
import { isWindowOnlyPath } from "@/renderer/pages/routes/is-window-only-path";
import { loadProfile } from "@/renderer/platform/account/user-profile";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { CredentialError, createAuthenticatedClient } from "@/renderer/platform/api/credentials";
import { createStreamClient } from "@/renderer/platform/api/stream-client";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import { createDesktopHost } from "@/renderer/platform/host/desktop-host";
import type { Host } from "@/renderer/platform/host/host";
import { appLanguage } from "@/renderer/platform/localization/app-language";
import { regionalSourceLocale } from "@/renderer/platform/localization/regional-locale";
import { timeZone } from "@/renderer/platform/localization/time-zone";
import { nextPaint } from "@/renderer/platform/next-paint";
import { networkStatus, saveBeforeQuit, windowEvents } from "@/renderer/platform/page-events";
import type { Platform } from "@/renderer/platform/platform";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createSessionManager } from "@/renderer/platform/session/session-manager";
import { bringOutPersonalSettings } from "@/renderer/platform/settings/personal-settings";
import { sha256Hex } from "@/renderer/platform/sha256-hex";
import { createOAuthBrowser } from "@/renderer/platform/sign-in/oauth-browser";
import { createPhoneSignals } from "@/renderer/platform/sign-in/phone-signals";
import { createSignInServices } from "@/renderer/platform/sign-in/sign-in-services";
import { anyOf } from "@/renderer/platform/state/emitter";
import { createAccountStorage } from "@/renderer/platform/storage/account-storage";
import type { PageTelemetry } from "@/renderer/platform/telemetry/create-telemetry";
import type { ChatOpens } from "@/renderer/platform/telemetry/performance/chat-opens";
import { createPerformanceTelemetry } from "@/renderer/platform/telemetry/performance/performance-telemetry";
import { leadTypingTo } from "@/renderer/platform/typing-ahead";
import { rowIdAt } from "@/renderer/threads/messages-row-id";
import { threadInSight } from "@/renderer/threads/thread-in-sight";
import { accountCode } from "./account-code";
import { followSessionNavigation } from "./follow-session-navigation";
import { type AppRouter, createAppRouter, loadSignedInRoutes } from "./router";

const log = createLogger("start");

const ONBOARDING_VERSION = 2;
/**
 * The longest that `drawn` stays open once the account's code has loaded, in milliseconds.
 */
const LATEST_SCREEN_MS = 2000;

/**
 * `chatOpens` is there only where the host's bridge can tell launch times.
 */
export type Application = Readonly<{ router: AppRouter; chatOpens?: ChatOpens; start(): void }>;

type Needs = Readonly<{ config: BuildConfiguration; platform: Platform; telemetry: PageTelemetry }>;

/** Makes what a page has once, whoever is signed in. */
export async function composeApplication({ config, platform, telemetry }: Needs): Promise<Application> {
  // The service that this run really talks to, so that a developer's backend keeps its data apart.
  const project = firebaseProjectFor(config.firebase, new URL(platform.apiBaseUrl));
  // Names the backend and project together. Storage, sessions, the desktop host and the key of the
  // personal settings all build on it, so a change to its form would separate them from what was
  // kept under the old one.
  const environment = `${platform.apiBaseUrl} ${project.projectId}`;
  const desktop = platform.kind === "desktop" ? platform : undefined;
  // The web host is imported only when it is needed, so a desktop run doesn't load it.
  const host = desktop
    ? createDesktopHost(desktop, config, environment, { threadInSight, callIn: callInWindow })
    : (await import("@/renderer/platform/host/web-host")).createWebHost(platform, project);

  // Shared by both clients, so that requests and the event stream announce the same device,
  // language and features.
  const connection = {
    baseUrl: platform.apiBaseUrl,
    deviceId: host.deviceId,
    appLanguage,
    clientFeatures: clientFeaturesOf(host, desktop?.asksForNotifications === true),
  };
  // The time zone and the network state are passed as functions that can be read again later,
  // while the locale is read once, here.
  const api = createApiClient({
    ...connection,
    timeZone: timeZone.getSnapshot,
    locale: regionalSourceLocale(),
    deviceType: host.deviceType,
    onboardingVersion: ONBOARDING_VERSION,
    hasNetwork: networkStatus.getSnapshot,
  });
  const stream = createStreamClient(connection);

  // Sign-in always gets an `auth` that it can call. The session manager below gets `host.auth` as
  // it is, and so can tell that there is none.
  const signIn = {
    auth: host.auth ?? NOBODY_SIGNS_IN,
    browser: createOAuthBrowser(
      host.reservePresenter,
      host.callbackTargets.filter(({ provider }) => provider === "google"),
    ),
    signals: createPhoneSignals(config.phoneSignalsKey, desktop?.appVersion),
  };
  const gifService = config.klipy && { ...config.klipy, region: platform.region };
  // Before there is an event stream, only a try can tell.
  const reach = { ...anyOf(windowEvents("online", "focus"), host.wake), getSnapshot: () => true };
  // Passed as a loader, so composing doesn't wait for the codec. `start()` fetches it ahead during
  // an account's start.
  const loadCodec = async () => (await import("@/renderer/chat/storage/chat-codec")).chatCodec;
  const storage = createAccountStorage<StoredShapes>(environment, loadCodec);
  // Settled by whichever comes first, the first rendered screen or the timer in `startServices`. A
  // promise settles once, so the later call does nothing.
  const drawn = Promise.withResolvers<void>();
  const sessions = createSessionManager<AccountSession, StoredShapes>({
    auth: host.auth,
    showsApps: host.context.windows.appViews !== undefined,
    environment,
    storage,
    reach,
    loadProfile: (credentials, signal) => loadProfile(createAuthenticatedClient(api, credentials), signal),
    async startServices(parts) {
      const { auth, profileId } = parts.core.account;
      // The other windows follow the main one.
      const isMain = !desktop || desktop.windowKind === "main";
      if (isMain)
        // Nobody who signs in later can read there who it was.
        bringOutPersonalSettings(await sha256Hex([environment, auth.uid, profileId].join(":")));
      // The timer below starts only after this has loaded, so a slow download doesn't use up the
      // time that the screen has.
      const { startAccountServices } = await accountCode.load();
      const { analytics } = telemetry;
      const page = { isMain, api, stream, host, signIn, gifService, reach, analytics, drawn: drawn.promise };
      // A screen that doesn't come mustn't hold up what waits for it.
      setTimeout(drawn.resolve, LATEST_SCREEN_MS);
      return startAccountServices(page, parts);
    },
  });

  const workspaceLinks = createWorkspaceLinks(sessions);
  // `openOwnLink` goes to the router, and the other targets to the native surfaces.
  const { openOwnLink, ...intentTargets } = createIntentTargets({
    workspaceLinks,
    telemetry: telemetry.telemetry,
    // Uses `router`, which is declared further down. That works because this runs only when an
    // intent arrives, but a call during composition would throw.
    navigate(path, search) {
      // The first two matches are the routes around a screen, and the third is the screen itself.
      // A path that matches fewer is ignored.
      const [, , screen] = router.getMatchedRoutes(path);
      // A link to a screen that doesn't exist yet must not take the person away from the open one.
      if (!screen) return;
      const href = path + router.options.stringifySearch(search);
      uncoverPage(() => {
        // Read inside the callback, so that it reflects where the person is when the navigation
        // happens and not when the intent came in.
        const isOpen = router.latestLocation.pathname === path;
        // No field will come to take the keys from where they were last.
        if (isOpen) leadTypingTo(rowIdAt(path));
        // Back leads to where they were, and news is where they are.
        void router.navigate({ href, replace: isOpen && search.news !== undefined });
      });
    },
  });
  const router: AppRouter = createAppRouter({
    queryClient: createQueryClient(),
    sessions,
    sessionActions: sessions.actions,
    signIn: createSignInServices(api, signIn.auth, {
      ...signIn,
      platform: desktop ? "desktop" : "web",
      passkeys: host.passkeyDevice,
    }),
    preferences: platform.preferences,
    host: host.context,
    workspaceLinks,
    openOwnLink,
  });

  // Only the first render counts, so the subscription ends itself. The wait for the next paint
  // follows because rendered content isn't yet on the screen.
  const stopWaiting = router.subscribe("onRendered", () => {
    stopWaiting();
    nextPaint().then(drawn.resolve);
  });

  // Undefined on a host without a bridge or without this call, and then no performance telemetry
  // is made at all.
  const takeLaunchTimes = host.bridge?.takeLaunchTimes;
  const chatOpens =
    takeLaunchTimes &&
    createPerformanceTelemetry({
      takeLaunchTimes,
      sessions,
      sink: telemetry.performanceSink,
      navigations: {
        subscribe: (listener) =>
          router.subscribe("onBeforeNavigate", ({ pathChanged, toLocation }) => {
            // A change of the search alone is no navigation for the measurements.
            if (pathChanged) listener(toLocation.pathname);
          }),
      },
    }).chatOpens;

  return {
    router,
    chatOpens,
    // The order matters: everything subscribes first, and `sessions.start()` comes last, so that
    // no early snapshot is missed.
    start() {
      sessions.subscribe(() => {
        const snapshot = sessions.getSnapshot();
        // Each step of an account's start would otherwise fetch its code only when its turn has come.
        if (snapshot.kind === "starting" && snapshot.stage === "profile") {
          // Such a window doesn't need the signed-in routes. The `true` then takes the place of a
          // promise in the list, and `Promise.all` passes it through.
          const isOwnWindow = isWindowOnlyPath(location.pathname);
          // Nothing waits for this, and a failure is only logged, since `startServices` asks for
          // the account's code itself.
          Promise.all([loadCodec(), accountCode.load(), isOwnWindow || loadSignedInRoutes(router)]).catch(
            (error: unknown) => {
              log.warning("Could not load the account's code ahead", { error });
            },
          );
        }
        if (snapshot.kind === "ready") telemetry.identify(snapshot.session.account.profileId);
        // Other reasons for stopping leave telemetry's identity as it was.
        if (snapshot.kind === "stopping" && snapshot.reason === "sign-out") telemetry.reset();
      });
      // Subscribed after the listener above and before the start, so the router's guards follow
      // the first session change too.
      followSessionNavigation(sessions, router);
      if (host.nativeSurfaces)
        connectNativeSurfaces(
          host.nativeSurfaces,
          intentTargets,
          sessions,
          platform.preferences.hideReplies,
          host.context.media.convertHeif,
        );
      // The optional calls skip this on hosts without a bridge, and on bridges that don't offer
      // the playground.
      host.bridge?.onOpenPlayground?.(() => void router.navigate({ to: "/dev/playground" }));
      // Ended in the middle of a sign-out, the client would start with the person signed in, or with the drafts that they gave up.
      saveBeforeQuit(
        () => waitForSnapshot(sessions, ({ kind }) => kind !== "stopping" || undefined, NEVER_ABORTED),
        NEVER_ABORTED,
      );
      // Must stay last, after all the subscriptions above.
      sessions.start();
    },
  };
}

/**
 * Stands in for `auth` on a host that has none. It rejects instead of throwing, so callers meet
 * the same kind of failure as from a real sign-in.
 */
const NOBODY_SIGNS_IN = { signInWithCustomToken: () => Promise.reject(new CredentialError("unavailable")) };

/** What the service may send this client, beyond what every client understands. */
function clientFeaturesOf(host: Host, asksForNotifications: boolean): string[] {
  // Conditions that don't hold leave `false` or `undefined` in the list, and the filter keeps only
  // the strings. A host without a passkey device, for example, simply doesn't announce
  // "onboarding_email_skip".
  return [
    "resource_views",
    ...CHAT_CLIENT_FEATURES,
    "onboarding_email_connectors",
    asksForNotifications && host.nativeSurfaces?.notificationPermission && "onboarding_notifications",
    host.passkeyDevice && "onboarding_email_skip",
    host.callbackTargets.some(({ provider }) => provider === "finance") && "finance_share_card",
  ].filter((feature) => typeof feature === "string");
}
