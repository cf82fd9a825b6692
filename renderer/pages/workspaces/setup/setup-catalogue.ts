import type { BrandId } from "@/renderer/brands/brand-logos";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ServerConnector } from "@/renderer/connectors/server-connector";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What a workspace is set up with: its tools by category, and which of them its members can share accounts of. */

export type SetupCategory = Readonly<{ key: SetupCategoryKey; title: string; detail: string }>;
export type SetupCategoryKey = "coding" | "data" | "finance" | "knowledge" | "communication";

export const WORKSPACE_SETUP_CATEGORIES: readonly SetupCategory[] = [
  {
    key: "coding",
    title: rendererCopy["workspace.setup.category.coding"],
    detail: rendererCopy["workspace.setup.category.coding_detail"],
  },
  {
    key: "data",
    title: rendererCopy["workspace.setup.category.data"],
    detail: rendererCopy["workspace.setup.category.data_detail"],
  },
  {
    key: "finance",
    title: rendererCopy["workspace.setup.category.finance"],
    detail: rendererCopy["workspace.setup.category.finance_detail"],
  },
  {
    key: "knowledge",
    title: rendererCopy["workspace.setup.category.knowledge"],
    detail: rendererCopy["workspace.setup.knowledge_detail"],
  },
  {
    key: "communication",
    title: rendererCopy["workspace.setup.category.communication"],
    detail: rendererCopy["workspace.setup.category.communication_detail"],
  },
];

export type SetupConnector = Readonly<{
  /** The service's id for it, without “mcp_”. */
  key: string;
  title: string;
  category: SetupCategoryKey;
  brand: BrandId;
  /** It can be used now. */
  available: boolean;
  detail?: string;
  iconUrl?: string;
}>;

/** Every connector that a workspace may ever have, in the order in which screens show them. */
export const WORKSPACE_SETUP_CONNECTORS: readonly SetupConnector[] = [
  usable("github", "GitHub", "coding"),
  usable("atlassian", "Atlassian", "coding"),
  planned("figma", "Figma", "coding"),
  planned("sentry", "Sentry", "coding"),
  usable("drive", "Google Drive", "data"),
  usable("sheets", "Google Sheets", "data"),
  usable("docs", "Google Docs", "data"),
  usable("box", "Box", "data"),
  usable("dropbox", "Dropbox", "data"),
  usable("zapier", "Zapier", "data"),
  planned("snowflake", "Snowflake", "data"),
  planned("databricks", "Databricks", "data"),
  planned("googlebigquery", "BigQuery", "data"),
  planned("supabase", "Supabase", "data"),
  planned("ramp", "Ramp", "finance"),
  planned("stripe", "Stripe", "finance"),
  planned("quickbooks", "QuickBooks", "finance"),
  planned("xero", "Xero", "finance"),
  usable("shopify", "Shopify", "finance"),
  usable("notion", "Notion", "knowledge"),
  usable("granola", "Granola", "knowledge"),
  {
    ...usable("confluence", "Confluence", "knowledge"),
    detail: rendererCopy["workspace.setup.connector.via"]({ name: "Atlassian" }),
  },
  usable("linear", "Linear", "knowledge"),
  usable("asana", "Asana", "knowledge"),
  usable("slack", "Slack", "communication"),
  planned("microsoft-teams", "Microsoft Teams", "communication"),
  planned("zoom", "Zoom", "communication"),
  planned("hubspot", "HubSpot", "communication"),
  planned("salesforce", "Salesforce", "communication"),
  planned("zendesk", "Zendesk", "communication"),
  planned("intercom", "Intercom", "communication"),
];

/** Of the app that a shared account belongs to. The service may share more than the catalogue knows. */
export function sharedAppTitle(source: string): string {
  if (source === "gmail") return rendererCopy["connectors.provider.mail"];
  return WORKSPACE_SETUP_CONNECTORS.find(({ key }) => key === source)?.title ?? source;
}

function usable(key: BrandId, title: string, category: SetupCategoryKey): SetupConnector {
  return { key, title, category, brand: key, available: true };
}

function planned(key: BrandId, title: string, category: SetupCategoryKey): SetupConnector {
  return { ...usable(key, title, category), available: false };
}

/** The providers whose accounts a workspace can share with its chats. */
export const SHAREABLE_CONNECTOR_KEYS = [
  "slack",
  "drive",
  "notion",
  "granola",
] as const satisfies readonly ConnectorProvider[];
export type ShareableConnectorKey = (typeof SHAREABLE_CONNECTOR_KEYS)[number];

/** What the assistant then does with them. */
export const SHAREABLE_CONNECTORS: Readonly<Record<ShareableConnectorKey, string>> = {
  slack: rendererCopy["workspace.setup.shareable.slack"],
  drive: rendererCopy["workspace.setup.shareable.drive"],
  notion: rendererCopy["workspace.setup.shareable.notion"],
  granola: rendererCopy["workspace.setup.shareable.granola"],
};

export function isShareableConnector(key: string): key is ShareableConnectorKey {
  return Object.hasOwn(SHAREABLE_CONNECTORS, key);
}

/** The connectors as the service knows them. It adds none, and it takes none away. */
export function mergeSetupCatalogue(servers: readonly ServerConnector[]): readonly SetupConnector[] {
  const rows = new Map(WORKSPACE_SETUP_CONNECTORS.map((row) => [row.key, row]));
  for (const { id, kind, summary, iconUrl, accounts, canConnect } of servers) {
    const row = kind === "mcp_add" ? undefined : rows.get(id.replace(/^mcp_/, ""));
    if (!row) continue;
    const available = row.available || canConnect || accounts.length > 0;
    rows.set(row.key, { ...row, detail: summary, iconUrl, available });
  }
  return [...rows.values()];
}
