import { useEffect, useState } from "react";
import { PICTURE_TRIES, readUntilAnswered } from "@/renderer/platform/api/retries";
import { useServiceReach } from "@/renderer/platform/api/service-reach";
import { createSharedRuns } from "@/renderer/platform/async/shared-run";

/** One face can stand in a chat many times, and is loaded again for all of them at once. */
const share = createSharedRuns<void>();

/** Whether this picture didn't load, as `fail` told. It is loaded again behind whatever stands in for it. */
export function useFailedPicture(
  src: string | null | undefined,
): readonly [hasFailed: boolean, fail: () => void] {
  const [failedSrc, setFailedSrc] = useState<string | null>();
  const reach = useServiceReach();
  const hasFailed = !!src && failedSrc === src;

  useEffect(() => {
    if (!hasFailed) return;
    const leaving = new AbortController();
    const failure = new Error("The picture did not load");
    const loadAgain = (signal: AbortSignal) =>
      readUntilAnswered(() => load(src), { reach, signal, failure, timedTries: PICTURE_TRIES });
    share(src, loadAgain, leaving.signal).then(
      () => setFailedSrc(undefined),
      () => {},
    );
    return () => leaving.abort();
  }, [src, hasFailed, reach]);

  return [hasFailed, () => setFailedSrc(src)];
}

async function load(src: string): Promise<void> {
  const picture = new Image();
  picture.referrerPolicy = "no-referrer";
  picture.src = src;
  await picture.decode();
}
