import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { heldSurfaces } from "@/renderer/design/composites/dialogs/page-hold";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { workspaceSession } from "@/renderer/pages/workspaces/testing/workspace-session";
import { workspaceSchema } from "@/renderer/platform/workspaces/workspace";
import { JoinLinkRow } from "./join-link-row";
import { WorkspacePeopleSection } from "./workspace-people-section";

const member = (id: string, role = "member", status = "active") => ({
  user: { id, username: id },
  ...{ role, status },
});

const button = (name: string) => page.getByRole("button", { name, exact: true });

type Answers = Parameters<typeof workspaceSession>[0];

/** “Fern” with Robin in that role, Priya and Jonas in it and Maya invited, over a service with these answers. */
async function openPeople(role: "owner" | "admin" | "member", answers: Answers = {}, more: object = {}) {
  const wire = {
    ...{ id: "fern", name: "Fern", role, status: "active", base_defaults: { permissions: {} } },
    ...more,
    members: [
      member("robin", role),
      member("priya", role === "owner" ? "admin" : "owner"),
      member("jonas"),
      member("maya", "member", "invited"),
    ],
  };
  const onChanged = vi.fn();
  await renderScreen(
    <WorkspacePeopleSection
      session={workspaceSession({
        "POST api/v1/workspaces/fern/join-link": () => ({ url: "https://vesk.example/workspace/link/x" }),
        ...answers,
      })}
      workspace={workspaceSchema.parse(wire)}
      onChanged={onChanged}
    />,
  );
  return { wire, onChanged };
}

test.for([
  {
    role: "owner",
    menus: {
      priya: ["Make member", "Transfer ownership", "Remove"],
      jonas: ["Make admin", "Transfer ownership", "Remove"],
      maya: ["Withdraw invitation"],
    },
  },
  { role: "admin", menus: { jonas: ["Make admin", "Remove"], maya: ["Withdraw invitation"] } },
  { role: "member", menus: {} },
] as const)("of the members, the $role can change $menus", async ({ role, menus }) => {
  await openPeople(role);
  await expect.element(button("Copy link")).toBeEnabled();
  const found: Record<string, string[]> = {};
  for (const name of ["robin", "priya", "jonas", "maya"]) {
    const trigger = button(`Manage ${name}`);
    if (trigger.elements().length === 0) continue;
    await trigger.click();
    await expect.element(page.getByRole("menuitem").first()).toBeVisible();
    found[name] = page
      .getByRole("menuitem")
      .elements()
      .map(({ textContent }) => textContent ?? "");
    await userEvent.keyboard("{Escape}");
    await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  }
  expect(found).toEqual(menus);
});

test("a name is invited however it is written, and comes back if its person isn’t", async () => {
  const invited = vi.fn();
  const withdrawn = vi.fn(() => Response.json({}, { status: withdrawn.mock.calls.length > 1 ? 200 : 429 }));
  const { wire, onChanged } = await openPeople("admin", {
    "GET api/v1/users/search": () => ({ items: ["maya", "theo"].map((id) => ({ id, username: id })) }),
    "POST api/v1/workspaces/fern/invitations": (body) => {
      invited(body);
      return wire;
    },
    "DELETE api/v1/workspaces/fern/members/theo": withdrawn,
    // Another person was invited meanwhile.
    "GET api/v1/workspaces": () => ({
      workspaces: [
        {
          ...wire,
          members: [...wire.members, ...["theo", "ana"].map((id) => member(id, "member", "invited"))],
        },
      ],
    }),
  });
  const field = page.getByRole("textbox", { name: "Invite by username" });
  await field.fill("nobody");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Nobody on Vesk has that username.");
  await field.fill("maya");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("They’re a member already");
  await expect.element(field).toHaveValue("maya");
  expect(invited).not.toHaveBeenCalled();

  await field.fill(" @Theo ");
  await userEvent.keyboard("{Enter}{Enter}");
  await expect.element(page.getByText("theo was invited")).toBeVisible();
  await expect.element(field).toHaveValue("");
  expect(invited.mock.calls).toEqual([[{ user_ids: ["theo"] }]]);
  expect(onChanged).toHaveBeenCalledWith(expect.objectContaining({ id: "fern" }));

  // Whoever sees only now that it was the wrong person takes it back.
  await button("Undo").click();
  await expect.element(page.getByText("The membership wasn’t changed.")).toBeVisible();
  // The one before is still leaving.
  const failure = page.getByRole("dialog", { name: "The membership wasn’t changed." });
  await failure.getByRole("button", { name: "Undo" }).click();
  await expect.poll(() => withdrawn.mock.calls.length).toBe(2);
  await expect
    .poll(() => onChanged.mock.lastCall?.[0].members.map(({ id }: { id: string }) => id))
    .toContain("ana");
});

