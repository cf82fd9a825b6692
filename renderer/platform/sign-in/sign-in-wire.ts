import * as z from "zod/mini";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { dropUnreadablePart, nullishAsUndefined, someText } from "@/renderer/platform/api/wire-schemas";
import { isPhoneNumber, type PhoneNumber } from "./phone-number";

const SIGN_IN_METHODS = ["phone", "email", "google", "apple", "passkey"] as const;
export type SignInMethod = (typeof SIGN_IN_METHODS)[number];

export function isSignInMethod(method: string): method is SignInMethod {
  return SIGN_IN_METHODS.some((known) => known === method);
}

export const base64Url = z.string().check(z.regex(/^[\w-]{0,65536}$/));
export const passkeyDescriptors = z._default(
  z.array(z.object({ id: base64Url, type: z.literal("public-key") })),
  [],
);

export const webAuthnRequestOptionsSchema = z.object({
  challenge: base64Url,
  rpId: z.literal(WEB_DOMAIN),
  allowCredentials: passkeyDescriptors,
});

export const methodsSchema = z.object({ methods: z.array(z.string()) });

export const attemptSchema = z.object({
  attempt_id: someText,
  complete: z.boolean(),
  methods: z.array(z.string()),
  bindings: z._default(
    z.array(z.object({ id: someText, method: z.string(), hint: nullishAsUndefined(z.string()) })),
    [],
  ),
});

export type SignInChallenge = z.output<typeof challengeSchema>;

export const challengeSchema = z.discriminatedUnion("kind", [
  z.object({
    kind: z.literal("code"),
    challenge_id: someText,
    hint: nullishAsUndefined(z.string()),
    retry_after_seconds: z.nullish(z.number()),
  }),
  z.object({ kind: z.literal("oauth"), challenge_id: someText, url: z.url(), state: someText }),
  z.object({ kind: z.literal("firebase"), challenge_id: someText, url: z.nullish(z.url()), state: someText }),
  z.object({ kind: z.literal("passkey_get"), challenge_id: someText, options: webAuthnRequestOptionsSchema }),
]);

export const textingSchema = z.object({
  vesk_phone_number: dropUnreadablePart("auth_text.vesk_phone_number", z.custom<PhoneNumber>(isPhoneNumber)),
});

export const customTokenSchema = z.object({
  firebase_custom_token: someText,
  is_new_user: z.nullish(z.boolean()),
});
