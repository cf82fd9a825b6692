import { vi } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { playApi, refusal } from "@/renderer/platform/api/testing/play-api";
import { untilAborted } from "@/renderer/platform/async/abort";
import type { OAuthReservation } from "@/renderer/platform/sign-in/oauth-browser";
import type { PasskeyDevice } from "@/renderer/platform/sign-in/passkey-device";
import type { TokenSignIn } from "@/renderer/platform/sign-in/sign-in-attempts";
import { createSignInServices } from "@/renderer/platform/sign-in/sign-in-services";

/** The last segment of a request's path. */
type Step = "methods" | "attempts" | "challenge" | "verify" | "session" | "tester";
type Body = Readonly<Record<string, unknown>>;

/** The real sign-in services over a service that accepts every proof, except where a test scripts its next answer. */
export function createScriptedSignIn({ hasPasskeys = false } = {}) {
  const scripted = new Map<string, (Response | Error)[]>();
  const signInWithCustomToken = vi.fn<TokenSignIn["signInWithCustomToken"]>(async () => {});
  const providerWindow = {
    authorize: vi.fn<OAuthReservation["authorize"]>(async () => "granted"),
    close: vi.fn(),
  };
  const passkeys = { assert: vi.fn<PasskeyDevice["assert"]>(async () => ({ id: "key-1" })), forget: vi.fn() };

  const { api, requests } = playApi<Body>(({ path, body }): unknown => {
    const step = path.split("/").at(-1) ?? "";
    return scripted.get(step)?.shift() ?? usualAnswer(step, body, sent("attempts").length);
  });
  const sent = (step: Step) => requests.filter(({ path }) => path.endsWith(`/${step}`));

  return {
    services: createSignInServices(
      api,
      { signInWithCustomToken },
      {
        platform: "desktop",
        browser: {
          pkce: async () => ({ verifier: "verifier", challenge: "digest" }),
          reserve: () => providerWindow,
        },
        passkeys: hasPasskeys ? passkeys : undefined,
      },
    ),
    signInWithCustomToken,
    providerWindow,
    passkeys,
    sent,
    /** An error is a lost connection. */
    next: (step: Step, ...answers: (Response | Error)[]) => void scripted.set(step, answers),
    /** The provider's page stays open until the sign-in is cancelled. */
    lingerAtProvider: () =>
      providerWindow.authorize.mockImplementationOnce((_url, _state, signal) =>
        untilAborted(new Promise(() => {}), signal),
      ),
  };
}

/** The proof was good, but the account asks for one of these as well. */
export function needsMore(methods: string[], bindings: Body[] = []): Response {
  return Response.json({ attempt_id: "attempt", complete: false, methods, bindings });
}

function usualAnswer(step: string, body: Body, attempts: number): Response {
  switch (step) {
    case "methods":
      return Response.json({ methods: ["phone", "passkey"] });
    case "attempts":
      return Response.json({ attempt_id: `attempt-${attempts}`, complete: false, methods: ["phone"] });
    case "challenge":
      return Response.json({ challenge_id: "challenge", ...challengeFor(body.method) });
    case "verify":
      return Response.json({ attempt_id: "attempt", complete: true, methods: [] });
    case "session":
      return Response.json({ firebase_custom_token: "token" });
    default:
      return refusal(404);
  }
}

function challengeFor(method: unknown): Body {
  if (method === "passkey") return { kind: "passkey_get", options: { challenge: "abc", rpId: WEB_DOMAIN } };
  if (method === "phone" || method === "email") return { kind: "code", retry_after_seconds: 30 };
  return { kind: "oauth", url: "https://provider.test/", state: "state" };
}
