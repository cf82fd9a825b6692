/*
 * Builds the spoken label of a message from the name of its writer and, if the time of sending is
 * known, the long date and the clock time.
 */
import { formatClockTime, type TimeFormat } from "@/renderer/platform/localization/formats";
import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MessageRow } from "@/renderer/transcript/rows/transcript-row";
import { authorName } from "@/renderer/transcript/senders/sender-name";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";

/** Who wrote a row and when, for a screen reader. */
export function messageLabel(
  { author, sender, sentAt }: MessageRow,
  people: ThreadPeople | undefined,
  timeFormat: TimeFormat,
): string {
  // Without `people` no name can be looked up, and the label falls back to the word for someone.
  const writer = sender === "own" ? rendererCopy["common.label.you"] : people && authorName(author, people);
  const name = writer ?? rendererCopy["chat.typing.someone"];
  if (sentAt === undefined) return name;
  const sent = new Date(sentAt);
  return rendererCopy["chat.message.label"]({
    name,
    date: dates().format(sent),
    time: formatClockTime(sent, timeFormat),
  });
}

/**
 * Creating an `Intl.DateTimeFormat` is slow compared with using one, so it is kept by locale
 * instead of made for each label.
 */
const dates = memoizeByLocale((locale) => new Intl.DateTimeFormat(locale, { dateStyle: "long" }));
