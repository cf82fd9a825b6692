/*
 * Asks in a sheet which screen or window to share. `useShareSources` supplies a phase, which
 * decides both what the body shows and which main button the sheet gets. The button and the list
 * end in the same `share`, so a press, a double click and Enter are tracked and guarded alike.
 * Sharing leaves the closing to the caller, while Cancel and the way to the settings close the
 * sheet here.
 */
import type { DisplaySources } from "@/packages/desktop-contract/display-capture";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ShareSourceList } from "./share-source-list";
import { useShareSources } from "./use-share-sources";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  list(): Promise<DisplaySources>;
  /** The id of what is shared now. */
  current?: string | undefined;
  /** The caller closes the picker and shares the source. */
  onShare(id: string): void;
  /** Where the system lets its user allow recordings of the screen. */
  openSettings?: (() => void) | undefined;
}>;

export function ScreenSharePicker({ open, onOpenChange, list, current, onShare, openSettings }: Props) {
  const track = useTrackAction();
  const sources = useShareSources({ open, list, current });
  const { phase, chosen, retry } = sources;
  // A second press can land while the sheet fades.
  const share = (id: string) => open && track("call_screen_share", () => onShare(id))();
  // Closes the sheet first, so it doesn't wait behind the settings. The press is guarded by `open`
  // at the button, like `share`.
  const leaveForSettings = track("call_screen_settings", () => {
    onOpenChange(false);
    openSettings?.();
  });

  // One entry for each phase. While listing there is no main button, and a denied screen has one
  // only if the caller can open the settings. In the denied phase the second Cancel button goes
  // too, which leaves that to the sheet's own.
  const primary = {
    listing: undefined,
    allowed: (
      <Button disabled={!chosen} onClick={() => chosen && share(chosen.id)}>
        {rendererCopy["group_call.share_picker.share"]}
      </Button>
    ),
    denied: openSettings && (
      <Button onClick={() => open && leaveForSettings()}>
        {rendererCopy["common.action.open_settings"]}
      </Button>
    ),
    unavailable: <Button onClick={retry}>{rendererCopy["common.action.retry"]}</Button>,
  }[phase];

  return (
    <Sheet
      open={open}
      onOpenChange={onOpenChange}
      title={rendererCopy[current ? "group_call.share_picker.title_other" : "group_call.share_picker.title"]}
      closeLabel={rendererCopy["common.action.cancel"]}
      primary={primary}
      centerPrimary={phase === "denied"}
      actions={
        phase !== "denied" && (
          <Button variant="secondary" onClick={() => onOpenChange(false)}>
            {rendererCopy["common.action.cancel"]}
          </Button>
        )
      }
    >
      <ShareSourceList sources={sources} onShare={share} />
    </Sheet>
  );
}
