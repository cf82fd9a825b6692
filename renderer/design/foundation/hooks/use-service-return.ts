import { useEffect, useEffectEvent } from "react";
import { useServiceReach } from "@/renderer/platform/api/service-reach";

/** Tries again what has failed, each time that the service is back: the person needn't be asked to. */
export function useServiceReturn(hasFailed: boolean, tryAgain: () => void): void {
  const reach = useServiceReach();
  const onChange = useEffectEvent(() => {
    if (reach.getSnapshot()) tryAgain();
  });
  useEffect(() => (hasFailed ? reach.subscribe(() => onChange()) : undefined), [hasFailed, reach]);
}
