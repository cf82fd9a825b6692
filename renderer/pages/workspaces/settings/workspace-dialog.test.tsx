/*
 * Runs the workspace dialog and its defaults section in a browser against served routes that
 * record what they are asked. Promises that the tests resolve themselves hold answers back, so
 * that what shows while a request is under way can be checked. The first two tests follow a person
 * leaving a workspace, with the list and the dialog changing before the answer arrives. The last
 * one makes two changes to the defaults while the first is still being saved.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { workspaceSession } from "@/renderer/pages/workspaces/testing/workspace-session";
import { connectorQueryKeys, workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { workspaceSchema } from "@/renderer/platform/workspaces/workspace";
import { createWorkspaceListApi } from "@/renderer/platform/workspaces/workspace-list-api";
import { WorkspaceDefaultsSection } from "./workspace-defaults-section";
import { WorkspaceDialog } from "./workspace-dialog";

const drive = { owner_id: "robin", source: "drive", handle: "robin@example.com" };
const button = (name: string) => page.getByRole("button", { name });

// Here `stayed` is what the service is asked when leaving is refused, and `left` when it succeeds.
// An admin's shares end first and are put back after a refusal, hence 0 and then 1. A member's
// connection is deleted only after they have left, so a refusal leaves it alone. The number in
// `connected` is how many accounts remain in the cache at the end.
test.for([
  {
    role: "admin",
    told: "Accounts that will no longer be shared: Google Drive (robin@example.com).",
    stayed: ["shares 0", "leave", "shares 1"],
    left: ["shares 0", "leave"],
    connected: 1,
  },
  {
    role: "member",
    told: "Vesk can’t use Google Drive (robin@example.com) until you connect it again.",
    stayed: ["leave"],
    left: ["leave", "connection"],
    connected: 0,
  },
] as const)(
  "what a leaving $role shares ends only if they can leave, and they aren’t told that somebody removed them",
  async ({ role, told, stayed, left, connected }) => {
    // The handler for connectors writes into this object, so later reads of the list see the
    // shares as they were last saved.
    const wire = {
      ...{ id: "fern", name: "Fern", role, status: "active", base_defaults: { permissions: {} } },
      members: [{ user: { id: "robin", username: "robin" }, role, status: "active" }],
      connectors: [drive],
    };
    const asked: string[] = [];
    // The handlers read both flags on each request, so the test can change the service's behaviour
    // between two attempts.
    let isIn = true;
    let canLeave = false;
    const answered = Promise.withResolvers<object>();
    const served = workspaceSession({
      "GET api/v1/workspaces": () => ({ workspaces: isIn ? [wire] : [] }),
      "PUT api/v1/workspaces/fern/connectors": ({ connectors }: Pick<typeof wire, "connectors">) => {
        // Records the number of shared accounts: 0 when the share ends, 1 when it is restored.
        asked.push(`shares ${connectors.length}`);
        return Object.assign(wire, { connectors });
      },
      "DELETE api/v1/drive/accounts/robin%40example.com": () => {
        asked.push("connection");
        return {};
      },
      "DELETE api/v1/workspaces/fern/members/robin": () => {
        asked.push("leave");
        // A refusal returns before isIn changes, so the workspace stays in the list. On success
        // the list lacks it at once, while the answer itself is held back.
        if (!canLeave) return 409;
        isIn = false;
        return answered.promise;
      },
    });
    const session = { ...served, workspaces: createWorkspaceListApi(served.api) };
    const accounts = connectorQueryKeys.accounts("drive");
    // Stands for the connected account. The last check looks at whether it is still cached.
    session.queryClient.setQueryData(accounts, [{ handle: drive.handle }]);
    const onOpenChange = vi.fn();
    await renderScreen(
      <QueryClientProvider client={session.queryClient}>
        <WorkspaceDialog
          open
          {...{ session, onOpenChange }}
          workspace={workspaceSchema.parse(wire)}
          initialSection="general"
          reservePresenter={vi.fn()}
          onOpenConnectors={vi.fn()}
          onLeaveWorkspace={vi.fn()}
        />
      </QueryClientProvider>,
    );
    // The warning about what ends is checked before confirming, since it shows only in the
    // confirmation.
    const leave = async () => {
      await button("Leave workspace").click();
      await expect.element(page.getByText(told)).toBeVisible();
      await page.getByRole("alertdialog").getByRole("button", { name: "Leave" }).click();
    };
    await leave();
    await expect.element(page.getByText("You’re still in the workspace")).toBeVisible();
    // Taking the entries out empties the record, so the second attempt is compared by itself.
    expect(asked.splice(0)).toEqual(stayed);
    canLeave = true;
    await leave();
    // Waits only for the request to leave. The full order can't be compared yet, since a member's
    // connection ends after the answer.
    await expect.poll(() => asked.includes("leave")).toBe(true);

    // The service's event comes before its answer.
    await session.queryClient.invalidateQueries({ queryKey: workspaceQueryKeys.list() });
    // The list no longer has the workspace, yet the button is still there and busy. Without the
    // kept workspace, the dialog would say here that the membership is unavailable.
    expect(session.queryClient.getQueryData(workspaceQueryKeys.list())).toEqual([]);
    await expect.element(button("Leave workspace")).toHaveAttribute("aria-busy", "true");
    answered.resolve({});
    // The dialog asks to be closed exactly once.
    await expect.poll(() => onOpenChange.mock.calls).toEqual([[false]]);
    await expect.poll(() => asked).toEqual(left);
    await expect.poll(() => session.queryClient.getQueryData(accounts)).toHaveLength(connected);
  },
);

// The flag says whether the dialog returns to the first workspace before the answer comes.
test.for([
  ["whoever has gone on to another workspace stays there", false],
  ["whoever looks at the same one again goes, too,", true],
] as const)("%s when the one that they left is gone", async ([, isBack]) => {
  const wireOf = (id: string, name: string) => ({
    ...{ id, name, role: "member", status: "active", base_defaults: { permissions: {} } },
    members: [{ user: { id: "robin", username: "robin" }, role: "member", status: "active" }],
  });
  const [fern, oak] = [wireOf("fern", "Fern"), wireOf("oak", "Oak")];
  // Keeps the leave under way while the dialog is switched between workspaces.
  const answered = Promise.withResolvers<object>();
  const served = workspaceSession({
    "GET api/v1/workspaces": () => ({ workspaces: [{ ...fern, name: "Fern Books" }, oak] }),
    "DELETE api/v1/workspaces/fern/members/robin": () => answered.promise,
  });
  const session = { ...served, workspaces: createWorkspaceListApi(served.api) };
  const [onOpenChange, onLeaveWorkspace] = [vi.fn(), vi.fn()];
  const dialogOf = (wire: typeof fern) => (
    <QueryClientProvider client={session.queryClient}>
      <WorkspaceDialog
        open
        {...{ session, onOpenChange, onLeaveWorkspace }}
        workspace={workspaceSchema.parse(wire)}
        initialSection="general"
        reservePresenter={vi.fn()}
        onOpenConnectors={vi.fn()}
      />
    </QueryClientProvider>
  );
  const { rerender } = await renderScreen(dialogOf(fern));
  // Somebody has renamed it since the dialog was asked for.
  await expect.element(page.getByRole("dialog", { name: "Fern Books" })).toBeVisible();
  await button("Leave workspace").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Leave" }).click();
  await expect.element(button("Leave workspace")).toHaveAttribute("aria-busy", "true");

  // The dialog itself stays mounted, but its sections are made anew for the other workspace, so
  // the busy state must not carry over.
  await rerender(dialogOf(oak));
  await expect.element(button("Leave workspace")).not.toHaveAttribute("aria-busy", "true");
  // The section that started the leave is gone by now. Its onSuccess still runs and has to find
  // that the same workspace is shown again.
  if (isBack) await rerender(dialogOf(fern));
  answered.resolve({});
  // Waits for the whole mutation to end. Otherwise the expected zero calls could be counted before
  // onSuccess had a chance to make one.
  await expect.poll(() => session.queryClient.isMutating()).toBe(0);
  expect(onOpenChange).toHaveBeenCalledTimes(isBack ? 1 : 0);
  expect(onLeaveWorkspace).toHaveBeenCalledTimes(isBack ? 1 : 0);
});

test("what is chosen while another choice is still being saved counts, too", async () => {
  const wire = { id: "fern", name: "Fern", role: "admin", status: "active", members: [] };
  // Holds back every save of the defaults until the test has made both changes.
  const answered = Promise.withResolvers<void>();
  const saved: unknown[] = [];
  let held = { permissions: {} };
  const session = workspaceSession({
    "GET api/v1/workspaces": () => ({ workspaces: [{ ...wire, base_defaults: held }] }),
    // A request is recorded when it arrives, but the stored defaults change only when it is
    // answered.
    async "PUT api/v1/workspaces/fern/defaults"(defaults: typeof held) {
      saved.push(defaults.permissions);
      await answered.promise;
      held = defaults;
      return { ...wire, base_defaults: held };
    },
  });
  await renderScreen(
    <QueryClientProvider client={session.queryClient}>
      <WorkspaceDefaultsSection
        session={session}
        workspace={workspaceSchema.parse({ ...wire, base_defaults: held })}
        onChanged={vi.fn()}
      />
    </QueryClientProvider>,
  );
  const toggle = (name: string) => page.getByRole("switch", { name });
  // The first save is still waiting for its answer when the second switch is clicked.
  await toggle("Google Calendar").click();
  await toggle("Location").click();
  // Nothing has been saved yet, and the workspace passed in never changes here. Both switches are
  // on only because the pending changes are applied to it.
  await expect.element(toggle("Google Calendar")).toBeChecked();
  await expect.element(toggle("Location")).toBeChecked();
  answered.resolve();
  // The second request has to carry calendar as well. Built on the empty permissions the section
  // was given, it would have undone the first.
  await expect.poll(() => saved).toMatchObject([{ calendar: true }, { calendar: true, location: true }]);
});
