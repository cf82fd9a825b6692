import { useState } from "react";

export type MediaRetry = Readonly<{
  /** The media element's key, so that a retry makes a new one. */
  attempt: number;
  isFailed: boolean;
  fail(): void;
  retry(): void;
}>;

/** For a video, which plays from its own address. */
export function useMediaRetry(id: string): MediaRetry {
  const [attempt, setAttempt] = useState(0);
  const [failedId, setFailedId] = useState<string>();
  return {
    attempt,
    isFailed: failedId === id,
    fail: () => setFailedId(id),
    retry() {
      setFailedId(undefined);
      setAttempt(attempt + 1);
    },
  };
}
