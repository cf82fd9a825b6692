/*
 * Checks the people list against a fake call whose state the tests set and which records what it
 * was asked to do. One table compares every row's words and buttons for different hosts and kinds
 * of call; another test presses the buttons and reads the recorded requests.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  connectedCall,
  createFakeGroupCall,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { CallPeopleList } from "./call-people-list";
import "@/renderer/design/foundation/tokens/tokens.css";

/**
 * The order differs from the expected rows on purpose of the check: this device comes first there,
 * and the assistant isn't listed. Bo is muted and can't host, so he gets neither the mute nor the
 * host button.
 */
const PARTICIPANTS = [
  sampleParticipant({ id: "ana", name: "Ana", isAudience: true }),
  sampleParticipant({ id: "bo", name: "Bo", isMuted: true, canHost: false, isHandRaised: true }),
  sampleParticipant({ id: "me", name: "Robin", isLocal: true }),
  sampleParticipant({ id: "phone", name: "Robin", isOtherDevice: true }),
  sampleParticipant({ id: "vesk", name: "Vesk", isAssistant: true }),
];
/**
 * A raised hand is a sign for everybody, so it stays when the buttons are gone.
 */
const NO_ACTIONS = [["Robin, This device"], ["Ana"], ["Bo", "[Hand raised]"], ["Robin, Your other device"]];

test.for<[who: string, state: Partial<GroupCallState>, rows: string[][]]>([
  [
    "the host",
    {},
    [
      ["Robin, This device · Host"],
      ["Ana", "Mute Ana", "Make Ana the host"],
      ["Bo", "[Hand raised]"],
      ["Robin, Your other device", "Mute Robin", "Make Robin the host"],
    ],
  ],
  [
    "the host of a meeting",
    { auditorium: true, supports: { ...connectedCall().supports, hostTransfer: false, hostMute: false } },
    [
      ["Robin, This device · Host · On stage"],
      ["Ana, Audience", "Bring Ana on stage"],
      ["Bo, On stage", "[Hand raised]", "Move Bo to audience"],
      ["Robin, Your other device · On stage", "Move Robin to audience"],
    ],
  ],
  ["anybody else", { hostId: "vesk" }, NO_ACTIONS],
  ["somebody in a call without a host", { sharesRoom: false }, NO_ACTIONS],
])("%s sees who is there, and what can be done", async ([, state, rows]) => {
  await render(
    <CallPeopleList call={createFakeGroupCall(connectedCall({ participants: PARTICIPANTS, ...state }))} />,
  );
  // Compares the complete list in order, so a missing, extra or moved row fails as well.
  expect(page.getByRole("listitem").elements().map(describeRow)).toEqual(rows);
});

test("the host’s buttons do what they say, once at a time", async () => {
  const call = createFakeGroupCall(connectedCall({ participants: PARTICIPANTS, auditorium: true }));
  await render(<CallPeopleList call={call} />);
  // The last click only opens the question, which is why the latest request after the loop is
  // still the mute.
  for (const name of ["Bring Ana on stage", "Move Bo to audience", "Mute Ana", "Make Ana the host"])
    await page.getByRole("button", { name }).click();
  expect(call.asked.at(-1)).toEqual(["mute", "ana"]);
  await page.getByRole("button", { name: "Confirm" }).click();
  // True brings a person on stage and false moves them to the audience.
  expect(call.asked).toEqual([
    ["setOnStage", "ana", true],
    ["setOnStage", "bo", false],
    ["mute", "ana"],
    ["transferHost", "ana"],
  ]);
  // The buttons stay focusable while disabled, so they carry `aria-disabled` instead of the plain
  // attribute.
  call.set({ changing: new Set(["auditorium", "host"]) });
  for (const name of ["Bring Ana on stage", "Make Ana the host"])
    await expect.element(page.getByRole("button", { name })).toHaveAttribute("aria-disabled", "true");
});

/** The row's words, and the names of its signs and buttons. */
function describeRow(row: Element): string[] {
  // Takes only innermost spans; an outer one would repeat the text of those inside it. Words
  // within buttons and signs are left for the labels below.
  const words = [...row.querySelectorAll("span:not(:has(span))")]
    .filter((element) => !element.closest("button, [role=img], [aria-hidden]"))
    .map(({ textContent }) => textContent)
    .filter((text) => text);
  // Brackets set signs apart from buttons, so Bo's row reads "Bo", "[Hand raised]", and then any
  // buttons.
  const labelled = [...row.querySelectorAll("[aria-label]")].map((element) => {
    const label = element.getAttribute("aria-label") ?? "";
    return element.localName === "button" ? label : `[${label}]`;
  });
  return [words.join(", "), ...labelled];
}