test("one name follows another, also by the mouse, and whoever has joined by then can’t be uninvited", async () => {
  const invited = vi.fn();
  const removed = vi.fn();
  const { wire, onChanged } = await openPeople("admin", {
    "GET api/v1/users/search": () => ({ items: ["theo", "ana"].map((id) => ({ id, username: id })) }),
    "POST api/v1/workspaces/fern/invitations": ({ user_ids }: { user_ids: string[] }) => {
      invited(...user_ids);
      return wire;
    },
    "DELETE api/v1/workspaces/fern/members/ana": removed,
    "DELETE api/v1/workspaces/fern/members/maya": removed,
    "GET api/v1/workspaces": () => ({
      workspaces: [{ ...wire, members: ["robin", "ana", "maya"].map((id) => member(id)) }],
    }),
  });
  await page.getByRole("textbox", { name: "Invite by username" }).click();
  for (const name of ["theo", "ana"]) {
    await userEvent.keyboard(name);
    await button("Invite").click();
    await expect.element(page.getByText(`${name} was invited`)).toBeVisible();
  }
  expect(invited.mock.calls).toEqual([["theo"], ["ana"]]);

  await page.getByRole("dialog", { name: "ana was invited" }).getByRole("button", { name: "Undo" }).click();
  await expect.element(page.getByText("ana joined")).toBeVisible();
  await expect.poll(() => onChanged.mock.lastCall?.[0].members.length).toBe(3);
  await button("Manage maya").click();
  await page.getByRole("menuitem", { name: "Withdraw invitation" }).click();
  await button("Confirm").click();
  await expect.element(page.getByText("The membership wasn’t changed.")).toBeVisible();
  expect(onChanged).toHaveBeenLastCalledWith();
  expect(removed).not.toHaveBeenCalled();
});

test("whoever takes back an invitation that is gone already has what they want, and sees it", async () => {
  const { wire, onChanged } = await openPeople("admin", {
    "GET api/v1/users/search": () => ({ items: [{ id: "theo", username: "theo" }] }),
    "POST api/v1/workspaces/fern/invitations": () => wire,
    "GET api/v1/workspaces": () => ({ workspaces: [{ ...wire, members: [member("robin", "admin")] }] }),
  });
  await page.getByRole("textbox", { name: "Invite by username" }).fill("theo");
  await userEvent.keyboard("{Enter}");
  await button("Undo").click();
  await expect.poll(() => onChanged.mock.lastCall?.[0].members.length).toBe(1);
  onChanged.mockClear();
  for (const [name, action] of [
    ["maya", "Withdraw invitation"],
    ["jonas", "Remove"],
  ] as const) {
    await button(`Manage ${name}`).click();
    await page.getByRole("menuitem", { name: action }).click();
    await button("Confirm").click();
    await expect.poll(() => onChanged.mock.calls).toEqual([[]]);
    onChanged.mockClear();
  }
  await expect.element(page.getByText("The membership wasn’t changed.")).not.toBeInTheDocument();
});

test("names are taken as fast as they are typed, and those who can’t be invited are named", async () => {
  const search = Promise.withResolvers<object>();
  const invited = vi.fn();
  const { wire } = await openPeople("admin", {
    "GET api/v1/users/search": () => search.promise,
    "POST api/v1/workspaces/fern/invitations": ({ user_ids }: { user_ids: string[] }) => {
      invited(...user_ids);
      return wire;
    },
  });
  const field = page.getByRole("textbox", { name: "Invite by username" });
  const failure = page.getByRole("alert");
  await field.click();
  await userEvent.keyboard("theo{Enter}Theo{Enter}nobody{Enter}ana{Enter}jo");
  await expect.element(field).toHaveValue("jo");
  // The window asks before they are lost with its page.
  expect(heldSurfaces.getSnapshot()).toBe(1);
  search.resolve({ items: ["theo", "ana"].map((id) => ({ id, username: id })) });
  await expect.element(failure).toHaveTextContent("nobody couldn’t be invited. Nobody on Vesk has that");
  await expect.poll(() => invited.mock.calls).toEqual([["theo"], ["ana"]]);
  await expect.poll(heldSurfaces.getSnapshot).toBe(0);
  await expect.element(field).toHaveValue("jo");

  // It comes back, and the next name takes its place at once.
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  await userEvent.keyboard("{Enter}");
  await expect.element(field).toHaveValue("jo");
  await expect.element(failure).toHaveTextContent("nobody and jo couldn’t be invited.");
  await userEvent.keyboard("ana{Enter}");
  await expect.poll(() => invited.mock.calls.length).toBe(3);
  await expect.element(failure).toHaveTextContent("nobody and jo couldn’t be invited.");

  await userEvent.keyboard("jef{Enter}");
  await expect.element(field).toHaveValue("jef");
  await userEvent.keyboard("{End}{Backspace}");
  await expect.element(failure).toHaveTextContent("nobody and jo couldn’t be invited.");

  // Whoever has seen it corrects it.
  await userEvent.keyboard("{Enter}");
  await expect.element(failure).toHaveTextContent("nobody, jo, and je couldn’t be invited.");
  vi.setSystemTime(Date.now() + 2000);
  await userEvent.keyboard("a");
  await expect.element(failure).toHaveTextContent("nobody and jo couldn’t be invited.");
});

