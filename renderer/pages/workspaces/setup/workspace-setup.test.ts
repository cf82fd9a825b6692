/*
 * Checks the path from the service's answer to a stored setup: merging servers into the catalogue,
 * deriving abilities from it, and dropping choices that it no longer supports. The tests share one
 * catalogue merged from no servers, which is the built-in list as it stands.
 */
import { expect, test } from "vitest";
import type { ServerConnector } from "@/renderer/connectors/server-connector";
import { isShareableConnector, mergeSetupCatalogue, WORKSPACE_SETUP_CONNECTORS } from "./setup-catalogue";
import { DEFAULT_WORKSPACE_SETUP, normalizeWorkspaceSetup, workspaceAbilities } from "./workspace-setup";

const BUILT_IN = mergeSetupCatalogue([]);
const ACCOUNT = { handle: "robin", label: "Robin", email: "", permissions: [], status: "connected" } as const;

// The servers cover the merge's cases in turn: an id with the "mcp_" prefix and one without, an
// entry of kind "mcp_add", the same connector twice, and one that the catalogue lacks.
test("takes from the service what it knows of a connector, and no others", () => {
  const catalogue = mergeSetupCatalogue([
    server("mcp_notion", { summary: "Pages", iconUrl: "https://vesk.example/notion.png", title: "Other" }),
    server("confluence", { summary: "Wiki" }),
    server("mcp_slack", { kind: "mcp_add", summary: "Add a server" }),
    server("stripe", { accounts: [ACCOUNT] }),
    server("stripe", { summary: "Payments" }),
    server("github"),
    server("airtable", { canConnect: true }),
  ]);
  const rowOf = (key: string) => catalogue.find((row) => row.key === key);

  expect(catalogue.map(({ key }) => key)).toEqual(WORKSPACE_SETUP_CONNECTORS.map(({ key }) => key));
  // The service's title "Other" is ignored; the detail and the icon are taken over.
  expect(rowOf("notion")).toMatchObject({
    title: "Notion",
    detail: "Pages",
    iconUrl: "https://vesk.example/notion.png",
  });
  expect(rowOf("confluence")?.detail).toBe("Wiki");
  expect(rowOf("slack")?.detail).toBeUndefined();
  // "stripe" is planned, and the first entry's account makes it available. The second has no
  // account, but it builds on the row that the first one left, so the connector stays available.
  expect(rowOf("stripe")).toMatchObject({ available: true, detail: "Payments" });
  expect(rowOf("github")?.available).toBe(true);
});

test("offers the abilities of the connectors that can be used", () => {
  // These need no connector, so they come first whatever the catalogue holds.
  const general = ["memory", "decisions", "transcripts", "review", "retention"];
  const slack = BUILT_IN.filter(({ key }) => key === "slack");
  // "slack" adds nothing: it has no ability of its own, and a shareable connector gets no generic
  // one.
  expect(workspaceAbilities(slack).map(({ key }) => key)).toEqual(general);
  // After the general ones, the order is that of the catalogue. "spend" is missing because its
  // connector, "ramp", is only planned.
  expect(workspaceAbilities(BUILT_IN).map(({ key }) => key)).toEqual([
    ...general,
    ...["reviews", "prs", "connector:atlassian", "documents", "connector:sheets", "connector:docs"],
    ...["connector:box", "connector:dropbox", "connector:zapier", "connector:shopify", "brain", "meetings"],
    ...["connector:confluence", "tasks", "connector:asana"],
  ]);
});

// "github" falls out because it can't be shared, and "reviews" goes with it. "documents" goes
// because "drive" wasn't chosen. "toString" stands for names that objects inherit, which a plain
// `in` check would accept.
test("keeps of a setup what can still be shared", () => {
  const setup = {
    apps: ["slack", "github", "notion", "toString"],
    abilities: ["brain", "reviews", "memory", "documents"],
    defaults: ["reviews", "memory"],
    codingModel: "retired-model",
  };
  expect(normalizeWorkspaceSetup(setup, BUILT_IN)).toEqual({
    apps: ["slack", "notion"],
    abilities: ["brain", "memory"],
    defaults: ["memory"],
    codingModel: "retired-model",
  });
  // With an empty catalogue no app is left, and of the abilities just "memory" remains, which
  // needs none.
  expect(normalizeWorkspaceSetup(setup, [])).toEqual({
    ...DEFAULT_WORKSPACE_SETUP,
    abilities: ["memory"],
    defaults: ["memory"],
    codingModel: "retired-model",
  });
  expect(isShareableConnector("toString")).toBe(false);
});

/**
 * `kind` is left out, so that an entry counts as an existing connector unless a test says
 * otherwise.
 */
function server(id: string, connector: Partial<ServerConnector> = {}): ServerConnector {
  return { id, title: id, summary: "", accounts: [], canConnect: false, ...connector };
}
