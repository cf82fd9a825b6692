import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { centreOf, pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { MemberList } from "./member-list";
import type { KnownMembers } from "./use-member-list";

const person = (id: string) => ({ id, username: id });

const KNOWN: KnownMembers = {
  ownerId: "ann",
  members: [person("ann"), person("me")],
  pendingInvitations: [
    { id: "i1", inviterId: "me", recipient: person("bo") },
    { id: "i2", inviterId: "ann", recipientPhoneHint: "•••• 0201" },
  ],
  readPositions: new Map(),
  isCurrent: true,
};

async function showList(known: Partial<KnownMembers>) {
  const changes = { saveStatus: vi.fn(), removeMember: vi.fn(), revokeInvitation: vi.fn() };
  const list = (known: Partial<KnownMembers>) => (
    <MemberList {...changes} known={{ ...KNOWN, ...known }} viewerId="me" message={() => {}} />
  );
  const { rerender } = await renderScreen(list(known));
  return { ...changes, change: (known: Partial<KnownMembers>) => rerender(list(known)) };
}

/** What the menu of each row offers, for the rows that have one. */
async function offers() {
  const found: Record<string, string[]> = {};
  for (const button of page.getByRole("button", { name: /^Actions for/ }).all()) {
    await button.click();
    const items = page.getByRole("menuitem");
    await expect.element(items.first()).toBeVisible();
    const name = button.element().getAttribute("aria-label")?.replace("Actions for ", "") ?? "";
    found[name] = items.elements().map((item) => item.textContent ?? "");
    await page
      .getByRole("menu")
      .element()
      .dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true }));
    await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  }
  return found;
}

test.each([
  ["a member takes back only their own invitations", {}, { ann: ["Message"], bo: ["Withdraw invitation"] }],
  [
    "the owner removes everybody",
    { ownerId: "me" },
    { ann: ["Message", "Remove"], bo: ["Withdraw invitation"], "•••• 0201": ["Withdraw invitation"] },
  ],
] as const)("%s", async (_, known, expected) => {
  await showList(known);
  await expect.element(page.getByRole("listitem").first()).toHaveTextContent(/me.*Set a status/);
  expect(await offers()).toEqual(expected);
});

test("nobody is asked any more whether to withdraw an invitation that has been accepted", async () => {
  const { change } = await showList({});
  await page.getByRole("button", { name: "Actions for bo" }).click();
  await page.getByRole("menuitem", { name: "Withdraw invitation" }).click();
  const question = page.getByRole("alertdialog", { name: "Withdraw bo’s invitation?" });
  await expect.element(question).toBeVisible();
  await change({ members: [...KNOWN.members, person("bo")], pendingInvitations: [] });
  await expect.element(question).not.toBeInTheDocument();
});

test("a row's button stays under the pointer while its menu opens, so that a slow press leaves it open", async () => {
  await showList({});
  const button = page.getByRole("button", { name: "Actions for ann" });
  await expect.element(button).toBeVisible();
  const place = centreOf(button.element());
  const press = await pressMouse(place);
  await expect.element(page.getByRole("menuitem", { name: "Message" })).toBeVisible();
  expect(centreOf(button.element())).toEqual(place);
  await press.release();
  await expect.element(button).toHaveAttribute("aria-expanded", "true");
});
