import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { createAppsApi } from "@/renderer/apps/records/apps-api";
import { refreshHomePins } from "@/renderer/apps/records/home-pins";
import { createHomePinsApi } from "@/renderer/apps/records/home-pins-api";
import { createThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import { createCallServices } from "@/renderer/calls/call-services";
import type { AssistantCalls, GroupCalls } from "@/renderer/calls/records/call-services";
import { reachOf } from "@/renderer/chat/connection/connection";
import { WAITING_PROTOCOL } from "@/renderer/chat/outbox/draft-parts";
import type { PrepareFile } from "@/renderer/chat/ports";
import type { StoredShapes } from "@/renderer/chat/storage/stored-shapes";
import { heldSurfaces } from "@/renderer/design/composites/dialogs/page-hold";
import { createChatFiltersApi, followChatFilters } from "@/renderer/platform/account/chat-filters";
import { createOnboardingApi } from "@/renderer/platform/account/onboarding-api";
import { createOnboardingController } from "@/renderer/platform/account/onboarding-controller";
import { createProfileStore } from "@/renderer/platform/account/profile-store";
import { type ApiClient, scopeApiClient } from "@/renderer/platform/api/api-client";
import { clientFor } from "@/renderer/platform/api/client-for";
import { createAuthenticatedClient } from "@/renderer/platform/api/credentials";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { finishChanges } from "@/renderer/platform/api/settle-change";
import { createSteadyClient } from "@/renderer/platform/api/steady-client";
import type { StreamClient } from "@/renderer/platform/api/stream-client";
import { delay, NEVER_ABORTED, onAbort } from "@/renderer/platform/async/abort";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import type { Host } from "@/renderer/platform/host/host";
import { createGifCache } from "@/renderer/platform/media/gif-cache";
import { type GifCustomer, gifCatalogFor, gifLookupIn } from "@/renderer/platform/media/gif-catalog";
import { createMapPictures } from "@/renderer/platform/media/map-pictures";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { finishBeforeQuit, pageHide, saveBeforeQuit } from "@/renderer/platform/page-events";
import { createPeopleApi } from "@/renderer/platform/people/people-api";
import { adaptPersonActivity } from "@/renderer/platform/presence/person-activity";
import { createPresenceStore, readPresenceVisibility } from "@/renderer/platform/presence/presence-store";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { presenceQueryKeys } from "@/renderer/platform/query/query-keys";
import { readFailedQueriesAgain } from "@/renderer/platform/query/read-again";
import { pauseWhileUnwatched } from "@/renderer/platform/query/while-watched";
import { createConfirmationBroker } from "@/renderer/platform/security/confirmation-broker";
import type {
  AccountParts,
  EndedShare,
  SessionCore,
  StartedServices,
} from "@/renderer/platform/session/start-account";
import {
  onboardingStepsSetting,
  pendingWorkspaceToolsSetting,
  suggestionProgressSetting,
} from "@/renderer/platform/settings/device-records";
import { pageSetting } from "@/renderer/platform/settings/local-setting";
import type { OAuthBrowser } from "@/renderer/platform/sign-in/oauth-browser";
import type { PhoneSignals } from "@/renderer/platform/sign-in/phone-signals";
import type { TokenSignIn } from "@/renderer/platform/sign-in/sign-in-attempts";
import { selectFrom } from "@/renderer/platform/state/observable";
import { createUnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import type { Analytics } from "@/renderer/platform/telemetry/analytics";
import { createWorkspaceListApi } from "@/renderer/platform/workspaces/workspace-list-api";
import { silenceOthers } from "@/renderer/transcript/media/video-playback";
import { createApprovalPasskeys } from "./approval-passkeys";
import { createSessionDevice, startSessionDevice } from "./device/session-device";
import { createSessionLocation, followLocation } from "./device/session-location";
import { followApps } from "./follow-apps";
import { followMessageSearches } from "./follow-message-searches";
import { followNotices } from "./follow-notices";
import { followPushEvents } from "./follow-push-events";
import { followWorkspaces } from "./follow-workspaces";
import { createSessionSurfaces } from "./native-surfaces/session-surfaces";
import { createPageChat } from "./page-chat";
import { readNewsAhead } from "./read-news-ahead";
import { rememberQueries } from "./remember-queries";
import { createSessionWallet } from "./session-wallet";

const log = createLogger("session");

/** It changes at once when it is changed here, and this late when it is on another device. */
const VISIBILITY_STALE_MS = 60_000;

const LATEST_WORD_MS = 3000;

export type AccountServices = Readonly<ReturnType<typeof createAccountServices>> &
  /** Absent where the page can't use a microphone. */
  Readonly<{ calls?: AssistantCalls; groupCalls?: GroupCalls }>;

/** What the page has, whoever is signed in. */
export type PageServices = Readonly<{
  /** Whether it is the window in which the person goes from chat to chat. */
  isMain: boolean;
  /** Without a token. */
  api: ApiClient;
  /** What it signs people in with. */
  signIn: Readonly<{ auth: TokenSignIn; browser: OAuthBrowser; signals: PhoneSignals }>;
  stream: StreamClient;
  host: Host;
  /** Settles when the page's first screen has been drawn. */
  drawn: Promise<unknown>;
  analytics: Analytics;
  /** Absent in a build without a key for the service that GIFs come from. */
  gifService: Omit<GifCustomer, "accountId"> | undefined;
  reach: ServiceReach;
}>;

/** Makes and starts everything that belongs to one signed-in account. All of it ends with the session's signal. */
export function startAccountServices(
  page: PageServices,
  parts: AccountParts<StoredShapes>,
): StartedServices<SessionCore & AccountServices> {
  const services = createAccountServices(page, parts);
  const viewerId = parts.core.account.profileId;
  const callServices = createCallServices(page.host.calls, { ...services, viewerId });
  const { calls, groupCalls } = callServices ?? {};
  const session = { ...parts.core, ...services, calls, groupCalls };
  const gate = selectFrom(services.onboarding, ({ entry }) => entry);
  const scope = createAbortableScope(log, session.signal);
  const surfaces = createSessionSurfaces(page.host, session);
  const { device, location } = services;

  const queries = rememberQueries({
    queryClient: services.queryClient,
    record: parts.storage.queryCache,
    threadIds: () => services.chat.threads.getSnapshot().threads.map(({ id }) => id),
    pageHide,
  });
  // Quick capture is hidden for hours, and would write what it read before.
  if (!page.isMain) queries.stop();
  scope.defer(queries.stop);
  if (callServices) scope.defer(callServices.dispose);
  // Nobody could pause what they hear of a window or a computer that they have closed.
  const stopHearing = page.host.calls?.window?.onClosed(() => silenceOthers());
  if (stopHearing) scope.defer(stopHearing);
  scope.defer(services.chat.removals.subscribe(services.unsavedForms.forgetThread));
  services.chat.start();
  saveBeforeQuit(services.chat.flush, session.signal);
  saveBeforeQuit(services.chat.flushCache, session.signal);
  saveBeforeQuit(queries.flush, session.signal);
  finishBeforeQuit(finishChanges, session.signal);
  // A message that has left may still get the words to which it was changed meanwhile.
  finishBeforeQuit((until) => services.chat.untilSent(until).then(finishChanges), session.signal);
  scope.fork(async () => {
    if (gate.getSnapshot() === "application") await page.drawn;
    await services.onboarding.refresh();
  });
  if (parts.isProfileStored)
    scope.fork((signal) =>
      readUntilAnswered(() => services.users.refresh(signal), { reach: page.reach, signal }),
    );
  scope.fork(async (signal) => {
    await waitForSnapshot(gate, (entry) => entry === "application" || undefined, signal);
    scope.fork(async () => {
      await page.drawn;
      services.presence?.start();
    });
    callServices?.start();
    followPushEvents(services, page.api.baseUrl, scope);
    followMessageSearches(services, scope);
    followNotices(services, scope);
    scope.defer(followChatFilters(services.chat, services.queryClient));
    scope.defer(followWorkspaces(services.chat, services.queryClient));
    followApps(services, page.host.webCache, scope);
    if (page.isMain) readNewsAhead(services.chat, scope);
    scope.fork(surfaces.start);
    if (device) scope.fork(() => startSessionDevice(device));
    if (location) followLocation(location, scope);
  });
  const countUnsavedForms = services.unsavedForms.count.getSnapshot;
  return { session, gate, flush: services.chat.flush, countUnsavedForms, hasApps, endedShares, stop };

  async function stop(): Promise<void> {
    await Promise.all([surfaces.stop(), tellWhatIsOff(), callServices?.leave()]);
  }

  function hasApps(): boolean {
    return services.chat.threads.getSnapshot().threads.some(({ appIds }) => appIds.length > 0);
  }

  function endedShares(): readonly EndedShare[] {
    const isLocationDue = location?.getSnapshot().pendingOff;
    return [...(device?.unheard() ?? []), ...(isLocationDue ? ["location" as const] : [])];
  }

  /** The last try, also for what the person has just asked for. */
  async function tellWhatIsOff(): Promise<void> {
    const changes = Promise.allSettled([finishChanges()]);
    const told = [changes, settleDevice(), endedShares().includes("location") && location?.disconnect()];
    await Promise.race([Promise.all(told), delay(LATEST_WORD_MS, NEVER_ABORTED)]);
  }

  async function settleDevice(): Promise<void> {
    // What is owed may be from an earlier run. A failed load is logged there.
    const isDue = device !== undefined && device.unheard().length > 0;
    const deviceServices = isDue ? await device.load().catch(() => undefined) : device?.getSnapshot();
    await deviceServices?.settle();
  }
}

function createAccountServices(page: PageServices, parts: AccountParts<StoredShapes>) {
  const { host, analytics } = page;
  const { core, profile, storage } = parts;
  const { account, credentials, signal } = core;
  const key = { environment: account.environment, authUid: account.auth.uid, profileId: account.profileId };
  const directApi = createAuthenticatedClient(scopeApiClient(page.api, signal), credentials);

  const queryClient = createQueryClient();
  const confirmations = createConfirmationBroker();
  const walletDevice = host.walletDevice(key, core.binding);
  const passkeyDevice = walletDevice.available ? walletDevice : host.accountPasskeys;
  const authenticator = passkeyDevice && {
    ...passkeyDevice,
    made: walletDevice.made,
    hasSigned: pageSetting(`duvo-passkey-signed:${account.profileId}`, z.boolean(), false),
  };
  const passkeys = createApprovalPasskeys(directApi, authenticator, confirmations);
  const { stream, drawn } = page;
  const showsPresence = () =>
    queryClient.fetchQuery({
      queryKey: presenceQueryKeys.visibility(),
      queryFn: (read) => readPresenceVisibility(directApi, read.signal),
      staleTime: VISIBILITY_STALE_MS,
    });
  const prepareFile: PrepareFile = async (file, reading) => {
    const module = await import("@/renderer/composer/attachments/prepare-file");
    const { convertHeif, photoLibrary } = host.context.media;
    return module.prepareFile(file, { convertHeif, openPhoto: photoLibrary?.open }, reading);
  };
  const chat = createPageChat(
    { api: directApi, stream, wake: host.wake, passkeys, drawn, showsPresence, prepareFile },
    parts,
  );
  const api = chat.holdFirstReads(directApi);
  const reach = reachOf(chat.connection);
  const steadyApi = createSteadyClient(api, reach);
  readFailedQueriesAgain(queryClient, reach, signal);
  pauseWhileUnwatched(queryClient, signal);
  const media = createMediaLoader({
    apiOrigin: new URL(api.baseUrl).origin,
    getToken: credentials.getToken,
    readOwn: ({ protocol, pathname }, reading) =>
      protocol === WAITING_PROTOCOL ? chat.readWaitingFile(pathname, reading) : undefined,
  });
  const gifCatalog = page.gifService && gifCatalogFor({ ...page.gifService, accountId: account.profileId });
  const gifs = createGifCache({ catalogs: gifCatalog ? [gifLookupIn(gifCatalog)] : [] });
  const unsavedForms = createUnsavedForms(signal, [heldSurfaces, chat.unfinished.failing]);
  const activity = host.bridge && adaptPersonActivity(host.bridge, signal);
  onAbort(signal, () => {
    queryClient.clear();
    media.dispose();
    gifs.dispose();
  });

  return {
    /**
     * With the account's credentials. A feature makes its own client over it (`clientFor`). Every request ends with the
     * session, so only what may end sooner takes a signal.
     */
    api,
    /** For what is read behind the screens: it reads until it is answered. */
    steadyApi,
    queryClient,
    chat,
    /** For what isn't read through the query client or with `steadyApi`. */
    reach,
    users: createProfileStore({ api, profile, stored: storage.currentUser }),
    onboarding: createOnboardingController({
      api: createOnboardingApi({
        // The first screen may depend on it.
        api: directApi,
        hasPasskeys: host.passkeyDevice !== undefined,
        canSetUpConnectors: host.desktopSources !== undefined,
        onCohorts: (cohorts) => analytics.setUserProperties(account.profileId, cohorts),
      }),
      completion: storage.onboardingCompletion,
      seenSteps: onboardingStepsSetting(key),
      reach: page.reach,
      signal,
    }),
    onboardingReturn: storage.onboardingReturn,
    confirmations,
    unsavedForms,
    wallet: createSessionWallet(api, walletDevice, core, confirmations, unsavedForms),
    /** Absent where the run can hold no passkeys. */
    authenticator,
    /** Where this client hears a provider's answer. */
    callbackTargets: host.callbackTargets,
    /** For changes that give the account another identity. Its `api` has no token. */
    signIn: { ...page.signIn, api: scopeApiClient(page.api, signal) },
    presence: activity && createPresenceStore({ api, reach, activity, signal }),
    /** What the assistant has built in the chats. */
    apps: createThreadAppsStore({
      api: clientFor(steadyApi, createAppsApi),
      apiBaseUrl: api.baseUrl,
      chat,
      reach,
      onDeletedOrMoved: () => void refreshHomePins(queryClient),
      signal,
    }),
    homePins: createHomePinsApi(api, storage.homePins),
    answeredChats: storage.answeredChats,
    media,
    gifs,
    gifCatalog,
    mapPictures: createMapPictures(api.baseUrl),
    chatFilters: createChatFiltersApi(api),
    people: createPeopleApi(api),
    /** What a start needs of them. Screens ask for the rest with `clientFor(api, createWorkspacesApi)`. */
    workspaces: createWorkspaceListApi(api),
    suggestionProgress: suggestionProgressSetting(key, signal),
    pendingWorkspaceTools: pendingWorkspaceToolsSetting(key, signal),
    location: createSessionLocation(host, key, api, core),
    /** Absent where this computer has nothing that the assistant could use. */
    device:
      host.desktopSources &&
      createSessionDevice({
        readSources: host.desktopSources.bind(null, key),
        openMessagesWork: storage.openMessagesWork,
        api,
        steadyApi,
        chat,
        queryClient,
        wake: host.wake,
        signal,
      }),
  };
}
