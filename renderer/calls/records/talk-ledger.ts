/*
 * Keeps for each member id how long they have spoken and how often they answered each other
 * person, worked out from successive reports of who speaks. `hear` compares a report with the
 * stored records and starts or stops turns where they differ. `latest` holds whose turn began last
 * and when it went quiet, which decides whether the next turn is an answer.
 */
import type { TalkRecord } from "./call-participant";

/** Who has spoken in a call, and who answered whom. */
export type TalkLedger = Readonly<{
  /** Takes all current members. A record is replaced when it changes. */
  hear(speakers: readonly Readonly<{ id: string; isSpeaking: boolean }>[], now: number): void;
  of(id: string): TalkRecord;
}>;

/** Whoever begins within this time after somebody else answers them. */
const ANSWER_MS = 3000;
/**
 * Shared by everyone without a record, so that asking again returns the same object.
 */
const SILENT: TalkRecord = { spokenMs: 0, answered: new Map() };

export function createTalkLedger(): TalkLedger {
  const records = new Map<string, TalkRecord>();
  let latest: { id: string; quietAt?: number } | undefined;
  const of = (id: string) => records.get(id) ?? SILENT;

  return {
    of,
    hear(speakers, now) {
      const present = new Set(speakers.map(({ id }) => id));
      for (const [id, { speakingSince }] of records) {
        if (speakingSince !== undefined && !present.has(id)) stop(id, speakingSince, now);
      }
      for (const { id, isSpeaking } of speakers) {
        const { speakingSince } = of(id);
        if (isSpeaking && speakingSince === undefined) start(id, now);
        if (!isSpeaking && speakingSince !== undefined) stop(id, speakingSince, now);
      }
    },
  };

  function start(id: string, now: number): void {
    const { spokenMs, answered } = of(id);
    const previous = latest?.id === id ? undefined : latest;
    // Without `quietAt` the previous person is still speaking, so cutting in counts as an answer
    // too.
    const isAnswer = previous && (previous.quietAt ?? now) >= now - ANSWER_MS;
    records.set(id, {
      spokenMs,
      speakingSince: now,
      answered: isAnswer
        ? new Map(answered).set(previous.id, (answered.get(previous.id) ?? 0) + 1)
        : answered,
    });
    latest = { id };
  }

  function stop(id: string, speakingSince: number, now: number): void {
    const { spokenMs, answered } = of(id);
    // Leaving out `speakingSince` is what marks the turn as over.
    records.set(id, { spokenMs: spokenMs + now - speakingSince, answered });
    if (latest?.id === id) latest.quietAt = now;
  }
}
