/*
 * Describes the messages by which a page has the host open a native sheet for password import,
 * unlocking or passkeys. A request pairs an id with what the sheet needs, and its outcome comes
 * back as one union whose `kind` tells the cases apart. The assertion options and that union serve
 * both the signed-in wallet requests and passkey sign-in, so a change to either shape reaches both
 * paths. Wallet requests also carry the session's binding, which sign-in has to do without.
 */
import * as z from "zod/mini";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { invokeOp, signalOp } from "./operation";
import { authBindingSchema, nothingSchema } from "./shared-records";
import { integerSchema, listSchema, recordSchema, textSchema, type ValueOf } from "./value-schemas";

// What the platform's passkey calls take and answer is open: the platform may add to it.

const base64urlSchema = textSchema(1, 65536).check(z.regex(/^[\w-]*$/));
const publicKeySchema = z.literal("public-key");
/** Signing for another site must not be possible from here. */
const relyingPartySchema = z.literal(WEB_DOMAIN);
/**
 * Serves as the allowed credentials of an assertion and as the excluded ones of a registration.
 * The plain object accepts a descriptor with further fields, such as `transports`, but zod's
 * parsed value leaves them out.
 */
const descriptorsSchema = listSchema(z.object({ id: base64urlSchema, type: publicKeySchema }), 128);

/**
 * `allowCredentials` may be empty but not absent: `[]` passes, while options without the field are
 * refused.
 */
export const passkeyAssertionOptionsSchema = z.object({
  challenge: base64urlSchema,
  rpId: relyingPartySchema,
  allowCredentials: descriptorsSchema,
});
export type PasskeyAssertionOptions = ValueOf<typeof passkeyAssertionOptionsSchema>;

const passkeySignInScopeSchema = z.enum(["any", "this-device"]);
export type PasskeySignInScope = z.infer<typeof passkeySignInScopeSchema>;

/** The one native sheet that a request opens. */
export const walletOperationSchema = z.discriminatedUnion("kind", [
  recordSchema(() => ({
    kind: z.literal("import-chrome"),
    copy: z.strictObject({
      title: textSchema(1, 256),
      description: textSchema(1, 1024),
      action: textSchema(1, 128),
      cancel: textSchema(1, 128),
    }),
  })),
  recordSchema(() => ({ kind: z.literal("unlock"), reason: textSchema(1, 256) })),
  recordSchema(() => ({
    kind: z.literal("register"),
    options: z.object({
      challenge: base64urlSchema,
      rp: z.object({ id: relyingPartySchema, name: textSchema(0, 256) }),
      user: z.object({ id: base64urlSchema, name: textSchema(0, 320), displayName: textSchema(0, 320) }),
      excludeCredentials: descriptorsSchema,
    }),
  })),
  recordSchema(() => ({
    kind: z.literal("assert"),
    options: passkeyAssertionOptionsSchema,
    immediate: z.optional(z.literal(true)),
  })),
]);
export type WalletOperation = ValueOf<typeof walletOperationSchema>;

/**
 * Empty text passes, so a login without a user name doesn't spoil an import. A field of 16,385
 * code units does: the whole answer then fails, not just that login.
 */
const loginTextSchema = textSchema(0, 16384);

/**
 * Nothing here ties the answer's kind to the request's: "registered" would also pass as the answer
 * to an "unlock", so a caller must check `kind` before it reads further. A sheet that ends without
 * success is an ordinary value with a `reason`. The bounds of `logins` and `skipped` are separate:
 * 10,000 logins with 5 skipped pass, 10,001 logins don't. `userHandle` may be null or missing.
 */
export const walletAuthenticationResultSchema = z.discriminatedUnion("kind", [
  recordSchema(() => ({
    kind: z.literal("passwords"),
    logins: listSchema(
      z.strictObject({
        label: textSchema(0, 2048),
        url: loginTextSchema,
        username: loginTextSchema,
        password: loginTextSchema,
      }),
      10_000,
    ),
    skipped: integerSchema(0, 10_000),
  })),
  recordSchema(() => ({ kind: z.literal("unlocked") })),
  recordSchema(() => ({
    kind: z.literal("registered"),
    credential: z.object({
      id: base64urlSchema,
      rawId: base64urlSchema,
      type: publicKeySchema,
      response: z.object({
        clientDataJSON: base64urlSchema,
        attestationObject: base64urlSchema,
        transports: z.array(z.string()),
      }),
    }),
  })),
  recordSchema(() => ({
    kind: z.literal("asserted"),
    credential: z.object({
      id: base64urlSchema,
      rawId: base64urlSchema,
      type: publicKeySchema,
      response: z.object({
        clientDataJSON: base64urlSchema,
        authenticatorData: base64urlSchema,
        signature: base64urlSchema,
        userHandle: z.nullish(base64urlSchema),
      }),
    }),
  })),
  recordSchema(() => ({
    kind: z.literal("failed"),
    reason: z.enum(["unavailable", "cancelled", "denied", "busy", "failed"]),
  })),
]);
export type WalletAuthenticationResult = ValueOf<typeof walletAuthenticationResultSchema>;

/**
 * The caller sends the id along with the request, because it needs a name for the request in a
 * cancel call while the answer is still pending.
 */
const requestIdSchema = z.uuid();

/**
 * Inputs are tuples, so the order of arguments is part of the contract. A cancel call repeats the
 * id of the request it means, and for a wallet request the binding too.
 */
export const walletOperations = {
  /** Runs one native sheet for the signed-in account. */
  walletAuthentication: invokeOp({
    channel: "duvo:wallet-authentication",
    access: "main",
    capability: "wallet",
    input: z.tuple([authBindingSchema, requestIdSchema, walletOperationSchema]),
    output: walletAuthenticationResultSchema,
  }),
  cancelWalletAuthentication: invokeOp({
    channel: "duvo:wallet-cancel",
    access: "main",
    capability: "wallet",
    input: z.tuple([authBindingSchema, requestIdSchema]),
    output: nothingSchema,
  }),
  /** The host locked the vault: the person left the computer or the application. */
  onWalletLocked: signalOp({
    channel: "duvo:wallet-locked",
    access: "main",
    capability: "wallet",
  }),
  /** "this-device" asks for a passkey that this computer already holds, without further choices. */
  passkeySignIn: invokeOp({
    channel: "duvo:passkey-sign-in",
    access: "main",
    capability: "wallet",
    input: z.tuple([requestIdSchema, passkeyAssertionOptionsSchema, passkeySignInScopeSchema]),
    output: walletAuthenticationResultSchema,
  }),
  cancelPasskeySignIn: invokeOp({
    channel: "duvo:passkey-sign-in-cancel",
    access: "main",
    capability: "wallet",
    input: z.tuple([requestIdSchema]),
    output: nothingSchema,
  }),
  /** Deletes a passkey, named by its credential id, from the platform's store. */
  forgetPasskey: invokeOp({
    channel: "duvo:passkey-forget",
    access: "main",
    capability: "wallet",
    input: z.tuple([base64urlSchema]),
    output: nothingSchema,
  }),
};
