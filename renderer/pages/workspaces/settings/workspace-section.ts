/*
 * Holds what the sections of a workspace's settings share: the props that they take, the keys that
 * tell them apart, and the texts looked up by section or role. The section keys take in the setup
 * categories, so a category added to the catalogue's type fails to compile here until it has a
 * screen name.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import type { SetupCategoryKey } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

/** What every section needs. */
export type WorkspaceSectionProps = Readonly<{
  session: AccountSession;
  workspace: Workspace;
  /** Shows what a change has answered. Without that, the workspace is read again. */
  onChanged(workspace?: Workspace): unknown;
}>;

/** A section of a workspace's settings. */
export type WorkspaceSection = "general" | "people" | "defaults" | SetupCategoryKey;

/** Their names in analytics. */
export const WORKSPACE_SECTION_SCREENS: Readonly<Record<WorkspaceSection, string>> = {
  general: "WorkspaceGeneral",
  people: "WorkspacePeople",
  defaults: "WorkspaceDefaults",
  coding: "WorkspaceCoding",
  data: "WorkspaceData",
  finance: "WorkspaceFinance",
  knowledge: "WorkspaceKnowledge",
  communication: "WorkspaceCommunication",
};

export const WORKSPACE_ROLE_LABELS = {
  owner: rendererCopy["workspace.role.owner"],
  admin: rendererCopy["workspace.role.admin"],
  member: rendererCopy["workspace.role.member"],
} as const;

export function workspacePersonCount({ members }: Pick<Workspace, "members">): string {
  // Members with another status are left out: two active ones and one that isn't active make a
  // count of 2.
  const count = members.filter(({ status }) => status === "active").length;
  return rendererCopy["user.name_list.person_count"]({ count });
}
