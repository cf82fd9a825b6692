import { use } from "react";
import { localTimeFormat } from "@/renderer/platform/localization/local-time";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";

/** The time of day that a clock at the place shows. */
export function LocalTime({ clock }: Readonly<{ clock: Date }>) {
  return localTimeFormat.format(clock, use(TimeFormatContext));
}
