import * as z from "zod/mini";
import { eventOp, invokeOp, signalOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";
import { integerSchema, recordSchema, type ValueOf } from "./value-schemas";

/** What counts as the person using the client. */
const windowActivitySchema = recordSchema(() => ({
  /** Whichever of the application window's pages holds the focus. */
  focused: z.boolean(),
  /** Most of the window shows over other windows. False where the host can't tell. */
  uncovered: z.boolean(),
  /** How long the computer has gone without input. */
  idleSeconds: z.number().check(z.gte(0)),
  inCall: z.boolean(),
}));

/** What the page draws in the floating call window, its clear margin included, in the page's pixels. */
const callWindowSizeSchema = recordSchema(() => ({
  width: integerSchema(1, 1024),
  height: integerSchema(1, 1024),
}));
export type CallWindowSize = ValueOf<typeof callWindowSizeSchema>;

/** A click beside the area reaches whatever lies under the window. Null lets the whole window take clicks. */
const callWindowClickAreaSchema = z.nullable(
  recordSchema(() => ({
    x: integerSchema(-1024, 1024),
    y: integerSchema(-1024, 1024),
    width: integerSchema(0, 1024),
    height: integerSchema(0, 1024),
  })),
);
export type CallWindowClickArea = ValueOf<typeof callWindowClickAreaSchema>;

/** The call as the system's own controls show it. */
const callControlsSchema = z.nullable(
  recordSchema(() => ({
    muted: z.boolean(),
    canMute: z.boolean(),
    /** The person leaves a group's call, which goes on; any other call ends. */
    group: z.boolean(),
  })),
);
export type CallControls = ValueOf<typeof callControlsSchema>;

/** A press on one of those controls. */
const callControlSchema = z.enum(["mute", "unmute", "end"]);
export type CallControl = z.infer<typeof callControlSchema>;

export const callWindowOperations = {
  /** The person closed the application window, and the client keeps running without it. */
  onWindowClosed: signalOp({
    channel: "duvo:window-closed",
    access: "main",
    capability: "microphone",
  }),
  getWindowShown: invokeOp({
    channel: "duvo:window-shown",
    access: "main",
    input: emptyRequestSchema,
    output: z.boolean(),
  }),
  onWindowShownChanged: eventOp({
    channel: "duvo:window-shown-changed",
    access: "main",
    payload: z.boolean(),
  }),
  getWindowActivity: invokeOp({
    channel: "duvo:window-activity",
    access: "main",
    input: emptyRequestSchema,
    output: windowActivitySchema,
  }),
  setDisplayAwake: invokeOp({
    channel: "duvo:display-awake",
    access: "main",
    capability: "microphone",
    input: z.tuple([z.boolean()]),
    output: nothingSchema,
  }),
  /** Null takes the call out of the system's controls. */
  setCallControls: invokeOp({
    channel: "duvo:call-controls",
    access: "main",
    capability: "call-controls",
    input: z.tuple([callControlsSchema]),
    output: nothingSchema,
  }),
  onCallControl: eventOp({
    channel: "duvo:call-control",
    access: "main",
    capability: "call-controls",
    payload: callControlSchema,
  }),
  showCallWindow: invokeOp({
    channel: "duvo:call-window-show",
    access: "main",
    input: z.tuple([z.boolean()]),
    output: nothingSchema,
  }),
  fitCallWindow: invokeOp({
    channel: "duvo:call-window-fit",
    access: "main",
    input: z.tuple([callWindowSizeSchema]),
    output: nothingSchema,
  }),
  setCallWindowClickArea: invokeOp({
    channel: "duvo:call-window-click-area",
    access: "main",
    input: z.tuple([callWindowClickAreaSchema]),
    output: nothingSchema,
  }),
  /** True keeps the window out of screen captures and shares. */
  protectCallWindow: invokeOp({
    channel: "duvo:call-window-protect",
    access: "main",
    input: z.tuple([z.boolean()]),
    output: nothingSchema,
  }),
};
