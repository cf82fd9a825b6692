import { expect, test, vi } from "vitest";
import { createModerationApi, type ReportSubject } from "@/renderer/pages/people/moderation/moderation-api";
import { createBugReportApi } from "@/renderer/pages/settings/developer/bug-reports-api";
import { createContentShares } from "@/renderer/platform/account/content-shares";
import { createFlightCheckouts } from "@/renderer/platform/account/flight-checkouts";
import { createOnboardingApi } from "@/renderer/platform/account/onboarding-api";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { ADMINISTRATOR_PHONE_NUMBER } from "@/stand-ins/service/accounts";
import { clientsOf, present, startChatService } from "@/tests/chat/api-clients";

/** For answers that the stand-in would never give. */
const answering = (body: object, baseUrl = "https://api.example/") =>
  createApiClient({ baseUrl, fetch: async () => Response.json(body) });

test.each([
  { isAble: true, steps: ["connectors", "name", "passkey"] },
  { isAble: false, steps: ["name"] },
])("onboarding keeps the steps that this run can do, in their order: $steps", async ({ isAble, steps }) => {
  // Records the cohorts, which don't come back with the result but go to this callback.
  const onCohorts = vi.fn();
  // One step has an unknown key and one isn't even an object. Both are dropped without failing the
  // whole answer, and so is the skip button whose value is no boolean.
  const api = answering({
    steps: [{ key: "connectors" }, { key: "juggling" }, { key: "name" }, 7, { key: "passkey" }],
    email_skip_allowed: true,
    skip_buttons: { name: false, avatar: "maybe" },
    cohorts: { wave: ["two"] },
  });
  // Both abilities follow the same flag. Without them, "connectors" and "passkey" go and "name" is
  // left.
  const onboarding = createOnboardingApi({ api, hasPasskeys: isAble, canSetUpConnectors: isAble, onCohorts });
  // The answer allows skipping the email in both rows, but it is passed on as allowed just where
  // the run is able. Whether a passkey is required isn't in the answer at all, and that reads as
  // false.
  expect(await onboarding.load(NEVER_ABORTED)).toEqual({
    steps,
    emailSkipAllowed: isAble,
    passkeySetupRequired: false,
    skipButtons: { name: false },
  });
  expect(onCohorts).toHaveBeenCalledWith({ wave: ["two"] });
});

test("onboarding tells a lost connection from a refusal", async () => {
  const { service, robin } = startChatService();
  const needs = { api: robin.api, hasPasskeys: true, canSetUpConnectors: true, onCohorts() {} };
  // A function, because each check needs an attempt of its own: the first uses up the fault, and
  // the second reaches the service and is refused by it.
  const complete = () => createOnboardingApi(needs).complete("name", NEVER_ABORTED);
  service.faults.next("POST api/v1/onboarding/step", { lose: "request" });
  await expect(complete()).rejects.toMatchObject({ failure: { kind: "offline" } });
  await expect(complete()).rejects.toMatchObject({
    failure: { kind: "server", code: "onboarding_unknown_step" },
  });
});

const SPAM = { id: "spam", text: "Spam", requiresComment: false };
const CHAT: ReportSubject = { kind: "chat", threadId: "t" };
/**
 * The attachment is no video, and its report carries a media_url of null.
 */
const MESSAGE: ReportSubject = {
  kind: "message",
  threadId: "t",
  messageId: "m",
  content: { kind: "attachment", attachmentId: "a", isVideo: false },
};

// Comments are trimmed, so " Again \n" is sent as "Again". One of blanks alone is left out for a
// chat but sent as null for a message.
test.each([
  [CHAT, "  ", { type: "chat", subject_id: "t" }],
  [CHAT, " Again \n", { type: "chat", subject_id: "t", reason_comment: "Again" }],
  [MESSAGE, "  ", { reason_comment: null, attachment_id: "a", media_url: null }],
])("a report of %o with the comment %j", async (subject, comment, body) => {
  const { service, robin } = startChatService();
  service.chat.createThread({ id: "t", kind: "group" });
  const { id: messageId } = service.chat.post({ thread: "t" });
  // The service makes up the id of the message, so the fixed "m" is replaced by one that exists.
  // The name hides the imported helper within this test.
  const present = subject.kind === "message" ? { ...subject, messageId } : subject;
  expect(await createModerationApi(robin.api).report(present, SPAM, comment)).toBe("reported");
  expect(service.requests.at(-1)?.body).toEqual({ reason_id: "spam", ...body });
});

