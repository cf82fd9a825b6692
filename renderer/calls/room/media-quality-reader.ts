/*
 * Turns successive WebRTC statistics reports into log lines about the audio and video streams in
 * them. Each RTP entry is reduced to a sample, compared with the stored one of the same id, and
 * the growth is turned into rates, joined with momentary values and with entries it refers to by
 * id. Values of a wrong type are treated as absent from the start, and absence is passed on as
 * undefined through the calculations, so a browser that lacks a statistic only loses the fields
 * built on it.
 */
import type { LogMetadata } from "@/packages/log/logger";

/**
 * Running totals, of which only the difference between two reports is used. The list covers both
 * directions and both kinds; whatever an entry doesn't have is skipped.
 */
const COUNTERS = [
  "bytesReceived",
  "bytesSent",
  "packetsReceived",
  "packetsLost",
  "framesDecoded",
  "framesEncoded",
  "framesDropped",
  "freezeCount",
  "totalDecodeTime",
  "totalEncodeTime",
  "jitterBufferDelay",
  "jitterBufferEmittedCount",
  "concealedSamples",
  "totalSamplesReceived",
] as const;

export type StatisticsReport = ReadonlyMap<string, StatisticsEntry>;
type StatisticsEntry = Readonly<Record<string, unknown>>;

type Counters = Partial<Record<(typeof COUNTERS)[number], number>>;
/**
 * The codec and the ssrc are kept only to notice that the totals belong to a different stream.
 */
type Sample = Readonly<{ timestamp: number; codecId: unknown; ssrc: unknown; counters: Counters }>;
type Growth = Counters & Readonly<{ elapsedMs: number }>;

/** For the reports of one track. Each is compared with the one before, so the first tells nothing. */
export function createMediaQualityReader(): (report: StatisticsReport) => readonly LogMetadata[] {
  // Keyed by the id of the entry. A stream that is missing from a report keeps its sample, so its
  // next line covers the longer interval.
  const samples = new Map<string, Sample>();
  return (report) =>
    [...report.values()].flatMap((entry) => {
      const sample = sampleOf(entry);
      if (!sample) return [];
      const id = String(entry.id);
      // The old sample has to be read before the next line replaces it.
      const growth = growthBetween(samples.get(id), sample);
      // Stored even when there was no growth to tell, so that after a restart the following report
      // has a new base to compare with.
      samples.set(id, sample);
      return growth ? [describe(entry, growth, report)] : [];
    });
}

function sampleOf(entry: StatisticsEntry): Sample | undefined {
  const { id, type, kind, codecId, ssrc } = entry;
  const timestamp = numberIn(entry, "timestamp");
  // Reports also hold codecs, transports and candidates. Those get no line of their own and are
  // only looked up from a stream.
  const isMedia =
    (type === "inbound-rtp" || type === "outbound-rtp") && (kind === "audio" || kind === "video");
  if (!isMedia || typeof id !== "string" || timestamp === undefined) return undefined;
  const counters = Object.fromEntries(COUNTERS.map((name) => [name, numberIn(entry, name)]));
  return { timestamp, codecId, ssrc, counters };
}

/** Nothing when the stream has begun anew. */
function growthBetween(before: Sample | undefined, now: Sample): Growth | undefined {
  if (!before || before.codecId !== now.codecId || before.ssrc !== now.ssrc) return undefined;
  const growth: Growth = { elapsedMs: now.timestamp - before.timestamp };
  // Without time in between there is no rate, and a negative interval would turn the signs around.
  if (growth.elapsedMs <= 0) return undefined;
  for (const name of COUNTERS) {
    // A counter has to be in both samples: one that has just appeared would otherwise show its
    // whole total as growth.
    const [from, to] = [before.counters[name], now.counters[name]];
    if (from === undefined || to === undefined) continue;
    // Any other total that shrinks, such as bytes from 1,250,000 to 1, discards the whole
    // comparison. A shrinking packetsLost is merely left unset, and with it the loss percentage.
    if (to >= from) growth[name] = to - from;
    // A packet that was given up can still come.
    else if (name !== "packetsLost") return undefined;
  }
  return growth;
}

