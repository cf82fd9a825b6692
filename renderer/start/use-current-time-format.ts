import { useLayoutEffect, useState } from "react";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { timeZone } from "@/renderer/platform/localization/time-zone";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";

/** How times are written. Whatever shows one hears of another time zone too: as a format that nobody gets to see. */
export function useCurrentTimeFormat(chosen: Observable<TimeFormat>): TimeFormat {
  const format = useStore(chosen);
  const zone = useStore(timeZone);
  const [drawnZone, setDrawnZone] = useState(zone);
  useLayoutEffect(() => setDrawnZone(zone), [zone]);
  if (zone === drawnZone) return format;
  return format === "24-hour" ? "12-hour" : "24-hour";
}
