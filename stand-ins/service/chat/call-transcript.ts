const DAY = new Intl.DateTimeFormat("en", {
  month: "long",
  day: "numeric",
  year: "numeric",
  timeZone: "UTC",
});

/** The file of all that was said in a call. Each line begins with its time in the call and its speaker. */
export function callTranscript(beganAt: number, lines: readonly string[]): Buffer {
  return Buffer.from([`## ${DAY.format(beganAt)}`, ...lines].join("\n\n"));
}
