import { memoryModeOf } from "@/renderer/access/access-grant";
import type { AccessPermissions, AccessPreset } from "@/renderer/platform/people/access-permissions";

/** What a workspace's defaults are called once they allow this. Nobody can set `full` for others. */
export function presetOfPermissions(permissions: AccessPermissions): AccessPreset {
  const { calendar, gmail, location } = permissions;
  const isPersonal = calendar || gmail || location || memoryModeOf(permissions) !== "none";
  return isPersonal ? "personalized" : "minimal";
}