/** In the order in which a line shows it. */
function describe(entry: StatisticsEntry, growth: Growth, report: StatisticsReport): LogMetadata {
  const isReceived = entry.type === "inbound-rtp";
  const remote = isReceived ? undefined : remoteReportOf(entry, report);
  const pair = selectedPairOf(entry, report);
  // The factors bring units in line: bytes times 8 per millisecond are kbit/s, frames per
  // millisecond times 1000 are fps, and seconds per frame times 1000 are milliseconds per frame.
  const measures = {
    intervalMs: growth.elapsedMs,
    bitrateKbps: ratio(isReceived ? growth.bytesReceived : growth.bytesSent, growth.elapsedMs, 8),
    lossPercent: ratio(growth.packetsLost, sum(growth.packetsReceived, growth.packetsLost), 100),
    jitterBufferMs: ratio(growth.jitterBufferDelay, growth.jitterBufferEmittedCount, 1000),
    concealedPercent: ratio(growth.concealedSamples, growth.totalSamplesReceived, 100),
    fps: ratio(isReceived ? growth.framesDecoded : growth.framesEncoded, growth.elapsedMs, 1000),
    decodeMsPerFrame: ratio(growth.totalDecodeTime, growth.framesDecoded, 1000),
    encodeMsPerFrame: ratio(growth.totalEncodeTime, growth.framesEncoded, 1000),
    jitterMs: millisecondsIn(entry, "jitter"),
    remoteLossPercent: lossIn(remote),
    remoteJitterMs: millisecondsIn(remote, "jitter"),
    remoteRttMs: millisecondsIn(remote, "roundTripTime"),
    remoteReportAgeMs: ageOf(remote, entry),
    framesDropped: growth.framesDropped,
    freezes: growth.freezeCount,
    width: numberIn(entry, "frameWidth"),
    height: numberIn(entry, "frameHeight"),
  };
  // Only numbers pass through rounding. Texts must match a fixed form, so an unexpected string
  // from the browser doesn't get into the log.
  return {
    direction: isReceived ? "receive" : "send",
    kind: String(entry.kind),
    ...Object.fromEntries(Object.entries(measures).map(([name, value]) => [name, rounded(value)])),
    codec: textIn(entryNamed(report, entry.codecId), "mimeType", /^(?:audio|video)\/[\w.-]+$/),
    powerEfficientDecoder: flagIn(entry, "powerEfficientDecoder"),
    powerEfficientEncoder: flagIn(entry, "powerEfficientEncoder"),
    qualityLimitation: textIn(entry, "qualityLimitationReason", /^(?:none|cpu|bandwidth|other)$/),
    transport: textIn(entryNamed(report, pair?.localCandidateId), "protocol", /^(?:udp|tcp)$/),
    rttMs: rounded(millisecondsIn(pair, "currentRoundTripTime")),
  };
}

/** What the receiver of this stream has last said about it. */
function remoteReportOf(entry: StatisticsEntry, report: StatisticsReport): StatisticsEntry | undefined {
  const remote = entryNamed(report, entry.remoteId);
  // The link must hold in both directions, or figures of another stream would be shown with this
  // one.
  return remote?.type === "remote-inbound-rtp" && remote.localId === entry.id ? remote : undefined;
}

function selectedPairOf(entry: StatisticsEntry, report: StatisticsReport): StatisticsEntry | undefined {
  // An id missing at either step ends in undefined, and the line then goes without transport and
  // round trip time.
  return entryNamed(report, entryNamed(report, entry.transportId)?.selectedCandidatePairId);
}

function entryNamed(report: StatisticsReport, id: unknown): StatisticsEntry | undefined {
  return typeof id === "string" ? report.get(id) : undefined;
}

function lossIn(remote: StatisticsEntry | undefined): number | undefined {
  const share = numberIn(remote, "fractionLost");
  // Values outside 0 to 1 are dropped, not clamped: 0.25 becomes 25, -1 becomes nothing.
  return share !== undefined && share >= 0 && share <= 1 ? share * 100 : undefined;
}

function ageOf(remote: StatisticsEntry | undefined, entry: StatisticsEntry): number | undefined {
  const [from, to] = [numberIn(remote, "timestamp"), numberIn(entry, "timestamp")];
  // Zero when the remote report bears a later time than the stream's own entry.
  return from === undefined || to === undefined ? undefined : Math.max(0, to - from);
}

function ratio(part: number | undefined, whole: number | undefined, factor: number): number | undefined {
  // A whole of zero gives undefined, which keeps NaN and Infinity out of the lines.
  return part !== undefined && whole !== undefined && whole > 0 ? (part / whole) * factor : undefined;
}

function sum(one: number | undefined, other: number | undefined): number | undefined {
  // One unknown part makes the total unknown. Counting it as zero would give a wrong share.
  return one === undefined || other === undefined ? undefined : one + other;
}

function rounded(value: number | undefined): number | undefined {
  // Three decimals stay: 4.1234 becomes 4.123.
  return value === undefined ? undefined : Math.round(value * 1000) / 1000;
}

function numberIn(entry: StatisticsEntry | undefined, name: string): number | undefined {
  const value = entry?.[name];
  // NaN and the infinities count as absent too, so the arithmetic above needs no checks of its
  // own.
  return typeof value === "number" && Number.isFinite(value) ? value : undefined;
}

/** The browser counts in seconds. */
function millisecondsIn(entry: StatisticsEntry | undefined, name: string): number | undefined {
  const seconds = numberIn(entry, name);
  return seconds === undefined ? undefined : seconds * 1000;
}

function flagIn(entry: StatisticsEntry, name: string): boolean | undefined {
  const value = entry[name];
  // A false is kept, since it says something else than a missing flag.
  return typeof value === "boolean" ? value : undefined;
}

function textIn(entry: StatisticsEntry | undefined, name: string, form: RegExp): string | undefined {
  const value = entry?.[name];
  return typeof value === "string" && form.test(value) ? value : undefined;
}
