import * as z from "zod/mini";
import { eventOp, fireAndForgetOp, invokeOp, signalOp } from "./operation";
import { emptyRequestSchema, nothingSchema, runtimeInfoSchema, serverUrlSchema } from "./shared-records";
import { integerSchema, listSchema, recordSchema, textSchema, type ValueOf } from "./value-schemas";

// NaN and infinities are numbers too: a line that shows one must not be lost for it.
const isMetadataValue = (value: unknown): boolean =>
  typeof value === "string" ? value.length <= 2000 : typeof value === "number" || typeof value === "boolean";

/** A log entry as it crosses between processes: redacted, so that nothing secret leaves the one that wrote it. */
export const logEntrySchema = recordSchema(() => ({
  level: z.enum(["debug", "info", "warning", "error"]),
  category: textSchema(1, 64),
  message: textSchema(0, 2000),
  metadata: z
    .record(textSchema(0, 64), z.custom<string | number | boolean>(isMetadataValue))
    .check(z.refine((metadata) => Object.keys(metadata).length <= 40, { error: "Too many metadata keys" })),
  error: z.optional(
    z.strictObject({
      kind: textSchema(0, 200),
      message: textSchema(0, 2000),
      stack: z.optional(textSchema(0, 5000)),
    }),
  ),
  time: integerSchema(0),
}));

export const diagnosticLogMaxBytes = 6 * 1024 * 1024;
const diagnosticLogsSchema = listSchema(
  recordSchema(() => ({
    name: z.enum(["vesk.log", "vesk.old.log"]),
    contents: textSchema(0, diagnosticLogMaxBytes),
  })),
  2,
);
export type DiagnosticLogs = ValueOf<typeof diagnosticLogsSchema>;

const momentSchema = z.number().check(z.gte(0));
const launchTimesSchema = z.nullable(
  recordSchema(() => ({
    processStart: momentSchema,
    appReady: momentSchema,
    windowShown: z.optional(momentSchema),
    startedHidden: z.boolean(),
    firstStartOfVersion: z.boolean(),
  })),
);
export type LaunchTimes = NonNullable<ValueOf<typeof launchTimesSchema>>;

export const processMetricsSchema = listSchema(
  recordSchema(() => ({
    type: textSchema(0, 32),
    name: z.optional(textSchema(0, 128)),
    pid: z.int(),
    cpuSeconds: z.optional(z.number()),
    memoryKB: z.number(),
    peakMemoryKB: z.number(),
  })),
  256,
);
export type ProcessMetrics = ValueOf<typeof processMetricsSchema>;

/** The service that the build names, the one that this run uses, and the choice saved for the next launch. */
const developerServerSchema = recordSchema(() => ({
  build: serverUrlSchema,
  active: serverUrlSchema,
  next: z.nullable(serverUrlSchema),
}));

export const runtimeOperations = {
  onOpenPlayground: signalOp({
    channel: "duvo:open-playground",
    access: "main",
    capability: "development",
  }),
  getProcessMetrics: invokeOp({
    channel: "duvo:process-metrics",
    access: "main",
    capability: "development",
    input: emptyRequestSchema,
    output: processMetricsSchema,
  }),
  getRuntimeInfo: invokeOp({
    channel: "duvo:runtime-info",
    access: "session",
    input: emptyRequestSchema,
    output: runtimeInfoSchema,
  }),
  /** Adds an entry to the host's log file. */
  writeLog: fireAndForgetOp({
    channel: "duvo:log-write",
    access: "session",
    input: z.tuple([logEntrySchema]),
  }),
  /** The current log file and the one before it. */
  readDiagnosticLogs: invokeOp({
    channel: "duvo:diagnostic-logs",
    access: "main",
    input: emptyRequestSchema,
    output: diagnosticLogsSchema,
  }),
  /** A warning or an error of the host. */
  onMainLog: eventOp({
    channel: "duvo:main-log",
    access: "main",
    payload: logEntrySchema,
  }),
  /** From here on the page takes the host's log entries, those that waited first. */
  mainLogReady: invokeOp({
    channel: "duvo:main-log-ready",
    access: "main",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** Answered once a run: null from the second call on. */
  takeLaunchTimes: invokeOp({
    channel: "duvo:launch-times",
    access: "main",
    input: emptyRequestSchema,
    output: launchTimesSchema,
  }),
  /** Whether the run before, or the page before, ended before all that the person did was saved. Until they know it. */
  hasLostWork: invokeOp({
    channel: "duvo:lost-work",
    access: "main",
    input: emptyRequestSchema,
    output: z.boolean(),
  }),
  forgetLostWork: invokeOp({
    channel: "duvo:lost-work-forget",
    access: "main",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** True when the computer goes to sleep, false when it wakes. */
  onSleepChanged: eventOp({
    channel: "duvo:sleep-changed",
    access: "session",
    payload: z.boolean(),
  }),
  onScreenLockChanged: eventOp({
    channel: "duvo:screen-lock-changed",
    access: "session",
    payload: z.boolean(),
  }),
  isScreenLocked: invokeOp({
    channel: "duvo:screen-locked",
    access: "session",
    input: emptyRequestSchema,
    output: z.boolean(),
  }),
  getDeveloperServer: invokeOp({
    channel: "duvo:developer-server",
    access: "main",
    input: emptyRequestSchema,
    output: developerServerSchema,
  }),
  /** Counts from the next launch. Null returns to the build's own service. */
  setDeveloperServer: invokeOp({
    channel: "duvo:developer-server-set",
    access: "main",
    input: z.tuple([z.nullable(serverUrlSchema)]),
    output: nothingSchema,
  }),
  relaunch: invokeOp({
    channel: "duvo:relaunch",
    access: "main",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
};
