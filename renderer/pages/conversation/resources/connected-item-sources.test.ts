/*
 * Tests which providers the add menu offers while the accounts service is slow, refuses one of
 * them or has a new account. A helper plays the service through an api whose state a test changes
 * between calls, and keeps one query client throughout, so what an earlier call learned is there
 * for the next. Time is faked, which lets a test tell a list that is ready from one that isn't
 * without waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { readAccountsAgain } from "@/renderer/connectors/connect-provider";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { listConnectedItemSources } from "./connected-item-sources";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A person's account at each of these providers. */
function person(...connected: string[]) {
  // The api looks at this on each request, so a test can change it midway.
  const line = { isUp: true, refused: "" };
  const { api } = playApi(({ path }) => {
    const [, provider = "", scope_thread_id] =
      /api\/v1\/(\w+)\/accounts(?:\?thread_id=(\w+))?/.exec(path) ?? [];
    if (provider === line.refused) return 500;
    const account = { handle: "ada", label: "Ada", email: "", permissions: [] };
    const accounts = connected.includes(provider) ? [account] : [];
    // A promise that never settles plays the slow service, which neither answers nor fails.
    return line.isUp ? { accounts, scope_thread_id } : new Promise(() => {});
  });
  const queryClient = createQueryClient();
  const session = { api, queryClient, signal: NEVER_ABORTED, callbackTargets: [] };
  const offeredIn = async (threadId: string, workspaceId?: string) => {
    // Set only for a chat in a workspace: "desk" in "press" gives "desk", while "theo" alone gives
    // undefined.
    const inventoryThreadId = workspaceId && threadId;
    const needs = { session, threadId, workspaceId, inventoryThreadId, open() {} };
    const sources = listConnectedItemSources(needs, NEVER_ABORTED).then((list) => list.map(({ id }) => id));
    // Whoever opens the menu sees what is there within a frame.
    const shown = Promise.race([sources, new Promise((resolve) => setTimeout(resolve, 10, "checking"))]);
    // Fires the timer of the race, which must be set up by now. A list that is ready sooner has
    // already won.
    await vi.advanceTimersByTimeAsync(10);
    return shown;
  };
  return { line, connected, queryClient, offeredIn };
}

test("the add menu offers what it last did while the service is slow, and no other workspace's", async () => {
  const { line, offeredIn } = person("notion", "drive");
  expect(await offeredIn("theo")).toEqual(["notion", "drive"]);
  line.isUp = false;
  expect(await offeredIn("theo")).toEqual(["notion", "drive"]);
  // Another chat without a workspace gets the same list, while one in a workspace has nothing kept
  // to show and goes on checking.
  expect(await offeredIn("maya")).toEqual(["notion", "drive"]);
  expect(await offeredIn("desk", "press")).toBe("checking");
});

test("a service that can’t be asked for a while stays in the add menu, and one chat’s accounts are no other’s", async () => {
  const { line, queryClient, offeredIn } = person("notion", "drive");
  expect(await offeredIn("desk", "press")).toEqual(["notion", "drive"]);
  line.refused = "notion";
  await readAccountsAgain(queryClient, "notion");
  expect(await offeredIn("desk", "press")).toEqual(["notion", "drive"]);
  // This chat never had an answer from notion, so nothing kept can stand in for the refusal.
  expect(await offeredIn("hall", "press")).toEqual(["drive"]);
});

test("an account that was connected since is offered at once", async () => {
  const { connected, queryClient, offeredIn } = person("drive");
  expect(await offeredIn("theo")).toEqual(["drive"]);
  // This is the very array that the api reads, so the account exists from here on.
  connected.push("notion");
  await readAccountsAgain(queryClient, "notion");
  // The order isn't that of connecting: notion comes first though it was added last.
  expect(await offeredIn("theo")).toEqual(["notion", "drive"]);
});
