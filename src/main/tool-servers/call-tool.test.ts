/*
 * Tests how a tool's result is cut to what the service takes, and how a call to a tool ends. The
 * first part checks each answer against the contract's schema too, so the limits here and there
 * can't drift apart. The second part plays the step that reaches the tool and fixes the clock,
 * which makes the time limits exact.
 */
import { describe, expect, it, vi } from "vitest";
import { type McpCall, mcpCallResultSchema } from "@/packages/desktop-contract/local-tool-servers";
import { answerOf } from "./call-answers";
import { callTool } from "./call-tool";
import type { McpOutcome, McpStep } from "./records";

const NOW = 1_000_000;
const textOf = (text: string) => ({ type: "text", text });

describe("an answer", () => {
  // The two data cases lie on either side of the limit: the JSON around the letters takes 8 bytes,
  // so 99,992 letters make exactly 100,000 bytes, and one more drops the data as a whole. A
  // repaired half character, even in a key, doesn't count as truncated.
  it.each([
    { given: "only a picture", content: [{ type: "image" }], expected: { content: [], truncated: true } },
    {
      given: "more texts than the service takes",
      content: Array.from({ length: 101 }, () => textOf("a")),
      expected: { content: { length: 100 }, truncated: true },
    },
    {
      given: "half a character",
      content: [textOf("a\ud83d")],
      structuredContent: { "\ud83d": ["\ude00"] },
      expected: { content: [textOf("a\ufffd")], structured: { "\ufffd": ["\ufffd"] }, truncated: false },
    },
    {
      given: "as much data as fits",
      content: [textOf("x".repeat(98_000))],
      structuredContent: { a: "x".repeat(100_000 - 8) },
      expected: { structured: { a: expect.any(String) }, truncated: false },
    },
    {
      given: "a byte of data too much",
      content: [],
      structuredContent: { a: "x".repeat(100_000 - 7) },
      expected: { structured: null, truncated: true },
    },
  ])("fits the service when the tool gives $given", ({ expected, ...result }) => {
    const answer = answerOf(result);
    expect(answer).toMatchObject(expected);
    expect(mcpCallResultSchema.safeParse(answer).success).toBe(true);
  });

  // The single letter in front shifts every emoji to an odd position, so a cut at an even one
  // would split a pair.
  it("holds as much of a long text as fits, in whole characters", () => {
    const answer = answerOf({ content: [textOf(`a${"😀".repeat(100_000)}`), textOf("more")] });
    const [long] = answer.content;
    expect(long?.text.isWellFormed()).toBe(true);
    // The emoji take four bytes each in UTF-8 but two units of length, so a cut that took length
    // for bytes would miss the limit.
    expect(Buffer.byteLength(long?.text ?? "")).toBeGreaterThan(198_000);
    expect(answer.truncated).toBe(true);
    expect(mcpCallResultSchema.safeParse(answer).success).toBe(true);
  });
});

describe("a call", () => {
  // Plays one call whose step gives the outcome at once. The defaults describe a change with a
  // minute left, and a test overrides only what it is about.
  const run = (call: Partial<McpCall>, outcome: McpOutcome) => {
    const step = vi.fn<McpStep>(async () => outcome);
    const answer = callTool({
      call: {
        ...{ callId: "1", server: "notes", tool: "write", arguments: { a: 1 }, catalogHash: null },
        ...{ readOnly: false, longWait: false, deadline: NOW + 60_000 },
        ...call,
      },
      server: { id: "notes" },
      step,
      signal: new AbortController().signal,
      told: new Map(),
      now: () => NOW,
    });
    return { step, answer };
  };
  const RAN: McpOutcome = { kind: "ran", result: { content: [] } };

  it("leaves time for its answer, and changes nothing without that time", async () => {
    const inTime = run({}, RAN);
    expect(await inTime.answer).toMatchObject({ kind: "ran", isError: false });
    // Of the 60 seconds until the deadline the step gets 50, and the other ten are kept for the
    // answer.
    expect(inTime.step).toHaveBeenCalledExactlyOnceWith("write", { a: 1 }, 50_000);

    // With just those ten seconds left, nothing remains for the step, and a change must not even
    // begin.
    const late = run({ deadline: NOW + 10_000 }, RAN);
    expect(await late.answer).toEqual({ kind: "unsupported", reason: "expired_before_delivery" });
    expect(late.step).not.toHaveBeenCalled();

    // A look changes nothing, so it is still tried, with one second as the least time.
    const lateRead = run({ deadline: NOW + 10_000, readOnly: true }, RAN);
    expect(await lateRead.answer).toMatchObject({ kind: "ran" });
    expect(lateRead.step).toHaveBeenCalledExactlyOnceWith("write", { a: 1 }, 1000);
  });

  const failed = { kind: "ran", isError: true, content: [textOf("No")], structured: null, truncated: false };
  // A change whose answer got lost may have taken effect, so its outcome is "unknown". A look has
  // no effect to doubt, and a failed change was answered, so both are plain errors.
  it.each<[string, Partial<McpCall>, McpOutcome, object]>([
    ["a change without an answer", {}, { kind: "lost", message: "No" }, { ...failed, outcome: "unknown" }],
    ["a look without an answer", { readOnly: true }, { kind: "lost", message: "No" }, failed],
    ["a refused change", {}, { kind: "failed", message: "No" }, failed],
    [
      "a refused token",
      {},
      { kind: "refused", reason: "needs_reconnect" },
      { kind: "unsupported", reason: "needs_reconnect" },
    ],
  ])("tells what came of %s", async (_, call, outcome, expected) => {
    // Compares the whole answer, so an `outcome` where none is expected fails the test.
    expect(await run(call, outcome).answer).toEqual(expected);
  });
});
