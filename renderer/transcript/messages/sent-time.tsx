import { use } from "react";
import { formatClockTime } from "@/renderer/platform/localization/formats";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";

export function SentTime({ at, className }: Readonly<{ at: number; className?: string }>) {
  const date = new Date(at);
  return (
    <time className={className} dateTime={date.toISOString()}>
      {formatClockTime(date, use(TimeFormatContext))}
    </time>
  );
}
