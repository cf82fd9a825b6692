/*
 * Checks how a request for access is parsed, answered and resumed, with a service held in memory.
 * startAccess keeps one grant, whose revision goes from "1" to "2" with its first save, and
 * records the answers it gets. The tests drive the real functions against it and then compare
 * permissions, answers and revision, so a revision still at "1" shows that nothing was saved.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { AccessPermissions } from "@/renderer/platform/people/access-permissions";
import {
  type AccessChoice,
  type AccessRequest,
  answerAccessRequest,
  parseAccessRequest,
  resumeAccessRequest,
} from "./access-requests";
import type { AccessAnswer, AccessResponse, ChatAccessApi } from "./chat-access-api";
import { sampleGrant } from "./testing/sample-grant";

/**
 * Matches `card` below in id and source, so each case of the first table can change one thing and
 * show what that does.
 */
const ASKED = { id: "call", source: "memory", recipient_ids: ["robin"], expires_at: "soon" };
const card = { toolCallId: "call", source: "memory", threadId: "here" };

test.each<[string, object, object | undefined]>([
  ["as it should be", { thread_id: "there", access_request: ASKED }, { threadId: "there" }],
  ["in a thread without an id", { thread_id: "", access_request: ASKED }, { threadId: "here" }],
  ["for a memory", { access_request: { ...ASKED, memory_mode: "private" } }, { memoryMode: "private" }],
  ["for a memory that nobody knows", { access_request: { ...ASKED, memory_mode: "all" } }, undefined],
  ["of another call", { access_request: { ...ASKED, id: "other" } }, undefined],
  ["for another source", { access_request: { ...ASKED, source: "location" } }, undefined],
  ["to nobody", { access_request: { ...ASKED, recipient_ids: [] } }, undefined],
])("a request %s", (_, content, request) => {
  // A case names just the fields it is about, and the usual ones are filled in here. One with
  // undefined must be turned down.
  const expected = request && { id: "call", source: "memory", recipientIds: ["robin"], ...request };
  const parsed = parseAccessRequest(content, card);
  if (expected) expect(parsed).toMatchObject(expected);
  else expect(parsed).toBeUndefined();
});

test("only a memory card takes a mode of memory", () => {
  // Both sides say location, so the sources agree and the mode alone causes the refusal.
  const content = { access_request: { ...ASKED, source: "location", memory_mode: "public" } };
  expect(parseAccessRequest(content, { ...card, source: "location" })).toBeUndefined();
});

/** A service with one grant and one request. */
function startAccess(response: Partial<AccessResponse>, permissions: Partial<AccessPermissions> = {}) {
  // Notion is not among these sources, which the case that asks for it relies on.
  let grant = sampleGrant({ permissions, accountSources: ["gmail", "slack"] });
  const answers: AccessAnswer[] = [];
  // `response` is spread over this, so a test can set the source, the status or even another id.
  const stands = { id: "call", source: "", status: "pending", continuationPending: false } as const;
  const api: ChatAccessApi = {
    load: async () => grant,
    save: async (_, { revision, ...next }) => {
      // Holds the caller to the revision that is current, as a save based on an older grant must
      // not pass.
      expect(revision).toBe(grant.revision);
      grant = { ...next, revision: `${Number(revision) + 1}` };
      return grant;
    },
    response: async () => ({ ...stands, ...response }),
    respond: async (_threadId, _id, answer) => {
      answers.push(answer);
      // Echoes the outcome as the status and ends the continuation, whatever `response` says.
      return { ...stands, ...response, status: answer.outcome, continuationPending: false };
    },
  };
  // These are functions because each save replaces `grant`; plain values would go on showing the
  // first one.
  return { api, answers, permissions: () => grant.permissions, revision: () => grant.revision };
}

const requestFor = (source: string, memoryMode?: "private"): AccessRequest => ({
  id: "call",
  threadId: "here",
  source,
  recipientIds: ["robin"],
  memoryMode,
});

const accounts = (...handles: string[]): AccessChoice => ({
  kind: "accounts",
  handles,
  listed: ["a", "b", "c"],
});

