/*
 * Checks that disconnecting an account also removes its share when the first write of the list
 * fails, once for each status. The fake service keeps the list in `connectors`, and fake timers
 * let waits between tries pass at once.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { workspaceSession } from "@/renderer/pages/workspaces/testing/workspace-session";
import { disconnectEverywhere } from "./disconnect-everywhere";

test.each([503, 409])(
  "a disconnected account is taken back although the service answered %i at first",
  async (status) => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    // Has a `team` where other shares have a `handle`. A write replaces the whole list, so this
    // entry survives only if it is sent back unchanged.
    const ofLaterRelease = { owner_id: "priya", source: "slack", team: "fern" };
    let connectors: readonly object[] = [
      { owner_id: "robin", source: "slack", handle: "fern" },
      ofLaterRelease,
    ];
    const record = () => ({
      ...{ id: "fern", name: "Fern", role: "admin", status: "active", connectors, connectors_version: "7" },
      ...{ members: [], base_defaults: { permissions: {} } },
    });
    const write = vi.fn((body: Readonly<{ connectors: readonly object[] }>) => {
      connectors = body.connectors;
      return record();
    });
    const session = workspaceSession({
      "GET api/v1/workspaces": () => ({ workspaces: [record()] }),
      "PUT api/v1/workspaces/fern/connectors": write.mockReturnValueOnce(status as never),
      "DELETE api/v1/slack/accounts/fern": () => ({}),
    });
    // Not awaited yet: a try that waits on the fake clock could not go on before the clock is
    // moved.
    const disconnecting = disconnectEverywhere(session, { source: "slack", handle: "fern" });
    await vi.advanceTimersByTimeAsync(2_000);
    await disconnecting;
    // A failure to take the share back is only logged, so the promise resolves either way and the
    // list alone tells.
    expect(connectors).toEqual([ofLaterRelease]);
  },
);
