/*
 * Drives the relay through its sink and a page's receiver, whose return value tells whether the
 * page took the entry. Entries reach the receiver redacted.
 */
import { expect, test } from "vitest";
import type { LogLevel } from "@/packages/log/logger";
import { createLogRelay } from "./log-relay";

function setUp() {
  const relay = createLogRelay();
  const log = (level: LogLevel, message: string) =>
    relay.sink.write({ level, category: "main", message, metadata: { token: "abc" }, time: 0 });
  return { relay, log };
}

test("a page gets the latest warnings and errors that it missed, oldest first", () => {
  const { relay, log } = setUp();
  // Logs 150 warnings and errors, of which the last 100 are expected, 50 to 149. The info entries
  // between them must not use up any of that room.
  for (let index = 0; index < 150; index++) {
    log(index % 2 ? "warning" : "error", `${index}`);
    log("info", "ignored");
  }
  const received: string[] = [];
  relay.attach(({ message, metadata }) => {
    expect(metadata).toEqual({ token: "[REDACTED]" });
    received.push(message);
    return true;
  });
  expect(received).toEqual(Array.from({ length: 100 }, (_, index) => `${index + 50}`));
});

test("what a page can't take any more waits for the next one", () => {
  const { relay, log } = setUp();
  const received: string[] = [];
  // Refuses the entry, which therefore has to stay for the next page.
  relay.attach(() => false);
  log("error", "The page crashed");
  relay.detach();
  log("warning", "Reloading");
  // push returns the new length, so this receiver accepts everything, both the backlog and what is
  // logged while it is attached.
  relay.attach(({ message }) => received.push(message) > 0);
  log("warning", "Slow");
  expect(received).toEqual(["The page crashed", "Reloading", "Slow"]);
});
