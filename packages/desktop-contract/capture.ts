import * as z from "zod/mini";
import { invokeOp, signalOp } from "./operation";
import { emptyRequestSchema, nothingSchema, shortcutChordSchema } from "./shared-records";
import { integerSchema } from "./value-schemas";

/** Opens quick capture until the person chooses another. */
export const defaultCaptureShortcut = "Alt+W";

/** Null once the person removed the shortcut. */
export const captureShortcutSchema = z.nullable(shortcutChordSchema);

/** "taken" when another application holds the chord: nothing changed then. */
const captureShortcutOutcomeSchema = z.enum(["saved", "taken"]);
export type CaptureShortcutOutcome = z.infer<typeof captureShortcutOutcomeSchema>;

export const captureOperations = {
  /** The panel shows, and has the focus. */
  onCaptureShown: signalOp({
    channel: "duvo:capture-shown",
    access: "capture",
  }),
  /** Sizes the panel to the height of its content. It first shows once it knows one. */
  fitCapture: invokeOp({
    channel: "duvo:capture-fit",
    access: "capture",
    input: z.tuple([integerSchema(1, 4096)]),
    output: nothingSchema,
  }),
  hideCapture: invokeOp({
    channel: "duvo:capture-hide",
    access: "capture",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** Shows the panel again without the keyboard, for what couldn't be sent. */
  returnCapture: invokeOp({
    channel: "duvo:capture-return",
    access: "capture",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** Hides quick capture and brings the application window forward. */
  showApplication: invokeOp({
    channel: "duvo:show-application",
    access: "mainOrCapture",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  getCaptureShortcut: invokeOp({
    channel: "duvo:capture-shortcut",
    access: "main",
    input: emptyRequestSchema,
    output: captureShortcutSchema,
  }),
  setCaptureShortcut: invokeOp({
    channel: "duvo:capture-shortcut-set",
    access: "main",
    input: z.tuple([captureShortcutSchema]),
    output: captureShortcutOutcomeSchema,
  }),
};
