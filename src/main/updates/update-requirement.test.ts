/*
 * Runs the requirement against a mocked `fetch` and a fake clock, which moves both the half-hour
 * interval and the `Date.now()` behind `refreshSoon`. `hear` queues one answer and refreshes at
 * once, so a test reads as a series of verdicts from the service. Log lines go to `write`, where
 * the failure cases look for their level.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { configureLogging } from "@/packages/log/logger";
import { createUpdateRequirement } from "./update-requirement";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function setUp() {
  const fetch = vi.fn(async (_url: string, _init: RequestInit) => Response.json({ update_required: false }));
  const onChange = vi.fn();
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "info" });
  // The address has a path without a closing slash, which must survive in the final URL, and the
  // version has a suffix that the header must leave out.
  const requirement = createUpdateRequirement({
    apiBaseUrl: "https://api.vesk.example/prefix",
    version: "0.1.38-dev.5",
    fetch,
    onChange,
  });
  const hear = (update_required: boolean, min_supported_version?: string) => {
    // A missing minimum is undefined here, and JSON leaves such a field out.
    fetch.mockResolvedValueOnce(Response.json({ update_required, min_supported_version }));
    return requirement.refresh();
  };
  return { fetch, onChange, write, requirement, hear };
}

test("asks at the start, every half hour, and at most once a minute when the person comes back", async () => {
  const { fetch, requirement } = setUp();
  requirement.start();
  expect(fetch.mock.lastCall).toMatchObject([
    "https://api.vesk.example/prefix/api/v1/client/update-status",
    { headers: { "X-Device-Type": "desktop", "X-App-Version": "0.1.38" } },
  ]);
  // At 1800 s the interval makes the second check, so `refreshSoon` finds no gap. After 30 s more
  // the gap is still too short; after another 31 s it is 61 s, and a third check starts.
  for (const [seconds, checks] of [
    [1800, 2],
    [30, 2],
    [31, 3],
  ] as const) {
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    requirement.refreshSoon();
    expect(fetch).toHaveBeenCalledTimes(checks);
  }
});

test("tells each change once, and supports only versions from the latest minimum on", async () => {
  const { onChange, requirement, hear } = setUp();
  // "1.10" is above "1.9.1" because the parts compare as numbers, and "1.2.0-dev.5" counts as
  // 1.2.0, so it isn't below "1.2".
  const supported = () => ["1.1.9", "1.2.0-dev.5", "1.10"].filter(requirement.supports);
  expect(supported()).toHaveLength(3);
  await hear(true, "1.2");
  expect(supported()).toEqual(["1.2.0-dev.5", "1.10"]);
  await hear(true, "1.9.1");
  expect(supported()).toEqual(["1.10"]);
  await hear(true);
  expect(supported()).toEqual([]);
  await hear(false);
  // The later `true` answers moved only the minimum, so they told nothing.
  expect(onChange.mock.calls).toEqual([[true], [false]]);
});

test("a slow answer doesn't undo a later one", async () => {
  const { fetch, requirement, hear } = setUp();
  let answer: (response: Response) => void = () => {};
  // The first check takes this pending answer before `hear` queues its own. The second check is
  // then answered first, so the first, with number 1 below 2, is dropped.
  fetch.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const slow = requirement.refresh();
  await hear(false);
  answer(Response.json({ update_required: true }));
  await slow;
  expect(requirement.isRequired()).toBe(false);
});

test.each<[string, string, () => Promise<Response>]>([
  ["no network", "info", () => Promise.reject(new Error("net::ERR_INTERNET_DISCONNECTED"))],
  ["a time-out", "info", () => Promise.reject(new DOMException("Too late", "TimeoutError"))],
  ["a refused certificate", "warning", () => Promise.reject(new Error("net::ERR_CERT_AUTHORITY_INVALID"))],
  ["an error status", "warning", async () => Response.json({ update_required: false }, { status: 404 })],
  [
    "an odd minimum",
    "warning",
    async () => Response.json({ update_required: false, min_supported_version: "2-beta" }),
  ],
])("%s keeps the verdict, with a line of the level %s", async (_kind, level, answer) => {
  const { fetch, write, requirement, hear } = setUp();
  // Starts from a requirement, so a failed check that reset the verdict or the minimum would show.
  // The 404 even carries a well-formed `false`, which must not count.
  await hear(true, "1.2");
  fetch.mockImplementationOnce(answer);
  await requirement.refresh();
  expect([requirement.isRequired(), requirement.supports("1.2")]).toEqual([true, true]);
  expect(write.mock.calls).toMatchObject([[{ level }]]);
});