// Being gone takes both a 404 and the code that fits the subject. A missing thread makes the
// report of a chat "unavailable", but that of a message "failed".
test.each<[ReportSubject, number, string | undefined, string]>([
  [CHAT, 404, "thread_not_found", "unavailable"],
  [MESSAGE, 404, "message_not_found", "unavailable"],
  [MESSAGE, 404, "thread_not_found", "failed"],
  [CHAT, 403, "thread_not_found", "failed"],
  [{ kind: "user", userId: "u" }, 404, undefined, "failed"],
])("a report of %o that is refused with %i %s is %s", async (subject, status, error_code, outcome) => {
  const { service, robin } = startChatService();
  // Chats and messages are reported at different paths. The fault is planted at both, so that one
  // loop serves all rows, and the ids "t" and "m" must match those of the subjects above.
  for (const path of ["reports", "threads/t/messages/m/reports"]) {
    service.faults.next(`POST api/v1/${path}`, { refuse: { status, error_code } });
  }
  const report = createModerationApi(robin.api).report(subject, SPAM, "");
  // A report that rejects is counted as "failed" here, while "unavailable" has to be a proper
  // answer.
  expect(await report.catch(() => "failed")).toBe(outcome);
});

test("a bug report whose answer is lost is filed once, and told as filed", async () => {
  const { service } = startChatService();
  const administrator = present(service.accounts.byPhone(ADMINISTRATOR_PHONE_NUMBER));
  const reports = createBugReportApi(clientsOf(service, administrator.id).api);
  // The id is made before sending, which lets a repeated request be known as the same report.
  const report = { id: crypto.randomUUID(), message: "The list jumps", attachmentIds: [] };
  // The service gets the request and files it, and just the answer goes missing. The first issue
  // number in the result shows that no second one was filed.
  service.faults.next("POST api/v1/dev/bug-reports", { lose: "answer" });
  expect(await reports.send(report, NEVER_ABORTED)).toMatchObject({
    kind: "filed",
    ticket: { issue: "VESK-1" },
  });
});

/**
 * The prefix and 32 lower-case hex digits, since the pair is repeated 16 times.
 */
const CHECKOUT = `fc_${"0a".repeat(16)}`;

// Scheme, host and port must be those of the service, so plain http passes where the service
// itself is on it. A user name before the host, a path that climbs out by ".." and an address
// without a host are refused as well.
test.each([
  ["https://api.example/flight-checkout/session/s", "https://api.example/", true],
  ["http://localhost:1/api/v1/flight-checkout/session/s", "http://localhost:1/", true],
  ["http://api.example/flight-checkout/session/s", "http://api.example/", false],
  ["https://api.example.net/flight-checkout/session/s", "https://api.example/", false],
  ["https://bank@api.example/flight-checkout/session/s", "https://api.example/", false],
  ["https://api.example/flight-checkout/session/../../leave", "https://api.example/", false],
  ["/flight-checkout/session/s", "https://api.example/", false],
])("the checkout page %s of the service %s is opened: %s", async (url, baseUrl, isOpened) => {
  const page = createFlightCheckouts(answering({ url }, baseUrl)).sessionPage(CHECKOUT);
  if (isOpened) expect(await page).toBe(url);
  else await expect(page).rejects.toThrow("The checkout page is not on the API origin");
});

// Upper case, something after the id and too few digits are each refused.
test.each([CHECKOUT.toUpperCase(), `${CHECKOUT}/x`, "fc_0a"])("%s is no checkout", async (id) => {
  // The answer holds no page at all, yet the error is about the id, so the id is checked before
  // the answer matters.
  const page = createFlightCheckouts(answering({})).sessionPage(id);
  await expect(page).rejects.toThrow("Not a flight checkout id");
});

// Links need https, or http on the machine itself, which includes the IPv6 loopback. A host that
// merely begins with "localhost" doesn't count, nor does another scheme with that host.
test.each([
  ["https://share.example/s", true],
  ["http://[::1]:1/s", true],
  ["http://localhost.example/s", false],
  ["javascript://localhost/%0Aalert(1)", false],
  ["share.example/s", false],
])("the shared link %s is handed out: %s", async (url, isHandedOut) => {
  const link = createContentShares(answering({ url })).create({ kind: "article", id: "a" });
  // A good link is handed out unchanged, and a bad one counts as an answer that can't be used.
  if (isHandedOut) expect(await link).toBe(url);
  else await expect(link).rejects.toMatchObject({ failure: "invalid-response" });
});
