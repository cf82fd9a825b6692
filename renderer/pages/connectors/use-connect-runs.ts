import { type MutationState, useMutation, useMutationState } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { ConnectorActivity, ConnectorFailure } from "./connector-activity";

const log = createLogger("connectors");

/** Resolves to nothing when it worked, and when the person gave it up. */
type Work = (signal: AbortSignal) => Promise<ConnectorFailure | undefined>;

type Run<Id> = Readonly<{ id: Id; work: Work; controller: AbortController }>;

type Options<Id> = Readonly<{
  /** Names the list whose rows these are. */
  list: string;
  /** Its assistant gets what is connected. Another thread's page has nothing to say of that. */
  threadId: string | undefined;
  /** The rows that are busy together. */
  familyOf?(id: Id): string;
  /** What to tell of a connect that threw. */
  readFailure(error: unknown): ConnectorFailure | undefined;
  /** Also once the page is closed. */
  onFailure(id: Id, failure: ConnectorFailure): void;
}>;

export type ConnectRuns<Id> = Readonly<{
  connect(id: Id, work: Work): void;
  cancel(): void;
  disconnect(id: Id, work: (signal: AbortSignal) => Promise<void>): void;
  activity(id: Id): ConnectorActivity;
}>;

/**
 * Runs the connects and disconnects of one list, and tells of the latest of each. The query cache remembers them, so
 * that a page which was closed meanwhile still shows the connect that waits for the person in their browser.
 */
export function useConnectRuns<Id extends string>(options: Options<Id>): ConnectRuns<Id> {
  const { familyOf = (id: Id) => id } = options;
  const connecting = useRuns("connect", options.readFailure, options);
  const disconnecting = useRuns("disconnect", () => "disconnect", { ...options, threadId: undefined });

  function activity(id: Id): ConnectorActivity {
    const isBusy = ({ latest }: typeof connecting) =>
      latest?.status === "pending" && familyOf(latest.run.id) === familyOf(id);
    if (isBusy(connecting)) return { kind: "connecting" };
    if (isBusy(disconnecting)) return { kind: "removing" };
    const [last] = [connecting.latest, disconnecting.latest]
      .filter((latest) => latest !== undefined)
      .filter(({ run }) => run.id === id)
      .sort((one, other) => other.startedAt - one.startedAt);
    return { kind: "idle", failure: last?.failure };
  }

  return {
    connect: connecting.start,
    cancel: () => connecting.latest?.run.controller.abort(),
    disconnect: (id, work) =>
      disconnecting.start(id, async (signal) => {
        await work(signal);
        return undefined;
      }),
    activity,
  };
}

function useRuns<Id extends string>(
  kind: "connect" | "disconnect",
  readFailure: Options<Id>["readFailure"],
  { list, threadId, onFailure }: Options<Id>,
) {
  const mutationKey = ["connectors", kind, list, threadId];
  const { mutate } = useMutation({
    mutationKey,
    async mutationFn({ id, work, controller }: Run<Id>) {
      try {
        return await work(controller.signal);
      } catch (error) {
        if (controller.signal.aborted || isAbortError(error)) return undefined;
        const failure = readFailure(error);
        if (failure) log.error("A connector did not do as asked", { error, metadata: { kind, id } });
        return failure;
      }
    },
    onSuccess: (failure, { id }) => failure && onFailure(id, failure),
  });
  const latest = useMutationState({
    filters: { mutationKey },
    select: ({ state }) => toLatest<Id>(state),
  }).at(-1);
  return {
    latest,
    start: (id: Id, work: Work) => mutate({ id, work, controller: new AbortController() }),
  };
}

function toLatest<Id>(state: MutationState) {
  const { status, submittedAt, variables, data } = state as MutationState<
    ConnectorFailure | undefined,
    Error,
    Run<Id>
  >;
  return variables && { status, startedAt: submittedAt, run: variables, failure: data };
}
