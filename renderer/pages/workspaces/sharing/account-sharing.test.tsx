/*
 * Clicks through the Slack switch and its account rows in a real browser page, against a fake
 * service that keeps the accounts and the shares in two variables. Each test gives the starting
 * state to `openCommunication`, which builds the session, renders the section and waits until the
 * switch is ready. Clicks then go through the real sharing code to the fake routes, and a written
 * list replaces the stored one. Tests check both what the person sees and, through `shares()`,
 * what the service has been left with.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { useState } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { WORKSPACE_SETUP_CATEGORIES } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { SetupCategorySection } from "@/renderer/pages/workspaces/setup/setup-category-section";
import { workspaceSession } from "@/renderer/pages/workspaces/testing/workspace-session";
import { type Workspace, workspaceSchema } from "@/renderer/platform/workspaces/workspace";

const member = (id: string) => ({ user: { id, username: id }, role: "admin", status: "active" });
const shareOf = (owner_id: string, handle: string) => ({ owner_id, source: "slack", handle });

/**
 * `accounts` are the handles that the viewer, robin, has connected. `shared` is what the service
 * already lists, whoever owns it, and `role` is the viewer's own in the workspace.
 */
type Start = Readonly<{ accounts: readonly string[]; shared?: readonly object[]; role?: "admin" | "member" }>;

/** The Slack switch of the workspace “fern”, and what the service then has of it. */
async function openCommunication({ accounts: given, shared = [], role = "admin" }: Start) {
  let accounts = given;
  let connectors = shared;
  // Built anew for each answer, so that a read after a write shows the current `connectors`.
  const record = () => ({
    ...{ id: "fern", name: "Fern", role, status: "active", connectors, connectors_version: "7" },
    members: [member("robin"), member("priya")],
    base_defaults: { permissions: {} },
  });
  const session = workspaceSession({
    "GET api/v1/workspaces": () => ({ workspaces: [record()] }),
    "PUT api/v1/workspaces/fern/connectors": (
      body: Readonly<{ expected_version: string; connectors: object[] }>,
    ) => {
      // The fake never raises its version, so every write has to send back the "7" that it read.
      expect(body.expected_version).toBe("7");
      connectors = body.connectors;
      return record();
    },
    "GET api/v1/slack/accounts": () => ({
      accounts: accounts.map((handle) => ({ handle, label: `${handle} team`, email: "", permissions: [] })),
      scope_thread_id: "main",
    }),
    "DELETE api/v1/slack/accounts/fern": () => {
      // Only the account is gone. The list of shares stays as it is, which the last test relies
      // on.
      accounts = accounts.filter((handle) => handle !== "fern");
      return {};
    },
  });
  await renderScreen(
    <QueryClientProvider client={session.queryClient}>
      <Communication session={session} start={workspaceSchema.parse(record())} />
    </QueryClientProvider>,
  );
  const slack = page.getByRole("switch", { name: "Slack" });
  // Until the accounts are loaded, switching on returns without doing anything, so an earlier
  // click would be lost.
  await expect.element(slack).not.toHaveAttribute("aria-busy");
  return { slack, shares: () => connectors };
}

type CommunicationProps = Readonly<{ session: AccountSession; start: Workspace }>;

/**
 * Stands in for the page around the section: it keeps the changed workspace that a write returns,
 * without which the switch would go on showing the old shares.
 */
function Communication({ session, start }: CommunicationProps) {
  const [workspace, setWorkspace] = useState(start);
  return WORKSPACE_SETUP_CATEGORIES.filter(({ key }) => key === "communication").map((category) => (
    <SetupCategorySection
      key={category.key}
      {...{ session, workspace, category }}
      onChanged={(changed) => changed && setWorkspace(changed)}
      onOpenConnectors={() => {}}
    />
  ));
}

const button = (name: string) => page.getByRole("button", { name, exact: true });

test("the only account is shared and taken back by the switch alone", async () => {
  const { slack, shares } = await openCommunication({ accounts: ["fern"] });
  await slack.click();
  await expect.element(slack).toBeChecked();
  await expect.element(page.getByText("fern team")).toBeVisible();
  expect(shares()).toEqual([shareOf("robin", "fern")]);
  await slack.click();
  await expect.element(slack).not.toBeChecked();
  expect(shares()).toEqual([]);
});

test("of several accounts the person chooses one to share", async () => {
  const { slack, shares } = await openCommunication({ accounts: ["fern", "oak"] });
  await slack.click();
  await expect.element(page.getByText("Choose the account to share")).toBeVisible();
  // Opening the choice writes nothing yet.
  expect(shares()).toEqual([]);
  // Counts from zero, and the rows keep the order of the accounts: 0 is fern, 1 is oak.
  await button("Share").nth(1).click();
  await expect.element(button("Stop sharing")).toBeVisible();
  expect(shares()).toEqual([shareOf("robin", "oak")]);
});

test("everybody’s accounts are stopped at once only after a question", async () => {
  // One share of another member, one of somebody missing from `members`, and one of the viewer's.
  // A single foreign share is enough for the question.
  const mixed = [shareOf("priya", "press"), shareOf("left", "old"), shareOf("robin", "fern")];
  const { slack, shares } = await openCommunication({ accounts: ["fern"], shared: mixed });
  await expect.element(page.getByText("Former member")).toBeVisible();
  await slack.click();
  await button("Cancel").click();
  await expect.element(page.getByRole("alertdialog")).not.toBeInTheDocument();
  expect(shares()).toEqual(mixed);
  await slack.click();
  // Looked up inside the dialog, since the rows have buttons of the same name.
  await page.getByRole("alertdialog").getByRole("button", { name: "Stop sharing" }).click();
  await expect.element(slack).not.toBeChecked();
  expect(shares()).toEqual([]);
});

test("whoever is no admin any more can still take their own account back", async () => {
  const shared = [shareOf("robin", "fern"), shareOf("priya", "press")];
  await openCommunication({ accounts: ["fern"], shared, role: "member" });
  await expect.element(page.getByText("Shared by you")).toBeVisible();
  await expect.element(button("Stop sharing")).not.toBeInTheDocument();
  await button("Disconnect").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Disconnect" }).click();
  // The share is still listed, but its handle is missing from the loaded accounts, so the row
  // changes its text and loses its button.
  await expect.element(page.getByText("Slack is disconnected")).toBeVisible();
  await expect.element(button("Disconnect")).not.toBeInTheDocument();
});
