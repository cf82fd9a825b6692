import * as z from "zod/mini";
import { WINDOW_KINDS } from "./operation";
import {
  patternSchema,
  recordSchema,
  regionSchema,
  textSchema,
  type ValueOf,
  webUrlSchema,
} from "./value-schemas";

/** The argument tuple of an operation that takes no argument. */
export const emptyRequestSchema = z.tuple([]);

/** The answer of an operation that answers nothing. */
export const nothingSchema = z.void();

/** The page's own copy of the contract must have the same number. */
export const CONTRACT_VERSION = 1;

const windowKindSchema = z.enum(WINDOW_KINDS);

/** Names one authenticated session. Token and vault requests carry it, so that none acts for a later session. */
export const authBindingSchema = recordSchema(() => ({
  identity: z.strictObject({
    uid: z.string(),
    projectId: z.string(),
    tenantId: z.nullable(z.string()),
  }),
  /** New for every sign-in and for every restore of a stored credential. */
  generation: z.uuid(),
}));
export type AuthBinding = ValueOf<typeof authBindingSchema>;

export function isSameBinding(one: AuthBinding, other: AuthBinding): boolean {
  return (
    one.generation === other.generation &&
    one.identity.uid === other.identity.uid &&
    one.identity.projectId === other.identity.projectId &&
    one.identity.tenantId === other.identity.tenantId
  );
}

export const authSnapshotSchema = z.discriminatedUnion("kind", [
  /** Until the host knows whether a stored credential exists. */
  recordSchema(() => ({ kind: z.literal("restoring") })),
  recordSchema(() => ({
    kind: z.literal("signed-out"),
    /** Whose sign-in ended because their account is gone. Nothing of it may stay on the device. */
    deletedUid: z.optional(z.string()),
  })),
  recordSchema(() => ({ kind: z.literal("authenticated"), binding: authBindingSchema })),
]);
export type AuthSnapshot = ValueOf<typeof authSnapshotSchema>;

export const credentialFailureSchema = z.enum([
  "network-unavailable",
  "credentials-rejected",
  "persistence-unavailable",
  "unavailable",
]);
export type CredentialFailure = z.infer<typeof credentialFailureSchema>;

/** The answer of every credential operation: errors don't cross the bridge, only their code does. */
export const credentialEnvelopeSchema = z.discriminatedUnion("ok", [
  recordSchema(() => ({ ok: z.literal(true), value: z.optional(z.unknown()) })),
  recordSchema(() => ({ ok: z.literal(false), failure: credentialFailureSchema })),
]);

/** The address of a service that a developer may choose in place of the build's. */
export const serverUrlSchema = webUrlSchema.check(
  // The address parser takes any run of slashes and backslashes before the host, and credentials after it.
  z.refine((address) => !/[?#]/.test(address) && !/^https?:[/\\]*[^/]*@/i.test(address), {
    error: "Must not contain credentials, a query, or a fragment",
  }),
);

/** What a page learns of the run it belongs to. */
export const runtimeInfoSchema = recordSchema(() => ({
  contractVersion: z.literal(CONTRACT_VERSION),
  platform: z.enum(["darwin", "win32", "linux"]),
  /** Of the asking page. */
  windowKind: windowKindSchema,
  /** The build's own, also while the run uses a developer's service. */
  apiBaseUrl: z.url(),
  /** The identity project whose tokens the build's API accepts. */
  firebaseProjectId: z.string().check(z.minLength(1)),
  developerServer: z.optional(serverUrlSchema),
  deviceId: z.uuid(),
  appVersion: textSchema(1, 64),
  /** The system's region and locale say how dates and numbers look. A page does without what it can't read. */
  region: z.catch(z.optional(regionSchema), undefined),
  locale: z.catch(z.optional(z.string().check(z.refine(isLanguageTag))), undefined),
  /** A reading direction that a development run imposes. */
  direction: z.optional(z.literal("rtl")),
}));
export type RuntimeInfo = ValueOf<typeof runtimeInfoSchema>;

function isLanguageTag(text: string): boolean {
  try {
    return Intl.getCanonicalLocales(text).length === 1;
  } catch {
    return false;
  }
}

/** Access to a source that the system asks the person about once. */
export const connectorAccessSchema = z.enum(["allowed", "undetermined", "denied"]);
export type ConnectorAccess = z.infer<typeof connectorAccessSchema>;

/** True lets the system ask the person now; false only reads the state. */
export const accessRequestSchema = z.tuple([z.boolean()]);

export const allowedSchema = z.literal("allowed");
/** The whole answer of a source that the client may not use. */
export const accessDeniedSchema = recordSchema(() => ({ access: z.literal("denied") }));

const CHORD =
  /^(?:(?:Mod|Control|Alt|Shift|Meta)\+){0,4}(?:[A-Z\d]|F(?:[1-9]|1\d|2[0-4])|Arrow(?:Up|Down|Left|Right)|Enter|Tab|Space|Backspace|Delete|Home|End|PageUp|PageDown|[`\-=[\]\\;',./])$/;
/** "Mod" is Command on a Mac and Control elsewhere. */
export const shortcutChordSchema = patternSchema(CHORD);
