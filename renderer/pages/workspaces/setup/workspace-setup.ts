/*
 * Defines what can be chosen for a workspace and keeps such a choice in line with the catalogue.
 * Abilities are derived from the connectors that are available, partly from a fixed list and
 * partly generated. Normalizing then narrows a setup in steps: apps by the catalogue, abilities by
 * the apps that remain, defaults by the abilities that remain. The functions are pure and return
 * new values, so a setup passed in isn't altered.
 */
import type { BrandId } from "@/renderer/brands/brand-logos";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isShareableConnector, type SetupConnector } from "./setup-catalogue";

/** What a person chooses for a workspace. Each list holds keys in the order in which they were chosen. */
export type WorkspaceSetup = Readonly<{
  /** The connectors whose accounts are to be shared. */
  apps: readonly string[];
  /**
   * Keys of `WorkspaceAbility`. After normalizing, `defaults` holds no key that is missing here.
   */
  abilities: readonly string[];
  /** The abilities that are on in every chat of the workspace. */
  defaults: readonly string[];
  /** A value of `CODING_MODEL_CHOICES`. */
  codingModel: string;
}>;

/**
 * Also what the category list falls back on when it is given no `value`. "automatic" has to remain
 * one of the coding model choices.
 */
export const DEFAULT_WORKSPACE_SETUP: WorkspaceSetup = {
  apps: [],
  abilities: [],
  defaults: [],
  codingModel: "automatic",
};

export type CodingModelChoice = Readonly<{ value: string; label: string; brand?: BrandId }>;

export const CODING_MODEL_CHOICES: readonly CodingModelChoice[] = [
  { value: "automatic", label: rendererCopy["workspace.setup.models.automatic"] },
  { value: "gpt-6.1-sol", label: "GPT-6.1 Sol", brand: "openai" },
  { value: "gpt-6-astra", label: "GPT-6 Astra", brand: "openai" },
  { value: "claude-opus", label: "Claude Opus", brand: "claude" },
  { value: "claude-haiku", label: "Claude Haiku", brand: "claude" },
];

export type WorkspaceAbility = Readonly<{
  /**
   * Either a key of the fixed list or "connector:" followed by the connector's key. Setups refer
   * to abilities by it, so renaming one makes normalizing drop it from setups that hold the old
   * key.
   */
  key: string;
  /** The connector that it needs. */
  app?: string;
  title: string;
  detail: string;
}>;

/**
 * Entries without `app` are offered with whatever catalogue there is. The others wait for their
 * connector: "spend" appears once the service makes "ramp" available. Entries of the same app keep
 * their order from here.
 */
const SETUP_ABILITIES: readonly WorkspaceAbility[] = [
  {
    key: "memory",
    title: rendererCopy["workspace.setup.memory.learn"],
    detail: rendererCopy["workspace.setup.memory.learn_detail"],
  },
  {
    key: "decisions",
    title: rendererCopy["workspace.setup.abilities.decisions"],
    detail: rendererCopy["workspace.setup.abilities.decisions_detail"],
  },
  {
    key: "transcripts",
    title: rendererCopy["workspace.setup.abilities.transcripts"],
    detail: rendererCopy["workspace.setup.abilities.transcripts_detail"],
  },
  {
    key: "review",
    title: rendererCopy["workspace.setup.memory.review"],
    detail: rendererCopy["workspace.setup.memory.review_detail"],
  },
  {
    key: "retention",
    title: rendererCopy["workspace.setup.memory.retention"],
    detail: rendererCopy["workspace.setup.memory.retention_detail"],
  },
  {
    key: "reviews",
    app: "github",
    title: rendererCopy["workspace.setup.abilities.reviews"],
    detail: rendererCopy["workspace.setup.abilities.reviews_detail"],
  },
  {
    key: "prs",
    app: "github",
    title: rendererCopy["workspace.setup.abilities.prs"],
    detail: rendererCopy["workspace.setup.code.pr_permissions"],
  },
  {
    key: "brain",
    app: "notion",
    title: rendererCopy["workspace.setup.abilities.notion_save"],
    detail: rendererCopy["workspace.setup.abilities.notion_save_detail"],
  },
  {
    key: "documents",
    app: "drive",
    title: rendererCopy["workspace.setup.abilities.documents"],
    detail: rendererCopy["workspace.setup.abilities.documents_detail"],
  },
  {
    key: "tasks",
    app: "linear",
    title: rendererCopy["workspace.setup.abilities.tasks"],
    detail: rendererCopy["workspace.setup.abilities.tasks_detail"],
  },
  {
    key: "spend",
    app: "ramp",
    title: rendererCopy["workspace.setup.abilities.spend"],
    detail: rendererCopy["workspace.setup.abilities.spend_detail"],
  },
  {
    key: "meetings",
    app: "granola",
    title: rendererCopy["workspace.setup.abilities.follow_up"],
    detail: rendererCopy["workspace.setup.abilities.follow_up_detail"],
  },
];

/** What the assistant can do for a workspace with the connectors that can be used now. */
export function workspaceAbilities(catalogue: readonly SetupConnector[]): readonly WorkspaceAbility[] {
  // Connectors that aren't available contribute nothing. The rest follow in catalogue order, so
  // "github" gives "reviews" and "prs", and then "atlassian" gives "connector:atlassian".
  const usable = catalogue.filter(({ available }) => available);
  return [...SETUP_ABILITIES.filter(({ app }) => !app), ...usable.flatMap(abilitiesWith)];
}

function abilitiesWith({ key, title, detail }: SetupConnector): readonly WorkspaceAbility[] {
  const own = SETUP_ABILITIES.filter(({ app }) => app === key);
  // A shareable connector without abilities, such as "slack", returns an empty list here and so
  // gets no generic entry.
  if (own.length || isShareableConnector(key)) return own;
  // For the remaining connectors, one ability is made from the title. `||` rather than `??` lets
  // an empty summary from the service fall back to the general text too.
  return [
    {
      key: `connector:${key}`,
      app: key,
      title: rendererCopy["workspace.setup.connector.use"]({ name: title }),
      detail: detail || rendererCopy["workspace.setup.connector.detail"],
    },
  ];
}

/** Drops what the catalogue doesn't offer any more. */
export function normalizeWorkspaceSetup(
  setup: WorkspaceSetup,
  catalogue: readonly SetupConnector[],
): WorkspaceSetup {
  // The order of these steps matters, since each one filters by the result of an earlier one. From
  // apps ["slack", "github"], abilities ["reviews", "memory"] and defaults ["reviews"], the
  // built-in catalogue leaves apps ["slack"], then abilities ["memory"], and then no defaults.
  const shareable = catalogue.filter(({ key, available }) => available && isShareableConnector(key));
  const apps = setup.apps.filter((app) => shareable.some(({ key }) => key === app));
  // An ability passes if it needs no app or if its app was kept. Generated "connector:" abilities
  // don't get through, because they are made for connectors that can't be shared, and those aren't
  // in `apps`.
  const offered = workspaceAbilities(catalogue).filter(({ app }) => !app || apps.includes(app));
  const abilities = setup.abilities.filter((ability) => offered.some(({ key }) => key === ability));
  const defaults = setup.defaults.filter((ability) => abilities.includes(ability));
  // `codingModel` is carried over unchecked, so a value that is no longer among the choices
  // survives. The filters keep the order in which things were chosen.
  return { ...setup, apps, abilities, defaults };
}
