import { onTestFinished } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";

type Answer = (body: never) => unknown;

/** Robin's session, over a service that only knows these requests, as “GET api/v1/workspaces”. */
export function workspaceSession(answers: Readonly<Record<string, Answer>>): AccountSession {
  const queryClient = createQueryClient();
  onTestFinished(() => queryClient.clear());
  const api = createApiClient({
    baseUrl: "https://service.test/",
    async fetch(url, { method, body } = {}) {
      const answer = answers[`${method} ${new URL(String(url)).pathname.slice(1)}`];
      if (!answer) return Response.json({}, { status: 404 });
      const answered = await answer(JSON.parse(String(body ?? "null")) as never);
      return answered instanceof Response ? answered : Response.json(answered);
    },
  });
  const main = sampleThread("main", { kind: "main_agent", workspaceId: "fern" });
  const threads = { ...createObservableValue(sampleList([main])), refresh: async () => {} };
  const session = {
    ...{ api, steadyApi: api, queryClient, signal: NEVER_ABORTED, callbackTargets: [] },
    account: { profileId: "robin" },
    chat: { threads },
  };
  return session as unknown as AccountSession;
}
