import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import type { TokenSignIn } from "./sign-in-attempts";
import { customTokenSchema } from "./sign-in-wire";

export type TesterSignIn = Readonly<{
  isOffered(signal: AbortSignal): Promise<boolean>;
  signIn(signal?: AbortSignal): Promise<void>;
}>;

const PATH = "api/v1/auth/tester";

export function createTesterSignIn(api: ApiClient, auth: TokenSignIn): TesterSignIn {
  return {
    async isOffered(signal) {
      try {
        await api.send({ method: "GET", path: PATH, response: z.object({ email: z.string() }), signal });
        return true;
      } catch (error) {
        if (hasStatus(error, 404)) return false;
        throw error;
      }
    },
    async signIn(signal) {
      const answer = await api.send({ method: "POST", path: PATH, response: customTokenSchema, signal });
      await auth.signInWithCustomToken(answer.firebase_custom_token, signal);
    },
  };
}
