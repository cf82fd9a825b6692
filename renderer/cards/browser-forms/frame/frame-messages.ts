// What the page and the two scripts in a form's frame tell each other. The scripts use only the types.
import * as z from "zod/mini";

const BROWSER_FORM_VALUE_LIMIT = 16_000;

const valueSchema = z.union([z.boolean(), z.string().check(z.maxLength(BROWSER_FORM_VALUE_LIMIT))]);

/** The frame's requests. Each gets one reply, with its number. */
export const requestSchema = z.object({
  kind: z.literal("request"),
  id: z.number(),
  payload: z.unknown(),
});

export const payloadSchema = z.discriminatedUnion("kind", [
  /** It begins to send, or has sent all it had. */
  z.object({ kind: z.literal("busy"), value: z.boolean() }),
  /** Its content's, in pixels. */
  z.object({ kind: z.literal("height"), value: z.number() }),
  /** The person has pressed Escape, which the page around doesn't hear. */
  z.object({ kind: z.literal("close") }),
  /** All that the person has changed, for the next time that the form opens. */
  z.object({ kind: z.literal("typed"), values: z.record(z.string(), valueSchema) }),
  /** A field's new value, or null for a press of a button. */
  z.object({
    kind: z.literal("action"),
    binding: z.string().check(z.minLength(1)),
    value: z.union([z.null(), valueSchema]),
  }),
]);

/** Fields' values by their bindings. */
export type TypedEntries = Readonly<Record<string, string | boolean>>;

/** `code` marks a one-time code, and "finish" hands the form back: only a native host makes something of these. */
export type BrowserFormFrameRequest =
  | z.output<typeof payloadSchema>
  | Readonly<{ kind: "action"; binding: string; value: string | boolean | null; code: boolean }>
  | Readonly<{ kind: "finish" }>;

export type BrowserFormFrameState = Readonly<{
  /** Whether the request took effect that this answers. */
  ok: boolean;
  /** The form takes input. */
  active: boolean;
  /** Bindings that can't be used now. */
  disabled?: readonly string[];
  /** The remote page is at work. */
  processing?: boolean;
  invalidCodeMessage?: string;
  /** A native host's wish for a button that hands the form back. */
  returnLabel?: string;
}>;

export type BrowserFormFrameReply =
  | Readonly<{ kind: "reply"; id: number; state: BrowserFormFrameState }>
  | Readonly<{ kind: "state"; state: BrowserFormFrameState }>
  /** What was typed before the form was closed. */
  | Readonly<{ kind: "typed"; values: TypedEntries }>
  | Readonly<{ kind: "focus" | "hidden" }>;

/** How a frame reaches its host. */
export type FrameChannel = Readonly<{
  postMessage(payload: BrowserFormFrameRequest): Promise<BrowserFormFrameState>;
}>;

/** What a host asks of the frame. */
type FrameOperations = Readonly<{
  state(update: BrowserFormFrameState): void;
  typed(values: TypedEntries): void;
  hidden(): void;
  /** Whether the first field now has the focus. */
  focusInitial(): boolean;
  finish(): Promise<void>;
}>;

declare global {
  interface Window {
    __duvoBrowserFormTransport?: FrameChannel;
    __duvoBrowserForm?: FrameOperations;
    /** In a native web view. */
    webkit?: { messageHandlers?: { browserForm?: FrameChannel } };
  }
}
