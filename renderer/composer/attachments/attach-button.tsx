/*
 * Renders a button that clicks a file input and passes what was chosen to the composer's `attach`.
 * The button and the attach command share one ref to that input, so both lead to the same chooser.
 */
import { useRef } from "react";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { FileChooser } from "@/renderer/design/composites/fields/file-chooser";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AttachIcon } from "@/renderer/design/foundation/icons/icons";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useAttachCommand } from "./use-attach-command";

/** Leads straight to the person's files, where there is no room for the add menu. */
export function AttachButton() {
  const { actions } = useComposer();
  const files = useRef<HTMLInputElement>(null);
  // Null where the command has no key; the button then names no shortcut.
  const chord = useComposerState(({ keys }) => keys.attach);
  const track = useTrackAction();
  // Takes the ref and not its element, which isn't there yet during the first render.
  useAttachCommand(files);
  return (
    <>
      <FileChooser ref={files} onChoose={actions.attach} />
      <IconButton
        label={rendererCopy["settings.shortcuts.attach"]}
        shortcut={chord === null ? undefined : formatShortcut(chord)}
        variant="tint"
        onClick={track("attach", () => files.current?.click())}
      >
        <AttachIcon />
      </IconButton>
    </>
  );
}
