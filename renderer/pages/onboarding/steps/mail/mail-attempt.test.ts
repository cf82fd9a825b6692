import { expect, test, vi } from "vitest";
import type { ConnectOutcome } from "@/renderer/connectors/connect-attempts";
import { toConnectorAccount } from "@/renderer/connectors/connector-account";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import { type MailboxId, runMailAttempt } from "./mail-attempt";

const connected = (...permissions: string[]): ConnectOutcome => ({
  kind: "connected",
  account: toConnectorAccount({ handle: "h", label: "Nora", email: "nora@example.com", permissions }),
});
const SEARCHABLE = connected("gmail.search_read");
const NO_THREAD = new ConnectionFailedError("thread-unavailable");
const LOST = new ConnectionFailedError("network-unavailable");

test.each<[MailboxId, ConnectOutcome | Error, boolean | Error, object]>([
  ["gmail", SEARCHABLE, true, { connected: "gmail" }],
  ["gmail", connected(), true, { problem: "permissions" }],
  ["icloud", connected(), true, { connected: "icloud" }],
  ["gmail", { kind: "cancelled" }, true, {}],
  ["gmail", NO_THREAD, true, { problem: "thread" }],
  ["gmail", LOST, true, { problem: "connect" }],
  ["outlook", LOST, true, { problem: "connect-mail" }],
  ["gmail", SEARCHABLE, false, { connected: "gmail", problem: "refresh" }],
  ["icloud", connected(), LOST, { connected: "icloud", problem: "refresh-mail" }],
])("%s, connecting: %o, confirming: %o", async (mailbox, connecting, confirming, expected) => {
  const presenter = { present: vi.fn(), close: vi.fn() };
  const connect = async () => orThrow(connecting);
  const attempt = { mailbox, connect, presenter, controller: new AbortController() };
  expect(await runMailAttempt(attempt, async () => orThrow(confirming))).toEqual(expected);
  expect(presenter.close).toHaveBeenCalled();
});

test("without a page to show it only confirms, and a cancelled attempt is no problem", async () => {
  const connect = vi.fn();
  const controller = new AbortController();
  const confirm = async () => {
    controller.abort();
    throw LOST;
  };
  expect(await runMailAttempt({ mailbox: "gmail", connect, controller }, confirm)).toEqual({
    connected: "gmail",
  });
  expect(connect).not.toHaveBeenCalled();
});

function orThrow<Value>(result: Value | Error): Value {
  if (result instanceof Error) throw result;
  return result;
}
