import { createHash } from "node:crypto";
import * as z from "zod/mini";

/** A client keeps the verifier and shows its hash first, so that only it can go on with what it began. */
export const codeChallengeField = z.string().check(z.regex(/^[\w-]{43}$/));

export function belongsTo(codeChallenge: string, codeVerifier: string): boolean {
  return createHash("sha256").update(codeVerifier).digest("base64url") === codeChallenge;
}
