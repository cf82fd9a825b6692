/*
 * Feeds hand-written statistics reports to a reader, one after another, and checks the lines that
 * come out. The counters of the sample camera grow in proportion to its seconds, so the expected
 * rates don't depend on which two moments are compared. Readers keep the previous sample, which is
 * why each test creates its own and starts with a report that yields nothing.
 */
import { expect, test } from "vitest";
import { createMediaQualityReader, type StatisticsReport } from "./media-quality-reader";

const reportOf = (...entries: Record<string, unknown>[]): StatisticsReport =>
  new Map(entries.map((entry) => [String(entry.id), entry]));

/**
 * JSON leaves out keys whose value is undefined, and a line that is missing altogether becomes
 * null.
 */
const withoutAbsent = (line: object | undefined) => JSON.parse(JSON.stringify(line ?? null));

/** A received camera as it stands after some seconds. */
const camera = (seconds: number, given: Record<string, unknown> = {}) => ({
  id: "in",
  type: "inbound-rtp",
  kind: "video",
  timestamp: seconds * 1000,
  codecId: "codec",
  ssrc: 1,
  transportId: "transport",
  bytesReceived: seconds * 125_000,
  packetsReceived: seconds * 95,
  packetsLost: seconds * 5,
  framesDecoded: seconds * 24,
  framesDropped: seconds,
  freezeCount: 0,
  totalDecodeTime: seconds * 0.048,
  jitterBufferDelay: seconds * 1.2,
  jitterBufferEmittedCount: seconds * 24,
  jitter: 0.0041234,
  frameWidth: 640,
  frameHeight: 360,
  powerEfficientDecoder: false,
  ...given,
});

/**
 * The codec is found directly by its id, but the protocol only through three steps: transport,
 * selected pair, local candidate.
 */
const CONNECTION = [
  { id: "codec", type: "codec", mimeType: "video/VP8" },
  { id: "transport", type: "transport", selectedCandidatePairId: "pair" },
  { id: "pair", type: "candidate-pair", localCandidateId: "own", currentRoundTripTime: 0.025 },
  { id: "own", type: "local-candidate", protocol: "udp" },
];

test("a received camera is described by what came since the last report", () => {
  const read = createMediaQualityReader();
  expect(read(reportOf(camera(10), ...CONNECTION))).toEqual([]);
  const [line] = read(reportOf(camera(40), ...CONNECTION));
  // Comparing entries instead of objects also pins their order. Over 30 s, 3,750,000 bytes are
  // 30,000,000 bits, or 1000 kbit/s; 150 lost of 3000 packets are 5 percent; 36 s of buffering
  // over 720 frames are 50 ms each.
  expect(Object.entries(withoutAbsent(line))).toEqual([
    ["direction", "receive"],
    ["kind", "video"],
    ["intervalMs", 30_000],
    ["bitrateKbps", 1000],
    ["lossPercent", 5],
    ["jitterBufferMs", 50],
    ["fps", 24],
    ["decodeMsPerFrame", 2],
    ["jitterMs", 4.123],
    ["framesDropped", 30],
    ["freezes", 0],
    ["width", 640],
    ["height", 360],
    ["codec", "video/VP8"],
    ["powerEfficientDecoder", false],
    ["transport", "udp"],
    ["rttMs", 25],
  ]);
});

test("a sent microphone also shows what its receiver says", () => {
  // The unknown limitation reason must not reach the line, so the expected result below has no
  // qualityLimitation.
  const microphone = (seconds: number) => ({
    id: "out",
    type: "outbound-rtp",
    kind: "audio",
    timestamp: seconds * 1000,
    bytesSent: seconds * 4000,
    remoteId: "remote",
    qualityLimitationReason: "something new",
  });
  // The time stays at 39 s while the stream moves on, which makes the remote report 1000 ms old at
  // 40 s.
  const remote = { id: "remote", type: "remote-inbound-rtp", localId: "out", timestamp: 39_000 };
  const read = createMediaQualityReader();
  const next = (seconds: number, given: object) =>
    withoutAbsent(read(reportOf(microphone(seconds), { ...remote, ...given }))[0]);
  next(10, {});
  expect(next(40, { fractionLost: 0.25, jitter: 0.002, roundTripTime: 0.1 })).toEqual({
    direction: "send",
    kind: "audio",
    intervalMs: 30_000,
    bitrateKbps: 32,
    remoteLossPercent: 25,
    remoteJitterMs: 2,
    remoteRttMs: 100,
    remoteReportAgeMs: 1000,
  });
  expect(next(70, { fractionLost: -1 })).not.toHaveProperty("remoteLossPercent");
  // A remote entry that names another stream is ignored as a whole, so its jitter doesn't show.
  expect(next(100, { localId: "another", jitter: 1 })).not.toHaveProperty("remoteJitterMs");
});

test.each([
  ["another stream", { ssrc: 2 }],
  ["another codec", { codecId: "other" }],
  ["fewer bytes than before", { bytesReceived: 1 }],
  ["no time since", { timestamp: 10_000 }],
])("%s gives no line once, and then lines again", (_name, change) => {
  const read = createMediaQualityReader();
  read(reportOf(camera(10)));
  expect(read(reportOf(camera(40, change)))).toEqual([]);
  // The changed ids stay, so they now match the stored sample. Bytes and time are set again
  // because two of the cases alter them: 9e6 exceeds both 1 and the usual 5,000,000 at 40 s.
  expect(read(reportOf(camera(70, { ...change, bytesReceived: 9e6, timestamp: 70_000 })))).toHaveLength(1);
});

test("nothing is told of packets when none came, or when lost ones came after all", () => {
  const read = createMediaQualityReader();
  // Equal totals in both reports mean zero new packets, and a share of zero can't be computed.
  const frozen = { packetsReceived: 1, packetsLost: 3 };
  read(reportOf(camera(10, frozen)));
  const [silent] = read(reportOf(camera(40, frozen)));
  // Lost packets fall from 3 to 0 here. That takes away the loss figure alone, while 720 frames in
  // 30 s still give 24 fps.
  const [late] = read(reportOf(camera(70, { packetsReceived: 100, packetsLost: 0 })));
  for (const line of [silent, late]) {
    expect(line).toMatchObject({ fps: 24, lossPercent: undefined });
  }
});
