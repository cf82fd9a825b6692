/*
 * Runs the hook in a browser against a table of addresses and the place where each must end up:
 * the app's own handler, the maps handler, a new window or, for `undefined`, nowhere. Both ways of
 * opening are tried on one result, first `open()` and then a click on the anchor.
 */
import type { MouseEvent, ReactNode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import { useSafeLink } from "./use-safe-link";

const OWN = "https://vesk.example/@ann";

test.each([
  [OWN, "app"],
  ["https://www.google.com/maps/search/?api=1&query=Oslo", "maps: Oslo"],
  ["https://a.example/", "window: noopener,noreferrer"],
  ["MAILTO:ann@a.example", "window: noopener,noreferrer"],
  ["javascript:alert(1)", undefined],
  [" javascript:alert(1)//https://a.example", undefined],
  ["blob:https://a.example/1", undefined],
  ["file:///etc/passwd", undefined],
  ["vesk://app/", undefined],
  ["https:settings", undefined],
  ["https://bank.example@a.example/", undefined],
])("%s opens in %s", async (href, place) => {
  const opened: string[] = [];
  const open = vi.spyOn(window, "open").mockImplementation((_url, _target, features) => {
    opened.push(`window: ${features}`);
    return null;
  });
  onTestFinished(() => open.mockRestore());
  // The inner provider names just `openMaps`, so the first case also needs the outer `openOwnLink`
  // to reach through it.
  const wrapper = ({ children }: Readonly<{ children: ReactNode }>) => (
    <HostCapabilitiesProvider openOwnLink={(link) => link === OWN && opened.push("app") > 0}>
      <HostCapabilitiesProvider openMaps={({ address }) => opened.push(`maps: ${address}`)}>
        {children}
      </HostCapabilitiesProvider>
    </HostCapabilitiesProvider>
  );
  const { result } = await renderHook(() => useSafeLink(href), { wrapper });

  result.current.open();
  // Read before the click, which calls the same handlers and would add to `opened`.
  expect(opened).toEqual(place ? [place] : []);
  expect(result.current.link.href).toBe(place && href);

  const preventDefault = vi.fn();
  result.current.link.onClick({ preventDefault } as unknown as MouseEvent);
  // For a new window the anchor's own default does the work and must stay.
  expect(preventDefault).toHaveBeenCalledTimes(place && !place.startsWith("window") ? 1 : 0);
});
