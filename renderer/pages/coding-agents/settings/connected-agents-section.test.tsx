/*
 * Checks the agents section in a browser page, first with props given by hand and at the end
 * joined to a query client and a played API. The show helper renders the section with defaults
 * that do nothing and returns a way to render it again with other agents, which is how a test
 * plays an agent signing in. Elements are found by role and visible or accessible text, so a
 * change of the copy can break these tests.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import type { ComponentProps } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { ConnectedAgent } from "@/renderer/pages/coding-agents/agent-records";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { ConnectedAgentsSection } from "./connected-agents-section";
import { WorkspaceAgentsSection } from "./workspace-agents-section";

/**
 * The label doubles as the id, so agents in one test need different labels, and revoke is expected
 * to receive the label.
 */
const agent = (label: string, rest: Partial<ConnectedAgent> = {}): ConnectedAgent => ({
  id: label,
  label,
  createdAt: "2026-02-01T12:00:00Z",
  lastUsedAt: undefined,
  client: undefined,
  canWrite: true,
  allChats: false,
  ...rest,
});

type Props = ComponentProps<typeof ConnectedAgentsSection>;

async function show(props: Partial<Props> = {}) {
  const given: Props = {
    inventory: { kind: "known", agents: [] },
    retry: async () => {},
    mcpUrl: "https://api.example/api/v1/mcp",
    revoke: async () => {},
    install: undefined,
    awaitAgent: vi.fn(),
    ...props,
  };
  const { rerender } = await renderScreen(<ConnectedAgentsSection {...given} />);
  return {
    awaitAgent: given.awaitAgent,
    // Renders again with the same props except for the inventory, so state inside the section,
    // such as the note about an added agent, carries over.
    connected: (...agents: ConnectedAgent[]) =>
      rerender(<ConnectedAgentsSection {...given} inventory={{ kind: "known", agents }} />),
  };
}

/**
 * Without exact, "Revoke" would also match "Revoke Codex’s access".
 */
const press = (name: string) => page.getByRole("button", { name, exact: true }).click();
const group = (name: string) => page.getByRole("region", { name });

test("an agent that was added stays on offer, with what is left to do, until it has signed in", async () => {
  const install = vi.fn<NonNullable<Props["install"]>>(async () => "installed");
  const { awaitAgent, connected } = await show({ install });
  await press("Connect Claude Code");
  const note = page.getByText("Continue in your browser");
  await expect.element(note).toBeVisible();
  expect(install.mock.calls).toEqual([[{ tool: "claude", url: "https://api.example/api/v1/mcp" }]]);
  expect(awaitAgent).toHaveBeenCalledOnce();
  // An agent of another brand says nothing about Claude Code, so the note has to stay.
  await connected(agent("Codex"));
  await expect.element(note).toBeVisible();
  // The label names no brand here, so the match has to come from the client, "claude-code 2.1".
  await connected(agent("Codex"), agent("Work laptop", { client: "claude-code 2.1", allChats: true }));
  await expect.element(note).not.toBeInTheDocument();
  // With Claude Code and Codex both connected no preset is left, and the group isn't rendered at
  // all.
  await expect.element(group("Available")).not.toBeInTheDocument();
  await expect
    .element(page.getByText("Every chat · claude-code 2.1 · Connected Feb 1, 2026, not used yet"))
    .toBeVisible();
});

test.each([
  ["that the client can’t reach", undefined, undefined],
  ["that isn’t there", "missing", "Codex wasn’t found on this computer."],
  ["whose settings can’t be changed", "failed", "Vesk couldn’t be added to Codex."],
] as const)("the person adds to an agent %s themselves", async (_, outcome, notice) => {
  // An undefined outcome leaves install out altogether; a string is what install resolves to.
  await show({ install: outcome && (async () => outcome) });
  await press("Connect Codex");
  const sheet = page.getByRole("dialog", { name: "Set up Codex" });
  await expect
    .element(sheet.getByText("codex mcp add vesk --url https://api.example/api/v1/mcp"))
    .toBeVisible();
  if (notice) await expect.element(sheet.getByRole("alert")).toHaveTextContent(notice);
  else await expect.element(sheet.getByRole("alert")).not.toBeInTheDocument();
});

test("an agent that can’t be added doesn’t take the place of the setup that is open by then", async () => {
  // Held open so that the other setup can be opened while the install is still running.
  const adding = Promise.withResolvers<"failed">();
  await show({ install: () => adding.promise });
  await press("Connect Codex");
  await press("Connect another agent");
  // The Codex command contains this address as well, so only an exact match proves that the sheet
  // for another agent is the one on view.
  const address = page.getByRole("dialog").getByText("https://api.example/api/v1/mcp", { exact: true });
  await expect.element(address).toBeVisible();
  adding.resolve("failed");
  await expect.element(page.getByText("Vesk couldn’t be added to Codex.")).toBeVisible();
  await expect.element(address).toBeVisible();
});

test("a revoke that fails says so until the next one", async () => {
  const revoke = vi.fn<Props["revoke"]>(async () => {});
  // Applies to the first call alone; the second gets the default, which resolves.
  revoke.mockRejectedValueOnce(new Error("The answer was lost"));
  await show({ revoke, inventory: { kind: "known", agents: [agent("Codex")] } });
  await press("Revoke Codex’s access");
  await page
    .getByRole("alertdialog", { name: "Revoke Codex’s access?" })
    .getByRole("button", { name: "Revoke" })
    .click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("couldn’t be revoked");
  await press("Revoke Codex’s access");
  // Opening the question is enough to clear the message, before anything is confirmed.
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await press("Revoke");
  await expect.poll(() => revoke.mock.calls).toEqual([["Codex"], ["Codex"]]);
});

test("an agent is revoked also where the answer to that was lost", async () => {
  let tokens = [{ id: "one", label: "Codex", created_at: "2026-02-01T12:00:00Z" }];
  const { api } = playApi(({ method }) => {
    if (method === "GET") return { tokens };
    // The revoke takes effect and then its answer is lost, so the error alone can't tell the
    // client whether the agent is gone.
    tokens = [];
    return new TypeError("Failed to fetch");
  });
  const queryClient = createQueryClient();
  await renderScreen(
    <QueryClientProvider client={queryClient}>
      <WorkspaceAgentsSection session={{ api, queryClient }} install={undefined} />
    </QueryClientProvider>,
  );
  await press("Revoke Codex’s access");
  await press("Revoke");
  // A preset is on offer only while no connected agent has its brand, so this button shows that
  // Codex has left the list.
  await expect.element(page.getByRole("button", { name: "Connect Codex" })).toBeVisible();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
});
