import { useEffect, useState } from "react";
import { networkStatus } from "@/renderer/platform/page-events";

/** Whether this picture didn't load, as `fail` told. It may try again once the network is back. */
export function useFailedPicture(
  src: string | null | undefined,
): readonly [hasFailed: boolean, fail: () => void] {
  const [failedSrc, setFailedSrc] = useState<string | null>();
  const hasFailed = !!src && failedSrc === src;

  useEffect(() => {
    if (!hasFailed) return;
    return networkStatus.subscribe(() => networkStatus.getSnapshot() && setFailedSrc(undefined));
  }, [hasFailed]);

  return [hasFailed, () => setFailedSrc(src)];
}
