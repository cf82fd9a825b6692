import { use } from "react";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { localTimeFormat } from "./local-time";

/** The time of day that a clock at the place shows. */
export function LocalTime({ clock }: Readonly<{ clock: Date }>) {
  return localTimeFormat.format(clock, use(TimeFormatContext));
}
