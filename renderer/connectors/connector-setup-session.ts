import { isLostAnswer } from "@/renderer/platform/api/is-lost-answer";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { delay } from "@/renderer/platform/async/abort";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import type { ConnectorSetupEntry, SetupProgress } from "./connector-setup";
import type { ConnectorSetupsApi } from "./connector-setups-api";

/** One connector's setup with a code, from its start until it connects, ends or is left. */
export type ConnectorSetupSession = Observable<ConnectorSetupSnapshot> &
  Readonly<{
    /** Begins a setup and follows it. Cancels the one before. */
    start(): Promise<void>;
    /** Takes the code that the provider's page showed. */
    submit(code: string): Promise<void>;
    /** Shows the provider's page, in a presenter that the person's click reserved. */
    open(presenter: OAuthPresenter): Promise<void>;
    /** Answers whether it has worked, also once the setup is left. */
    disconnect(): Promise<boolean>;
    /** Cancels a setup that isn't finished. */
    dispose(): void;
  }>;

export type ConnectorSetupSnapshot = Readonly<{
  connected: boolean;
  /** A step of the person's is under way. */
  busy: boolean;
  /** The last step failed, or the setup ended without connecting. */
  failed: boolean;
  /** Of a setup that is over, only its name and status. */
  progress?: SetupProgress;
}>;

const POLL_MS = 2000;
const RUNNING = ["preparing", "waiting", "verifying"];

export function createConnectorSetupSession(
  api: ConnectorSetupsApi,
  connector: ConnectorSetupEntry,
  threadId: string | undefined,
): ConnectorSetupSession {
  const { getSnapshot, subscribe, set } = createObservableValue<ConnectorSetupSnapshot>({
    connected: connector.connected,
    busy: false,
    failed: false,
  });
  let isDisposed = false;
  let beginning: Promise<SetupProgress> | undefined;
  let following = new AbortController();
  let closePage = () => {};

  return {
    getSnapshot,
    subscribe,
    async start() {
      const { connected, busy, progress } = getSnapshot();
      if (connected || busy) return;
      await runStep(async () => {
        const thread = requireThread();
        if (progress) await api.cancel(connector.id, progress.state);
        if (isDisposed) return;
        closePage();
        beginning = api.begin(connector.id, thread);
        apply(await beginning.finally(() => (beginning = undefined)));
      });
    },
    async submit(code) {
      const { busy, progress } = getSnapshot();
      if (busy || !progress?.acceptsCode || !code.trim()) return;
      const submit = () => api.submit(connector.id, progress.state, code.trim());
      await runStep(async (signal) =>
        apply(await settleChange(submit, () => findTaken(progress, signal), signal)),
      );
    },
    async open(presenter) {
      const { failed, progress } = getSnapshot();
      if (isDisposed || !progress?.connectUrl) return presenter.close();
      closePage();
      const showing = new AbortController();
      closePage = () => {
        showing.abort();
        presenter.close();
      };
      if (failed) {
        change({ failed: false });
        void follow();
      }
      try {
        // The service hears how it went there.
        await presenter.present(progress.connectUrl, { accept: () => false, signal: showing.signal });
      } catch {
        if (!showing.signal.aborted) fail();
      } finally {
        presenter.close();
      }
    },
    async disconnect() {
      if (getSnapshot().busy) return true;
      return runStep(async () => {
        await api.disconnect(connector.id, requireThread());
        change({ connected: false, progress: undefined });
      });
    },
    dispose() {
      if (isDisposed) return;
      isDisposed = true;
      following.abort();
      closePage();
      void cancelUnfinished();
    },
  };

  /** A status that was asked for before a step says nothing about what comes after it. */
  async function runStep(step: (signal: AbortSignal) => Promise<void>): Promise<boolean> {
    if (isDisposed) return true;
    following.abort();
    following = new AbortController();
    change({ busy: true, failed: false });
    try {
      await step(following.signal);
      change({ busy: false });
      void follow();
      return true;
    } catch {
      change({ busy: false, failed: true });
      return false;
    }
  }

  async function follow(): Promise<void> {
    following.abort();
    following = new AbortController();
    const { signal } = following;
    try {
      for (let setup = running(); setup; setup = running()) {
        await delay(POLL_MS, signal);
        const progress = await readStatus(setup, signal);
        signal.throwIfAborted();
        if (progress) apply(progress);
      }
    } catch {
      if (!signal.aborted) fail();
    }
  }

  /** Nothing when the answer was lost: the person is at the provider's page meanwhile, and the setup goes on. */
  async function readStatus(
    { state }: SetupProgress,
    signal: AbortSignal,
  ): Promise<SetupProgress | undefined> {
    try {
      return await api.status(connector.id, state, signal);
    } catch (error) {
      if (isLostAnswer(error)) return undefined;
      throw error;
    }
  }

  /** How the setup goes on with a code that has arrived. */
  async function findTaken(
    { state }: SetupProgress,
    signal: AbortSignal,
  ): Promise<SetupProgress | undefined> {
    const progress = await api.status(connector.id, state, signal);
    return progress.status === "waiting" ? undefined : progress;
  }

  function running(): SetupProgress | undefined {
    const { connected, failed, progress } = getSnapshot();
    return isDisposed || connected || failed ? undefined : progress;
  }

  function apply(progress: SetupProgress): void {
    const { state, status } = progress;
    const isRunning = RUNNING.includes(status);
    const connected = status === "connected";
    change({
      connected,
      // With the answer: what it brings up is ready for the person at once.
      busy: false,
      failed: !isRunning && !connected,
      progress: isRunning ? progress : { state, status, acceptsCode: false },
    });
    if (!isRunning) closePage();
  }

  function fail(): void {
    following.abort();
    change({ failed: true });
  }

  function change(changes: Partial<ConnectorSetupSnapshot>): void {
    if (!isDisposed) set({ ...getSnapshot(), ...changes });
  }

  function requireThread(): string {
    if (threadId === undefined) throw new Error("Main thread unavailable");
    return threadId;
  }

  /** Nobody is left who could hear of a failure, and the service forgets the setup by itself. */
  async function cancelUnfinished(): Promise<void> {
    const { connected, progress } = getSnapshot();
    const setup = beginning ? await beginning.catch(() => undefined) : progress;
    if (setup && !connected && setup.status !== "connected")
      await api.cancel(connector.id, setup.state).catch(() => {});
  }
}
