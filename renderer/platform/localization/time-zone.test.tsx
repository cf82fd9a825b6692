import { expect, onTestFinished, test, vi } from "vitest";
import { cdp } from "vitest/browser";
import { formatClockTime } from "./formats";
import { timeZone } from "./time-zone";

const travelTo = (timezoneId: string) => cdp().send("Emulation.setTimezoneOverride", { timezoneId });

test.for([
  { browser: "tells the zone's name", tells: true },
  { browser: "doesn't", tells: false },
])(
  "a journey to the same time of winter changes the hours of summer, where the browser $browser",
  async ({ tells }) => {
    if (!tells) vi.stubGlobal("Temporal", undefined);
    vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-01-15T12:00:00Z") });
    onTestFinished(async () => {
      vi.useRealTimers();
      vi.unstubAllGlobals();
      await travelTo("");
    });
    const summer = new Date("2026-07-15T12:00:00Z");
    const seen: string[][] = [];
    for (const place of ["Europe/London", "Atlantic/Reykjavik"]) {
      await travelTo(place);
      seen.push([timeZone.getSnapshot(), formatClockTime(summer, "24-hour")]);
    }
    expect(seen).toEqual([
      ["Europe/London", "13:00"],
      ["Atlantic/Reykjavik", "12:00"],
    ]);
  },
);
