/*
 * Draws a small button that names the current access grant and calls onOpen when pressed, or
 * nothing while there is no grant.
 */
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { PRESET_ICONS, PRESET_LABELS } from "./access-copy";
import { isCustomized } from "./access-grant";
import type { AccessPanelProps } from "./access-panel";
import { listedAccountHandles } from "./access-rows";

type Props = Pick<AccessPanelProps, "access" | "providers"> & Readonly<{ onOpen(): void }>;

/** The grant in a word, over the conversation. */
export function AccessChip({ access, providers, onOpen }: Props) {
  if (!access) return null;
  const Icon = PRESET_ICONS[access.preset];
  // The permissions can differ from the preset they started from, and then the preset's name would
  // mislead. The icon stays the preset's even so.
  const label = isCustomized(access, listedAccountHandles(providers))
    ? rendererCopy["thread_settings.access.customized"]
    : PRESET_LABELS[access.preset];
  return (
    <Button
      variant="secondary"
      size="small"
      leading={<Icon size={14} />}
      aria-label={`${rendererCopy["thread_settings.access.title"]}: ${label}`}
      aria-haspopup="dialog"
      onClick={onOpen}
    >
      {label}
    </Button>
  );
}
