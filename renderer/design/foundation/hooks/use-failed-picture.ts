import { useEffect, useState } from "react";
import { PICTURE_TRIES, readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { useServiceReach } from "@/renderer/platform/api/service-reach";

type Recovery = { waiting: number; readonly leaving: AbortController; readonly loaded: Promise<void> };

/** One face can stand in a chat many times, and is loaded again for all of them at once. */
const recoveries = new Map<string, Recovery>();

/** Whether this picture didn't load, as `fail` told. It is loaded again behind whatever stands in for it. */
export function useFailedPicture(
  src: string | null | undefined,
): readonly [hasFailed: boolean, fail: () => void] {
  const [failedSrc, setFailedSrc] = useState<string | null>();
  const reach = useServiceReach();
  const hasFailed = !!src && failedSrc === src;

  useEffect(() => {
    if (!hasFailed) return;
    const recovery = recoveries.get(src) ?? recover(src, reach);
    recovery.waiting += 1;
    recovery.loaded.then(
      () => setFailedSrc(undefined),
      () => {},
    );
    return () => {
      recovery.waiting -= 1;
      if (recovery.waiting > 0) return;
      recovery.leaving.abort();
      if (recoveries.get(src) === recovery) recoveries.delete(src);
    };
  }, [src, hasFailed, reach]);

  return [hasFailed, () => setFailedSrc(src)];
}

function recover(src: string, reach: ServiceReach): Recovery {
  const leaving = new AbortController();
  const { signal } = leaving;
  const failure = new Error("The picture did not load");
  const loaded = readUntilAnswered(() => load(src), { reach, signal, failure, timedTries: PICTURE_TRIES });
  const recovery = { waiting: 0, leaving, loaded };
  recoveries.set(src, recovery);
  return recovery;
}

async function load(src: string): Promise<void> {
  const picture = new Image();
  picture.referrerPolicy = "no-referrer";
  picture.src = src;
  await picture.decode();
}
