import { use } from "react";
import { formatClockTime } from "@/renderer/platform/localization/formats";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";

type Props = Readonly<{ at: number; day?: string; className?: string }>;

export function SentTime({ at, day, className }: Props) {
  const date = new Date(at);
  return (
    <time className={className} dateTime={date.toISOString()}>
      {day} {formatClockTime(date, use(TimeFormatContext))}
    </time>
  );
}
