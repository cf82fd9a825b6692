import * as z from "zod/mini";
import { credentialOp, eventOp, invokeOp } from "./operation";
import { authBindingSchema, authSnapshotSchema, emptyRequestSchema, nothingSchema } from "./shared-records";
import { secureUrlSchema, textSchema } from "./value-schemas";

const oauthOpenRequestSchema = z.tuple([secureUrlSchema]);
const oauthCallbackSchema = textSchema(1, 8192);

const tokenSchema = z.string().check(z.minLength(1));

export const accountOperations = {
  /** Restores the stored credential where that hasn't happened yet. It never waits for the network. */
  prepareAuth: credentialOp({
    channel: "duvo:auth-prepare",
    access: "session",
    input: emptyRequestSchema,
    output: authSnapshotSchema,
  }),
  getAuthSnapshot: credentialOp({
    channel: "duvo:auth-snapshot",
    access: "session",
    input: emptyRequestSchema,
    output: authSnapshotSchema,
  }),
  signInWithCustomToken: credentialOp({
    channel: "duvo:auth-sign-in",
    access: "main",
    input: z.tuple([tokenSchema]),
    output: nothingSchema,
  }),
  /**
   * A fresh identity token, and another one than `refused`, which the service no longer takes. A binding that is no
   * longer current fails with "credentials-rejected".
   */
  getAuthToken: credentialOp({
    channel: "duvo:auth-token",
    access: "session",
    input: z.tuple([authBindingSchema, z.optional(tokenSchema)]),
    output: tokenSchema,
  }),
  /** In epoch milliseconds, whatever this computer's clock says. Null until the service has told it. */
  getServiceTime: credentialOp({
    channel: "duvo:service-time",
    access: "session",
    input: emptyRequestSchema,
    output: z.nullable(z.number()),
  }),
  /** With true, what only lies on this computer waits for the person, as where the service ends the sign-in. */
  signOut: credentialOp({
    channel: "duvo:auth-sign-out",
    access: "main",
    input: z.tuple([z.boolean()]),
    output: nothingSchema,
  }),
  onAuthChanged: eventOp({
    channel: "duvo:auth-changed",
    access: "session",
    payload: authSnapshotSchema,
  }),
  /** Opens a provider's consent page, or one of the service's own sign-in pages, in the browser. */
  openOAuth: invokeOp({
    channel: "duvo:oauth-open",
    access: "main",
    input: oauthOpenRequestSchema,
    output: nothingSchema,
  }),
  /** The link with which a provider sent the person back. */
  onOAuthCallback: eventOp({
    channel: "duvo:oauth-callback",
    access: "main",
    payload: oauthCallbackSchema,
  }),
};
