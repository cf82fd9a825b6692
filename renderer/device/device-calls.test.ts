import { describe, expect, it, onTestFinished, vi } from "vitest";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { pendingAnswer } from "@/renderer/platform/host/fake-bridge";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { createSampleMac, NOW, sampleCall } from "./testing/sample-mac";

vi.mock("@/renderer/platform/service-clock", { spy: true });

const settle = () => vi.advanceTimersByTimeAsync(0);
const AHEAD_MS = 2 * 3_600_000;
const OK = { access: "allowed" } as const;
const UNKNOWN = { status: "ok", result: { outcome: "unknown" } };
const ECHO = { server: "notes_app", tool: "echo", arguments: { say: "hi" }, catalog_hash: null };
const RAN = { kind: "ran", isError: false, content: [], structured: null, truncated: false } as const;

/** Each with what the service hears when nobody knows how it ended. */
const CHANGES = [
  {
    kind: "reminders",
    request: { op: "create", title: "Tea", notes: null, due: null, list: null, priority: "none" },
    operation: "callReminders",
    result: { ...OK, reminder: null },
    unknown: UNKNOWN,
  },
  {
    kind: "notes",
    request: { op: "append", id: "note", text: "Tea" },
    operation: "callNotes",
    result: { ...OK, note: null },
    unknown: UNKNOWN,
  },
  {
    kind: "messages",
    request: { op: "send", chat_id: "ann", text: "Tea?" },
    operation: "callMessages",
    result: { ...OK, status: "sent" },
    unknown: { status: "ok", result: { ...OK, status: "unknown" } },
  },
  {
    kind: "mcp_call",
    request: { ...ECHO, read_only: false, long_wait: false },
    operation: "callMcpTool",
    result: RAN,
    unknown: UNKNOWN,
  },
] as const;

describe.each(CHANGES)(
  "a call that changes something ($kind)",
  ({ kind, request, operation, result, unknown }) => {
    function setUp(answer: unknown = result) {
      const mac = createSampleMac({ [operation]: async () => answer } as Partial<DesktopBridge>);
      mac.switchOn("reminders", "notes", "messages");
      return { mac, page: mac.openPage(), call: sampleCall(kind, request) };
    }
    const answered = expect.objectContaining({ status: "ok" });

    it("runs once, however often it is delivered", async () => {
      const { mac, page, call } = setUp();
      page.deliver(call);
      page.deliver(call);
      await settle();
      page.deliver(call);
      mac.openCalls = [call];
      page.reconnect();
      await settle();
      expect(mac.asked(operation)).toBe(1);
      expect(mac.answers()).toEqual([[call.call_id, answered]]);
    });

    it.each([
      ["refused at first", [503, 503]],
      ["delivered, and the service's word for it lost", ["lost"]],
    ] as const)("runs once when its answer is %s", async (_, refusals) => {
      const { mac, page, call } = setUp();
      mac.refusals = [...refusals];
      page.deliver(call);
      await vi.advanceTimersByTimeAsync(10_000);
      page.deliver(call);
      await vi.advanceTimersByTimeAsync(60_000);
      expect(mac.asked(operation)).toBe(1);
      expect(mac.answers().at(-1)).toEqual([call.call_id, answered]);
      expect(mac.answers().length).toBeLessThanOrEqual(2);
    });

    it("runs once when the host fails, and never again", async () => {
      const { mac, page, call } = setUp(Promise.reject(new Error("The host is gone")));
      mac.refusals = [503];
      page.deliver(call);
      await settle();
      page.deliver(call);
      await vi.advanceTimersByTimeAsync(60_000);
      expect(mac.asked(operation)).toBe(1);
      expect(mac.answers()).toMatchObject([[call.call_id, unknown]]);
    });

    it("isn't called undone when its source goes off while it runs", async () => {
      const { promise, give } = pendingAnswer();
      const { mac, page, call } = setUp(promise);
      page.deliver(call);
      await settle();
      for (const source of ["reminders", "notes", "messages"] as const) void page.device.disconnect(source);
      give(result);
      await settle();
      const told = kind === "mcp_call" ? answered : unknown;
      expect(mac.answers()).toMatchObject([[call.call_id, told]]);
    });

    it("runs once when the page reloads meanwhile, and the service hears that nobody knows how it ended", async () => {
      const { promise, give } = pendingAnswer();
      const { mac, page, call } = setUp(promise);
      page.deliver(call);
      await settle();
      page.end();
      give(result);

      mac.openCalls = [call];
      const next = mac.openPage();
      next.deliver(call);
      next.reconnect();
      await settle();
      expect(mac.asked(operation)).toBe(1);
      expect(mac.answers()).toMatchObject([[call.call_id, unknown]]);

      // Delivered late, to the page after that.
      next.end();
      mac.openPage().deliver(call);
      await settle();
      expect(mac.asked(operation)).toBe(1);
    });

    it("is forgotten once it has expired", async () => {
      const { mac, page, call } = setUp();
      page.deliver(call);
      await settle();
      vi.setSystemTime(NOW + 11 * 60_000);
      page.deliver(sampleCall(kind, request, { expires_at: new Date(NOW + 20 * 60_000).toISOString() }));
      await settle();
      expect(JSON.stringify([...mac.stored.values()])).not.toContain(call.call_id);
      page.deliver(call);
      await settle();
      expect(mac.asked(operation)).toBe(2);
    });

    it("runs once, and in time, where the computer's clock is two hours ahead", async () => {
      const { mac, page, call } = setUp();
      vi.setSystemTime(NOW + AHEAD_MS);
      vi.mocked(localTimeOf).mockImplementation((serviceTime) => serviceTime + AHEAD_MS);
      onTestFinished(() => void vi.mocked(localTimeOf).mockReset());
      page.deliver(call);
      page.deliver(sampleCall(kind, request));
      await settle();
      page.end();
      mac.openPage().deliver(call);
      await settle();
      expect(mac.asked(operation)).toBe(2);
      for (const [, asked] of mac.hostRequests) {
        const { deadline = Date.now() + 1 } = (asked ?? {}) as { deadline?: number };
        expect(deadline).toBeGreaterThan(Date.now());
      }
    });
  },
);
