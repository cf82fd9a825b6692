import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { PollError } from "@/renderer/chat/api/polls-api";
import type { PollView } from "@/renderer/chat/model/poll";
import { usePassingState } from "@/renderer/design/foundation/hooks/use-passing-state";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PollState } from "./use-poll-state";

const FAILURE_MS = 3000;

export type PollActions = Readonly<{
  isSubmitting: boolean;
  failure: "generic" | "closed" | undefined;
  /** One at a time. */
  perform(action: () => Promise<PollView>, onDone?: () => void): Promise<void>;
}>;

export function usePollActions({ poll, accept, reload, leave }: PollState): PollActions {
  const { running, run } = useSingleFlight();
  const [failure, setFailure] = usePassingState<"generic" | "closed">(FAILURE_MS);
  const tellUnseen = useUnseenFailure();

  function fail(error: unknown): void {
    const reason = error instanceof PollError ? error.reason : "uncertain";
    const shown = reason === "closed" ? "closed" : "generic";
    tellUnseen({ message: rendererCopy[`chat.poll.failure.${shown}`], detail: poll.question });
    if (reason === "notMember") {
      leave();
      return;
    }
    setFailure(shown);
    if (reason !== "failed") reload();
  }

  return {
    isSubmitting: running !== undefined,
    failure,
    perform: (action, onDone) =>
      run("vote", async () => {
        setFailure(undefined);
        try {
          accept(await action());
          onDone?.();
        } catch (error) {
          fail(error);
        }
      }),
  };
}
