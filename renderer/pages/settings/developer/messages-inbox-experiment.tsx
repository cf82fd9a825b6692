/*
 * Draws one switch for a locally stored boolean setting and reports each change as an action.
 */
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { useStore } from "@/renderer/platform/state/use-store";

/** Whether the computer's own Messages stand among the chats. */
export function MessagesInboxExperiment({ flag }: Readonly<{ flag: LocalSetting<boolean> }>) {
  const track = useTrackAction();
  // The switch reads the setting through the store, so it also follows changes made elsewhere. The
  // setter is handed over detached from its object, so it must work without its "this".
  return (
    <OptionGroup title={rendererCopy["messages_inbox.experiments"]}>
      <SwitchRow
        title={rendererCopy["messages_inbox.flag.title"]}
        detail={rendererCopy["messages_inbox.flag.description"]}
        checked={useStore(flag)}
        onCheckedChange={track("messages_inbox", flag.set)}
      />
    </OptionGroup>
  );
}
