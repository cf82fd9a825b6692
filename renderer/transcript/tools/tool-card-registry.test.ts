/*
 * Checks the registry of tool cards along with the functions that prepare what it is given:
 * pairing uses with results, and wording their status. The helper `invocation` builds a tool use
 * from the few fields that matter to a case, and its phase follows from the result.
 */
import { expect, test, vi } from "vitest";
import type { ToolResultBlock, ToolUseBlock } from "@/renderer/chat/model/content-block";
import {
  sampleMessage,
  sampleToolResult,
  sampleToolUse,
} from "@/renderer/transcript/rows/testing/sample-messages";
import type { ToolInvocation } from "./tool-card";
import { createToolCardRegistry } from "./tool-card-registry";
import { messageToolInvocations, toolStatusText } from "./tool-invocations";

const Card = () => null;
const sentAt = new Date(0);

/**
 * Without a result the tool counts as running. An empty object for the result means the sample's
 * own phase, which the cases below take as succeeded.
 */
function invocation(use: Partial<ToolUseBlock>, result?: Partial<ToolResultBlock>): ToolInvocation {
  const block = result && sampleToolResult("t", result);
  return { messageId: "m", use: sampleToolUse("t", use), result: block, phase: block?.phase ?? "running" };
}

test("refuses two cards for one tool", () => {
  const entries = [
    { toolNames: ["a", "b"], Card },
    { toolNames: ["b"], Card },
  ] as const;
  expect(() => createToolCardRegistry(entries)).toThrow("Two tool cards registered for b");
});

// After the title come the invocation, whether it is visible and whether it shows progress. The
// only family here draws "card" and decides nothing by itself, so its card waits for success and
// never reports progress. The other rows have a tool without a family, which depends on its words
// and its phase.
test.for<[string, ToolInvocation, boolean, boolean]>([
  ["a running card", invocation({ name: "card" }), false, false],
  ["a failed card", invocation({ name: "card" }, { phase: "failed" }), false, false],
  ["a card that succeeded", invocation({ name: "card" }, {}), true, false],
  ["a running tool without a family", invocation({}), true, true],
  ["a failed one", invocation({}, { phase: "failed" }), true, false],
  ["one without words", invocation({ label: "", loadingLabel: "" }, {}), false, false],
  ["one that the service only wants on record", invocation({ display: "history" }), false, true],
])("whether it shows, and shows progress: %s", ([, tool, isVisible, showsProgress]) => {
  const registry = createToolCardRegistry([{ toolNames: ["card"], Card }]);
  expect([registry.isVisible(tool, sentAt), registry.showsProgress(tool)]).toEqual([
    isVisible,
    showsProgress,
  ]);
});

test("asks a family again only for a new result, and keeps its keys apart from the others'", () => {
  const showsContent = vi.fn(() => true);
  const registry = createToolCardRegistry([
    {
      toolNames: ["first", "web_search"],
      Card,
      showsContent,
      horizontalGroup: () => "g",
      snapshot: () => ({ key: "k", terminal: true }),
    },
  ]);
  // The sample's tool is found under the family's second name, yet the keys expected below begin
  // with its first.
  const tool = invocation({}, {});
  // The copy has the same `use`, `result` and phase, so the remembered answer serves. The third
  // has a new result object, so the family is asked again: two calls for three questions. The
  // dates are new objects each time, but equal in time.
  for (const each of [tool, { ...tool }, { ...tool, result: sampleToolResult("t") }])
    registry.isVisible(each, new Date(0));
  expect(showsContent).toHaveBeenCalledTimes(2);
  expect([registry.horizontalGroup(tool), registry.snapshot(tool)]).toEqual([
    "first:g",
    { key: "first:k", terminal: true },
  ]);
});

test("a use counts once, with its last result, and is cancelled if its message ends without one", () => {
  const blocks = [
    sampleToolUse("a"),
    sampleToolResult("a", { phase: "running" }),
    sampleToolUse("a"),
    sampleToolUse("b"),
    sampleToolResult("a"),
  ];
  // The repeated use of "a" adds no second entry, and its later result replaces the running one.
  // Nothing answers "b", so its phase depends on the message alone.
  const phases = (status: "in_progress" | "completed") =>
    messageToolInvocations(sampleMessage(1, { blocks, status })).map(({ phase }) => phase);
  expect([phases("in_progress"), phases("completed")]).toEqual([
    ["succeeded", "running"],
    ["succeeded", "cancelled"],
  ]);
});

// In the activity, the 7 has no phase and is passed over, and the running item's label wins over
// the tool's own. Failed and stopped tools keep the words for doing, as "Searched" would claim
// success.
test.for<[ToolInvocation, string]>([
  [invocation({}), "Searching the web"],
  [
    invocation({ kind: "activity", input: { items: [{ phase: "running", loading_label: "Packing" }, 7] } }),
    "Packing",
  ],
  [invocation({}, { summary: "Found 3 sources" }), "Searched the web · Found 3 sources"],
  [invocation({}, { phase: "failed" }), "Searching the web · Didn’t work"],
  [invocation({}, { phase: "cancelled" }), "Searching the web · Stopped"],
])("the status line says only what is so: %#", ([tool, text]) => {
  expect(toolStatusText(tool)).toBe(text);
});
