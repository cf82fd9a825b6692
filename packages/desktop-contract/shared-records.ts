import * as z from "zod/mini";
import { WINDOW_KINDS } from "./operation";

/** The argument tuple of an operation that takes no argument. */
export const emptyRequestSchema = z.tuple([]);

/** The answer of an operation that answers nothing. */
export const nothingSchema = z.undefined();

/** The page's own copy of the contract must have the same number. */
export const CONTRACT_VERSION = 1;

export const windowKindSchema = z.enum(WINDOW_KINDS);

/** Names one authenticated session. Token and vault requests carry it, so that none acts for a later session. */
export const authBindingSchema = z.strictObject({
  identity: z.strictObject({
    uid: z.string(),
    projectId: z.string(),
    tenantId: z.nullable(z.string()),
  }),
  /** New for every sign-in and for every restore of a stored credential. */
  generation: z.uuid(),
});
export type AuthBinding = z.infer<typeof authBindingSchema>;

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
  z.strictObject({ kind: z.literal("restoring") }),
  z.strictObject({ kind: z.literal("signed-out") }),
  z.strictObject({ kind: z.literal("authenticated"), binding: authBindingSchema }),
]);
export type AuthSnapshot = z.infer<typeof authSnapshotSchema>;

export const credentialFailureSchema = z.enum([
  "network-unavailable",
  "credentials-rejected",
  "persistence-unavailable",
  "unavailable",
]);
export type CredentialFailure = z.infer<typeof credentialFailureSchema>;

/** The answer of every credential operation: errors don't cross the bridge, only their code does. */
export const credentialEnvelopeSchema = z.discriminatedUnion("ok", [
  z.strictObject({ ok: z.literal(true), value: z.optional(z.unknown()) }),
  z.strictObject({ ok: z.literal(false), failure: credentialFailureSchema }),
]);
export type CredentialEnvelope = z.infer<typeof credentialEnvelopeSchema>;

/** Access to a source that the system asks the person about once. */
export const connectorAccessSchema = z.enum(["allowed", "undetermined", "denied"]);

/** True lets the system ask the person now; false only reads the state. */
export const accessRequestSchema = z.tuple([z.boolean()]);

const CHORD =
  /^(?:(?:Mod|Control|Alt|Shift|Meta)\+){0,4}(?:[A-Z\d]|F(?:[1-9]|1\d|2[0-4])|Arrow(?:Up|Down|Left|Right)|Enter|Tab|Space|Backspace|Delete|Home|End|PageUp|PageDown|[`\-=[\]\\;',./])$/;
export const shortcutChordSchema = z.string().check(z.regex(CHORD));
