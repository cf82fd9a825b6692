import { createApiClient } from "@/renderer/platform/api/api-client";

type SentRequest = Readonly<{ path: string; body: unknown; token: string | null }>;

/** The real client, over a service that gives these answers in turn. An error is a lost connection. */
export function createScriptedApi(...answers: (Response | Error)[]) {
  const requests: SentRequest[] = [];
  const api = createApiClient({
    baseUrl: "https://api.test/",
    async fetch(url, init) {
      requests.push({
        path: new URL(String(url)).pathname.replace("/api/v1/auth/", ""),
        body: JSON.parse(String(init?.body ?? "{}")),
        token: new Headers(init?.headers).get("Authorization"),
      });
      const answer = answers.shift() ?? new Error("The test gave no answer");
      if (answer instanceof Error) throw answer;
      return answer;
    },
  });
  return { api, requests };
}
