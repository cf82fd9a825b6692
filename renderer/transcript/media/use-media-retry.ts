import { useState } from "react";

export type MediaRetry = Readonly<{
  /** The media element's key, so that a retry makes a new one. */
  attempt: number;
  isFailed: boolean;
  fail(): void;
  retry(): void;
}>;

/** For a video, which plays from its own address. The caller is keyed by the video. */
export function useMediaRetry(): MediaRetry {
  const [attempt, setAttempt] = useState(0);
  const [isFailed, setIsFailed] = useState(false);
  return {
    attempt,
    isFailed,
    fail: () => setIsFailed(true),
    retry() {
      setIsFailed(false);
      setAttempt(attempt + 1);
    },
  };
}
