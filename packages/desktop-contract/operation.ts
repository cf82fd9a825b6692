import type * as z from "zod/mini";

/** The client's own pages. Any other page or frame has no kind and may ask nothing of the host. */
export const WINDOW_KINDS = ["main", "capture", "popout"] as const;
export type WindowKind = (typeof WINDOW_KINDS)[number];

/** The parts of the host that a run may lack, in the order in which the host grants them. */
export const DESKTOP_CAPABILITIES = [
  "development",
  "native",
  "wallet",
  "thread-directory",
  "notifications",
  "photo-library",
  "location",
  "screen",
  "files",
  "text-detection",
  "reminders",
  "notes",
  "mcp",
  "messages",
  "contacts",
  "messages-affinity",
  "microphone",
  "display-capture",
  "call-controls",
  "app-icon",
  "share",
  "agent-install",
  "heif-conversion",
  "compose-message",
  "application-menu",
  "background",
] as const;
export type DesktopCapability = (typeof DESKTOP_CAPABILITIES)[number];

const WINDOWS_BY_ROLE = {
  session: ["main", "capture", "popout"],
  main: ["main"],
  capture: ["capture"],
  mainOrCapture: ["main", "capture"],
  popout: ["popout"],
  /** The pages that show hosted apps over their window. */
  appHost: ["main", "popout"],
} as const satisfies Record<string, readonly WindowKind[]>;

/** Which pages may use an operation. */
export type DesktopAccessRole = keyof typeof WINDOWS_BY_ROLE;

export function accessAllowsWindow(role: DesktopAccessRole, windowKind: WindowKind): boolean {
  const admitted: readonly WindowKind[] = WINDOWS_BY_ROLE[role];
  return admitted.includes(windowKind);
}

type Schema = z.ZodMiniType;

type Declaration = Readonly<{
  channel: `duvo:${string}`;
  access: DesktopAccessRole;
  /** Without one, every run answers the operation. */
  capability?: DesktopCapability;
}>;

type Request = Declaration & Readonly<{ input: Schema }>;
type Answered = Request & Readonly<{ output: Schema }>;
type Pushed = Declaration & Readonly<{ payload: Schema }>;

type InvokeOperation = Answered & Readonly<{ kind: "invoke" }>;
export type CredentialOperation = Answered & Readonly<{ kind: "credential" }>;
type FireAndForgetOperation = Request & Readonly<{ kind: "fire-and-forget" }>;
export type EventOperation = Pushed & Readonly<{ kind: "event" }>;
type SignalOperation = Declaration & Readonly<{ kind: "signal" }>;

export type RequestOperation = InvokeOperation | CredentialOperation | FireAndForgetOperation;
export type DesktopOperation = RequestOperation | EventOperation | SignalOperation;

// An entry keeps the exact type of its declaration: from its role and schemas follows the type of the bridge.
type Entry<Declared, Kind extends DesktopOperation["kind"]> = Declared & Readonly<{ kind: Kind }>;

/** The page asks and waits for the answer. */
export function invokeOp<const Declared extends Answered>(declaration: Declared): Entry<Declared, "invoke"> {
  return { ...declaration, kind: "invoke" };
}

/** As an invoke, but a failure crosses only as one of the credential failure codes. */
export function credentialOp<const Declared extends Answered>(
  declaration: Declared,
): Entry<Declared, "credential"> {
  return { ...declaration, kind: "credential" };
}

/** The page tells and never learns what came of it. */
export function fireAndForgetOp<const Declared extends Request>(
  declaration: Declared,
): Entry<Declared, "fire-and-forget"> {
  return { ...declaration, kind: "fire-and-forget" };
}

/** The host pushes a value to a page. */
export function eventOp<const Declared extends Pushed>(declaration: Declared): Entry<Declared, "event"> {
  return { ...declaration, kind: "event" };
}

/** The host wakes a page, without a value. */
export function signalOp<const Declared extends Declaration>(
  declaration: Declared,
): Entry<Declared, "signal"> {
  return { ...declaration, kind: "signal" };
}