// Each case gives the source, the choice, the permissions before and those expected after.
// Extending keeps what was there: the wallet goes from b to a and b, and the slack account z stays
// although it isn't among the listed ones.
test.each<[string, AccessChoice, Partial<AccessPermissions>, Partial<AccessPermissions>]>([
  ["location", { kind: "location" }, {}, { location: true }],
  ["memory", { kind: "memory", mode: "public" }, { memory: true }, { memory: false, memoryMode: "public" }],
  ["wallet", { kind: "vault", handles: ["b", "a"] }, { wallet: ["b"] }, { wallet: ["a", "b"] }],
  ["slack", accounts("b"), { accounts: { slack: ["z"] } }, { accounts: { slack: ["b", "z"] } }],
  ["gmail", accounts("b"), {}, { gmail: true, accounts: { gmail: ["b"] } }],
  // The switch already stands for every account.
  ["gmail", accounts("b"), { gmail: true }, { gmail: true, accounts: {} }],
])("a request for %s, answered with %o", async (source, choice, before, after) => {
  const access = startAccess({ source }, before);
  const response = await answerAccessRequest(access.api, requestFor(source), choice, NEVER_ABORTED);
  expect(response.status).toBe("approved");
  expect(access.permissions()).toMatchObject(after);
  // The approval must carry the revision that the save returned, not the loaded "1". This holds
  // for the last case too, where the permissions stay the same but are saved all the same.
  expect(access.answers).toEqual([{ outcome: "approved", revision: "2" }]);
});

const offline = new ApiTransportError("network", {}, true);

test.each([
  ["is refused", [new ApiStatusError(403)]],
  ["never leaves this computer, nor do the next steps for a while", [offline, offline, offline]],
])("nothing stays granted when the answer %s", async (_, failures) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const access = startAccess({ source: "location" });
  const before = access.permissions();
  // A copy, since shift takes items out of the list.
  const rest = [...failures];
  // Throws the listed failures in turn, and a 403 once they are used up.
  const fail = async () => {
    throw rest.shift() ?? new ApiStatusError(403);
  };
  const save = vi.fn(access.api.save);
  const api: ChatAccessApi = { ...access.api, save, respond: fail };
  const answer = answerAccessRequest(api, requestFor("location"), { kind: "location" }, NEVER_ABORTED);
  // Attached before the clock moves: the answer rejects while the timers advance, and would have
  // no handler by then.
  const failing = expect(answer).rejects.toThrow();
  // With the fake clock, the waits between attempts pass without real time.
  await vi.advanceTimersByTimeAsync(20_000);
  await failing;
  // Exactly two saves: the one that grants location and the one that takes it back.
  expect(save.mock.calls.map(([, { permissions }]) => permissions.location)).toEqual([true, false]);
  expect(access.permissions()).toEqual(before);
});

// Each case gives the request, the choice, the error and, for the last one, a change to the
// service's response. The choices that don't fit fail after the grant is loaded but before it is
// saved.
test.each<[AccessRequest, AccessChoice, string, Partial<AccessResponse>?]>([
  [
    requestFor("memory", "private"),
    { kind: "memory", mode: "public" },
    "A Full memory request takes Full personal context",
  ],
  [requestFor("wallet"), { kind: "vault", handles: [] }, "A vault choice cannot answer a wallet request"],
  [requestFor("notion"), accounts("a"), "A accounts choice cannot answer a notion request"],
  [
    requestFor("location"),
    { kind: "location" },
    "The access response is for another request",
    { id: "other" },
  ],
])("nothing is written for %o with %o", async (request, choice, message, response) => {
  const access = startAccess({ source: request.source, ...response });
  const answer = answerAccessRequest(access.api, request, choice, NEVER_ABORTED);
  await expect(answer).rejects.toThrow(message);
  // Neither the grant nor the request was touched: the first revision and no answers.
  expect([access.revision(), access.answers]).toEqual(["1", []]);
});

// Each case gives the status, whether the continuation is pending, and the answers that resuming
// must send. An approval carries revision "1", as resuming saves nothing; a refusal carries none.
test.each<[AccessResponse["status"], boolean, AccessAnswer[]]>([
  ["approved", true, [{ outcome: "approved", revision: "1" }]],
  ["approved", false, []],
  ["declined", true, [{ outcome: "declined" }]],
  ["expired", true, []],
])("a request that is %s, with its end pending: %s", async (status, continuationPending, answers) => {
  const access = startAccess({ source: "location", status, continuationPending });
  await resumeAccessRequest(access.api, requestFor("location"), NEVER_ABORTED);
  expect(access.answers).toEqual(answers);
  // An answer comes too late to change the grant.
  await answerAccessRequest(access.api, requestFor("location"), { kind: "location" }, NEVER_ABORTED);
  // None of these statuses is pending, so answering ends before the grant is changed.
  expect(access.revision()).toBe("1");
});
