/*
 * Follows useFirstDmCounts from an open question about contacts to its answer. Both cases begin
 * with one known contact, and nothing may be known while the source is still connecting. After
 * that the people reload with three contacts, and the expected count shows which of the two states
 * was taken.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { DeviceSourceState } from "@/renderer/device/device-sources";
import type { PeopleState } from "@/renderer/pages/people/directory/people-state";
import { useFirstDmCounts } from "./use-first-dm-counts";

const contacts = (state: Partial<DeviceSourceState>) => state as DeviceSourceState;
const peopleWith = (count: number): PeopleState => ({
  kind: "loaded",
  people: {
    users: [],
    contacts: Array.from({ length: count }, (_, index) => ({ displayName: "", phoneNumber: `+${index}` })),
    suggested: [],
    searchText: () => "",
  },
});

test.each([
  ["allows", { access: "allowed", on: true }, 3],
  ["refuses", { access: "denied", on: false }, 1],
] as const)(
  "the people count when the person %s the contacts that the page asks for",
  async (_what, answer, count) => {
    const known = peopleWith(1);
    const asked = contacts({ access: "undetermined", on: false });
    const { result, rerender } = await renderHook(
      (next) => useFirstDmCounts(true, ...(next ?? [known, asked])),
      {
        initialProps: [known, asked] as [PeopleState, DeviceSourceState],
      },
    );
    await rerender([known, contacts({ ...asked, connecting: true })]);
    expect(result.current.isKnown).toBe(false);
    await rerender([known, contacts(answer)]);
    // The hook tells a reload by a new state object. With access it waited for this one and counts
    // 3; after a refusal it had already taken the 1.
    await rerender([peopleWith(3), contacts(answer)]);
    expect(result.current.counts?.invite_count).toBe(count);
  },
);
