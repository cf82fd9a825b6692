/*
 * Joins the add button, its menu and two file inputs, one for any file and one for pictures. The
 * menu's code comes on demand, so a press first records the wish to open, and the menu follows
 * when its rows are there. The inputs stand beside the menu and not in it, because they must
 * outlast its rows: a choice may be made long after the menu has closed.
 */
import { useRef, useState } from "react";
import { useComposer } from "@/renderer/composer/composer-context";
import { FileChooser } from "@/renderer/design/composites/fields/file-chooser";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AttachIcon } from "@/renderer/design/foundation/icons/icons";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import type { AddMenuInputs } from "./add-menu";
import { useAttachCommand } from "./use-attach-command";

const addMenu = onDemand(() => import("./add-menu"));

/** The composer's add button with its menu, and the `attach` command. */
export function AttachmentPicker(inputs: AddMenuInputs) {
  const { actions, meta } = useComposer();
  const track = useTrackAction();
  const anyFiles = useRef<HTMLInputElement>(null);
  const pictures = useRef<HTMLInputElement>(null);
  // The command goes past the menu, straight to the input that takes any file.
  useAttachCommand(anyFiles);

  // What the person wants, not what is shown: after a press this is true while the menu can still
  // be closed for lack of its rows.
  const [isWanted, setWanted] = useState(false);
  const rows = useOpenedOnDemand(addMenu, isWanted, () => setWanted(false));
  // For opening only. Closing sets the state directly, so it isn't tracked as another “attach”.
  const open = track("attach", () => setWanted(true));

  return (
    <>
      <FileChooser ref={anyFiles} onChoose={actions.attach} />
      <FileChooser ref={pictures} accept="image/*" onChoose={actions.attach} />
      <Menu
        // Not before its rows are there: the keyboard would have none to start on.
        open={isWanted && rows !== undefined}
        onOpenChange={(opens) => (opens ? open() : setWanted(false))}
        side="top"
        springs
        finalFocus={meta.field}
        menu={
          rows && (
            <rows.AddMenu
              {...inputs}
              onChooseFiles={() => anyFiles.current?.click()}
              onChoosePictures={() => pictures.current?.click()}
              onWrite={() => {
                setWanted(false);
                // It has the focus by the time that the letter is written.
                meta.field.current?.focus();
              }}
            />
          )
        }
      >
        <IconButton {...addMenu.aheadProps} label={rendererCopy["chat.attach.title"]} variant="tint">
          <AttachIcon />
        </IconButton>
      </Menu>
    </>
  );
}
