/*
 * Builds an account session for tests, with a table of functions in place of the service. The
 * workspace list runs over the same played API as the other requests, and the chat list holds one
 * main agent thread, in workspace “fern”.
 */
import { onTestFinished } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createWorkspaceListApi } from "@/renderer/platform/workspaces/workspace-list-api";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";

type Answer = (body: never) => unknown;

/** Robin's session, over a service that only knows these requests, as “GET api/v1/workspaces”. */
export function workspaceSession(answers: Readonly<Record<string, Answer>>): AccountSession {
  const queryClient = createQueryClient();
  // Vitest takes this hook only while a test runs, so the session has to be made inside one.
  onTestFinished(() => queryClient.clear());
  const { api } = playApi<never>(({ method, path, body }) => {
    // The query is cut off first: “GET api/v1/workspaces?page=2” is looked up as “GET
    // api/v1/workspaces”. Without an entry the answer is 404.
    const answer = answers[`${method} ${path.split("?")[0]}`];
    return answer ? answer(body) : 404;
  });
  const main = sampleThread("main", { kind: "main_agent", workspaceId: "fern" });
  const threads = { ...createObservableValue(sampleList([main])), refresh: async () => {} };
  const session = {
    ...{ api, steadyApi: api, queryClient, signal: NEVER_ABORTED, callbackTargets: [] },
    account: { profileId: "robin" },
    workspaces: createWorkspaceListApi(api),
    chat: { threads },
  };
  // The cast hides what is left out: a field that isn't set above is undefined when code under
  // test reads it.
  return session as unknown as AccountSession;
}
