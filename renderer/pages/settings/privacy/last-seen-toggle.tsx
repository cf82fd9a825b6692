/*
 * Offers the switch for showing when somebody was last online, with a sentence above it on what
 * the setting does. The shared service hook reads and saves it through the presence store. The
 * sentence follows enabled while the switch follows chosen, so the two can differ. A message
 * appears under the group when the hook says that a change is unsaved.
 */
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PresenceStore } from "@/renderer/platform/presence/presence-store";
import { presenceQueryKeys } from "@/renderer/platform/query/query-keys";
import { useServiceSwitch } from "./use-service-switch";

type Props = Readonly<{ presence: Pick<PresenceStore, "visibility" | "setVisibility"> }>;

export function LastSeenToggle({ presence }: Props) {
  const track = useTrackAction();
  const { enabled, chosen, isSaving, isUnsaved, change } = useServiceSwitch({
    title: rendererCopy["settings.last_seen_online.toggle"],
    queryKey: presenceQueryKeys.visibility(),
    read: presence.visibility,
    save: presence.setVisibility,
  });
  // Unknown counts as on, which matches the switch's own fallback. It only picks a sentence to
  // take up the room: with enabled undefined the "on" text is laid out but hidden, and with false
  // the "off" text shows.
  const isOn = enabled ?? true;
  const effect = rendererCopy[isOn ? "settings.last_seen_online.on" : "settings.last_seen_online.off"];
  return (
    <>
      <OptionGroup
        title={rendererCopy["settings.last_seen_online.title"]}
        // It has its room before anybody knows whether it holds.
        description={
          <span style={{ visibility: enabled === undefined ? "hidden" : undefined }}>{effect}</span>
        }
      >
        <SwitchRow
          title={rendererCopy["settings.last_seen_online.toggle"]}
          checked={chosen ?? true}
          disabled={enabled === undefined}
          busy={isSaving}
          onCheckedChange={track("show_last_seen_online", change)}
        />
      </OptionGroup>
      <ValidationMessage>{isUnsaved && rendererCopy["thread_settings.save_error"]}</ValidationMessage>
    </>
  );
}
