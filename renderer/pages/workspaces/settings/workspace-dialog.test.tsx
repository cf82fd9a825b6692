import { QueryClientProvider } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { workspaceSession } from "@/renderer/pages/workspaces/testing/workspace-session";
import { connectorQueryKeys, workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { workspaceSchema } from "@/renderer/platform/workspaces/workspace";
import { createWorkspaceListApi } from "@/renderer/platform/workspaces/workspace-list-api";
import { WorkspaceDialog } from "./workspace-dialog";

const drive = { owner_id: "robin", source: "drive", handle: "robin@example.com" };
const button = (name: string) => page.getByRole("button", { name });

test.for([
  { role: "admin", told: "Accounts no longer shared: Google Drive.", ended: "shares" },
  { role: "member", told: "Vesk can’t use Google Drive until you connect it again.", ended: "connection" },
] as const)(
  "a leaving $role first ends what they share, and isn’t told that somebody removed them",
  async ({ role, told, ended }) => {
    const wire = {
      ...{ id: "fern", name: "Fern", role, status: "active", base_defaults: { permissions: {} } },
      members: [{ user: { id: "robin", username: "robin" }, role, status: "active" }],
      connectors: [drive],
    };
    const asked: string[] = [];
    const answered = Promise.withResolvers<object>();
    const served = workspaceSession({
      "GET api/v1/workspaces": () => ({ workspaces: asked.includes("left") ? [] : [wire] }),
      "PUT api/v1/workspaces/fern/connectors": () => {
        asked.push("shares");
        return { ...wire, connectors: [] };
      },
      "DELETE api/v1/drive/accounts/robin%40example.com": () => {
        asked.push("connection");
        return {};
      },
      "DELETE api/v1/workspaces/fern/members/robin": () => {
        asked.push("left");
        return answered.promise;
      },
    });
    const session = { ...served, workspaces: createWorkspaceListApi(served.api) };
    const connected = connectorQueryKeys.accounts("drive");
    session.queryClient.setQueryData(connected, [{ handle: drive.handle }]);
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
    await button("Leave workspace").click();
    await expect.element(page.getByText(told)).toBeVisible();
    await page.getByRole("alertdialog").getByRole("button", { name: "Leave" }).click();
    await expect.poll(() => asked).toEqual([ended, "left"]);
    expect(session.queryClient.getQueryData(connected)).toHaveLength(ended === "connection" ? 0 : 1);

    // The service's event comes before its answer.
    await session.queryClient.invalidateQueries({ queryKey: workspaceQueryKeys.list() });
    expect(session.queryClient.getQueryData(workspaceQueryKeys.list())).toEqual([]);
    await expect.element(button("Leave workspace")).toHaveAttribute("aria-busy", "true");
    answered.resolve({});
    await expect.poll(() => onOpenChange.mock.calls).toEqual([[false]]);
  },
);
