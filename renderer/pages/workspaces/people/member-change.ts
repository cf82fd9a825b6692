/*
 * Words the title and the detail for a change to a member. Both functions go through the same four
 * cases in the same order, so a new case belongs in both.
 */
import { WORKSPACE_ROLE_LABELS } from "@/renderer/pages/workspaces/settings/workspace-section";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WorkspaceMember, WorkspaceRole } from "@/renderer/platform/workspaces/workspace";

/** Without a role, the member is removed, or their invitation is taken back. */
export type MemberChange = Readonly<{ member: WorkspaceMember; name: string; role?: WorkspaceRole }>;

export function memberChangeTitle({ member, name, role }: MemberChange): string {
  // Ownership comes first, because the next check accepts any role.
  if (role === "owner") return rendererCopy["workspace.people.transfer_title"]({ name });
  if (role) return rendererCopy["workspace.people.role_title"]({ name, role: WORKSPACE_ROLE_LABELS[role] });
  // The status counts only when no role is given.
  if (member.status === "invited") return rendererCopy["workspace.people.cancel_title"]({ name });
  return rendererCopy["workspace.people.remove_title"]({ name });
}

export function memberChangeDetail({ member, role }: MemberChange): string {
  if (role === "owner") return rendererCopy["workspace.people.transfer_detail"];
  // The key is built from the role, so each role other than owner needs a `_detail` text of its
  // own.
  if (role) return rendererCopy[`workspace.people.${role}_detail`];
  if (member.status === "invited") return rendererCopy["workspace.people.cancel_detail"];
  return rendererCopy["workspace.people.remove_detail"];
}
