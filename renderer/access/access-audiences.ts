import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import type { AccessPreset } from "@/renderer/platform/people/access-permissions";
import { PRESET_ICONS, PRESET_LABELS } from "./access-copy";
import {
  type AccessGrant,
  applyPreset,
  isCustomized,
  type ListedHandles,
  sameGrant,
  withMemoryMode,
} from "./access-grant";

/** A choice that the panel offers: a preset, or one with a difference. */
export type AccessAudience = Readonly<{
  label: string;
  Icon: IconComponent;
  preset: AccessPreset;
  adjust?(grant: AccessGrant): AccessGrant;
}>;

/** Private memory is never part of a quick choice. The person picks it in the memory chooser. */
export const ACCESS_AUDIENCES: readonly AccessAudience[] = [
  { label: PRESET_LABELS.minimal, Icon: PRESET_ICONS.minimal, preset: "minimal" },
  {
    label: PRESET_LABELS.full,
    Icon: PRESET_ICONS.full,
    preset: "full",
    adjust: (grant) => withMemoryMode(grant, "public"),
  },
];

export function audienceGrant(
  { preset, adjust }: AccessAudience,
  grant: AccessGrant,
  listed: ListedHandles,
): AccessGrant {
  const chosen = applyPreset(grant, preset, listed);
  return adjust ? adjust(chosen) : chosen;
}

export function matchingAudiences(grant: AccessGrant, listed: ListedHandles): readonly AccessAudience[] {
  return ACCESS_AUDIENCES.filter((audience) =>
    audience.adjust
      ? sameGrant(audienceGrant(audience, grant, listed), grant)
      : audience.preset === grant.preset && !isCustomized(grant, listed),
  );
}
