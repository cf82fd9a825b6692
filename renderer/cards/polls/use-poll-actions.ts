import { useEffect, useRef, useState } from "react";
import { PollError } from "@/renderer/chat/api/polls-api";
import type { PollView } from "@/renderer/chat/model/poll";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { PollState } from "./use-poll-state";

const FAILURE_MS = 3000;

export type PollActions = Readonly<{
  isSubmitting: boolean;
  failure: "generic" | "closed" | undefined;
  /** One at a time. */
  perform(action: () => Promise<PollView>, onDone?: () => void): Promise<void>;
}>;

export function usePollActions({ accept, reload, leave }: PollState): PollActions {
  const [isSubmitting, setSubmitting] = useState(false);
  const [failure, setFailure] = useState<PollActions["failure"]>();
  const isBusy = useRef(false);
  useHeldRow(isSubmitting);

  useEffect(() => {
    if (!failure) return;
    const timer = setTimeout(() => setFailure(undefined), FAILURE_MS);
    return () => clearTimeout(timer);
  }, [failure]);

  function fail(error: unknown): void {
    const reason = error instanceof PollError ? error.reason : "uncertain";
    if (reason === "notMember") {
      leave();
      return;
    }
    setFailure(reason === "closed" ? "closed" : "generic");
    if (reason !== "failed") reload();
  }

  return {
    isSubmitting,
    failure,
    async perform(action, onDone) {
      if (isBusy.current) return;
      isBusy.current = true;
      setSubmitting(true);
      setFailure(undefined);
      try {
        accept(await action());
        onDone?.();
      } catch (error) {
        fail(error);
      } finally {
        isBusy.current = false;
        setSubmitting(false);
      }
    },
  };
}