test("the question before a removal names what is then no longer shared, and only a removal ends that", async () => {
  const theirs = { owner_id: "jonas", source: "drive", handle: "jonas@example.com" };
  const kept = { owner_id: "priya", source: "drive", handle: "priya@example.com" };
  const asked: unknown[] = [];
  const removals = [422, {}];
  const { wire, onChanged } = await openPeople(
    "admin",
    {
      "GET api/v1/workspaces": () => ({ workspaces: [wire] }),
      "PUT api/v1/workspaces/fern/connectors": ({ connectors }) => asked.push(connectors) && 422,
      "DELETE api/v1/workspaces/fern/members/jonas": () => asked.push("removal") && removals.shift(),
    },
    { connectors: [theirs, kept] },
  );
  const remove = async () => {
    await button("Manage jonas").click();
    await page.getByRole("menuitem", { name: "Remove" }).click();
    const told = "Accounts that will no longer be shared: Google Drive (jonas@example.com).";
    await expect.element(page.getByText(told)).toBeVisible();
    await button("Confirm").click();
  };
  const failure = page.getByText("The membership wasn’t changed.");
  await remove();
  await expect.element(failure).toBeVisible();
  expect(asked).toEqual(["removal"]);

  // Removed they are, though what they share is still there.
  await remove();
  await expect.element(page.getByText("The account is still shared.")).toBeVisible();
  expect(asked).toEqual(["removal", "removal", [kept]]);
  await expect.poll(() => onChanged.mock.calls.length).toBe(1);
  await expect.element(failure).not.toBeInTheDocument();
});

test.for([
  ["Approve", "declined", "No longer open"],
  ["Decline", "approved", "Approved"],
] as const)("“%s” for somebody whom another admin has %s says so", async ([press, fate, told]) => {
  const { wire, onChanged } = await openPeople(
    "admin",
    {
      "GET api/v1/workspaces": () => {
        const members = [...wire.members, ...(fate === "approved" ? [member("theo")] : [])];
        return { workspaces: [{ ...wire, members, join_requests: [] }] };
      },
    },
    { join_requests: [{ id: "theo", username: "theo" }] },
  );
  await button(press).click();
  await expect.element(page.getByText("@theo asks to join Fern")).toBeVisible();
  await expect.element(page.getByText(told)).toBeVisible();
  expect(onChanged).toHaveBeenCalledWith(expect.objectContaining({ joinRequests: [] }));
});

test("without a link, its row says what to do and tries again", async () => {
  const answers = [
    Response.json({}, { status: 404 }),
    Response.json({}, { status: 500 }),
    { url: "https://vesk.example/workspace/link/x" },
  ];
  await openPeople("member", { "POST api/v1/workspaces/fern/join-link": () => answers.shift() });
  await expect.element(page.getByText("Invite people by username instead.")).toBeVisible();
  await button("Try again").click();
  await expect.element(page.getByText("The link couldn’t be made.")).toBeVisible();
  await button("Try again").click();
  await expect.element(button("Copy link")).toBeEnabled();
});

test("whoever comes back to a workspace copies the link that they have by then", async () => {
  let url = "https://vesk.example/workspace/link/before";
  const copied = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  onTestFinished(() => copied.mockRestore());
  const session = workspaceSession({ "POST api/v1/workspaces/fern/join-link": () => ({ url }) });
  const row = <JoinLinkRow session={session} workspace={{ id: "fern", status: "active" }} detail="" />;
  const { rerender } = await renderScreen(row);
  await button("Copy link").click();
  await rerender(<main />);
  url = "https://vesk.example/workspace/link/since";
  await rerender(row);
  await button("Copy link").click();
  await expect.poll(() => copied.mock.lastCall).toEqual([url]);
});
