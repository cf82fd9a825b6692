import { createLogger } from "@/packages/log/logger";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { connectorQueryKeys } from "@/renderer/platform/query/query-keys";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { ConnectOutcome } from "./connect-attempts";
import { connectProvider, readAccountsAgain } from "./connect-provider";
import type { ConnectorProvider } from "./connector-providers";
import { type ConnectorSession, connectorServices } from "./connector-services";

export type CardConnectState = Readonly<{ kind: "idle" | "connecting" | "connected" | "failed" }>;

/** How far the person is with the accounts that the assistant asks for in its cards, each known by its tool call. */
export type CardConnectStore = Readonly<{
  get(toolCallId: string): CardConnectState;
  subscribe(listener: () => void): () => void;
  connect(request: CardConnect): void;
  /** The assistant has asked for an account, or its registration is over: the provider's lists are read again, once. */
  noteConnectionRequested(
    provider: ConnectorProvider,
    toolCallId: string,
    event?: "registration_completed",
  ): void;
}>;

type CardConnect = Readonly<{
  provider: ConnectorProvider;
  threadId: string;
  toolCallId: string;
  /** The account isn't the answer to the tool call. */
  setupOnly: boolean;
}>;

const log = createLogger("connectors");

const IDLE: CardConnectState = { kind: "idle" };
const CONNECTING: CardConnectState = { kind: "connecting" };

/** An answer also brings the person back, and arrives right after them. */
const ANSWER_GRACE_MS = 1000;

/** `returns` tells when the person is back at the window. */
export function createCardConnectStore(
  session: ConnectorSession,
  reservePresenter: () => OAuthPresenter,
  returns: Subscribable,
): CardConnectStore {
  const { subscribe, emit } = createEmitter();
  const states = new Map<string, CardConnectState>();
  const latest = new Map<string, OAuthPresenter>();
  const requested = new Set<string>();
  const completed = new Set<string>();

  function set(toolCallId: string, state: CardConnectState): void {
    states.set(toolCallId, state);
    emit();
  }

  async function settled(connecting: Promise<ConnectOutcome>): Promise<CardConnectState> {
    try {
      return (await connecting).kind === "connected" ? { kind: "connected" } : IDLE;
    } catch (error) {
      const failure = error instanceof ConnectionFailedError ? error.failure : undefined;
      // Another connect may have taken its place.
      if (session.signal.aborted || failure === "session-ended") return IDLE;
      if (!failure) log.error("A card's connect failed unexpectedly", { error });
      return { kind: "failed" };
    }
  }

  return {
    get: (toolCallId) => states.get(toolCallId) ?? IDLE,
    subscribe,
    async connect({ setupOnly, toolCallId, ...request }) {
      connectorServices(session).attempts.cancel();
      // While the click still counts.
      const reserved = reservePresenter();
      latest.set(toolCallId, reserved);
      const show = (state: CardConnectState) => {
        if (latest.get(toolCallId) === reserved) set(toolCallId, state);
      };
      show(CONNECTING);
      const presenter: OAuthPresenter = {
        close: reserved.close,
        async present(url, options) {
          // Nobody tells that a page was closed in the system's browser. So whoever is back without an answer can
          // press again, and an answer still counts.
          const stopWatching = afterReturn(returns, () => show(IDLE));
          const answer = await reserved.present(url, options).finally(stopWatching);
          show(CONNECTING);
          return answer;
        },
      };
      const state = await settled(
        connectProvider(session, {
          ...request,
          toolCallId: setupOnly ? undefined : toolCallId,
          presenter,
          signal: session.signal,
        }),
      );
      show(state);
    },
    noteConnectionRequested(provider, toolCallId, event) {
      const note = `${provider} ${toolCallId}`;
      const noted = event ? completed : requested;
      if (noted.has(note)) return;
      // An old card tells of an account that has long been there.
      const isNew = event && requested.has(note);
      noted.add(note);
      requested.add(note);
      const { queryClient } = session;
      if (isNew) void readAccountsAgain(queryClient, provider);
      else void invalidateAndRefetch(queryClient, { queryKey: connectorQueryKeys.accounts(provider) });
    },
  };
}

function afterReturn(returns: Subscribable, listener: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stop = returns.subscribe(() => {
    timer ??= setTimeout(listener, ANSWER_GRACE_MS);
  });
  return () => {
    stop();
    clearTimeout(timer);
  };
}
