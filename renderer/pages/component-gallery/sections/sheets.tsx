/*
 * Shows modal surfaces: a short form in a sheet, a sheet with a long text, and a picture viewer
 * from which the same form can be opened. Whoever opens a surface owns its open state and passes
 * it down as props. The form keeps a saved name and a draft side by side, and the difference
 * between them tells the sheet whether there is something to lose.
 */
import { useState } from "react";
import { AlertDialog } from "@/renderer/design/composites/dialogs/alert-dialog";
import { DialogCloseButton } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { EditIcon, PolicyIcon } from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { type OpenState, Opens } from "@/renderer/pages/component-gallery/opens";
import styles from "./sheets.module.css";

/**
 * The numbers 1 to 16, each used as React key and printed before its paragraph.
 */
const PARAGRAPHS = Array.from({ length: 16 }, (_, index) => index + 1);

export default function SheetsSection() {
  return (
    <GallerySection title="Sheets and viewer" intro="Modal surfaces that never stack.">
      <Example title="Sheet" note="As high as its content, up to a limit; then the body scrolls.">
        <Opens label="Short form">{(state) => <Rename {...state} />}</Opens>
        <Opens label="Long text">
          {(state) => (
            <Sheet
              {...state}
              title="House rules"
              description="Last changed in March"
              mark={<PolicyIcon size={20} />}
              closeLabel="Close"
            >
              {PARAGRAPHS.map((number) => (
                <p key={number} className={styles.paragraph}>
                  {number}. Write as you would speak, answer when you can, and leave a group when it no longer
                  concerns you. Nobody will mind.
                </p>
              ))}
            </Sheet>
          )}
        </Opens>
      </Example>
      <Example title="Viewer" note="A press beside the picture closes it.">
        <Opens label="View picture">{(state) => <Viewer {...state} />}</Opens>
      </Example>
    </GallerySection>
  );
}

/**
 * Used on its own and inside `Viewer`. Each use has its own saved name, so renaming in one doesn't
 * show in the other.
 */
function Rename(state: OpenState) {
  const [saved, setSaved] = useState("Weekend plans");
  // Takes the saved name on the first render only. After that `save` and `onDiscard` are what
  // bring the two together again.
  const [name, setName] = useState(saved);
  // Both updates land in one render, so the sheet closes with `unsaved` already false. Change
  // "Weekend plans" to "Trip" and `unsaved` is true; saving makes both values "Trip", while
  // discarding sets the draft back to "Weekend plans".
  function save() {
    setSaved(name);
    state.onOpenChange(false);
  }
  return (
    <Sheet
      {...state}
      title="Rename"
      description="Everybody in the chat sees the new name."
      closeLabel="Close"
      unsaved={name !== saved}
      onDiscard={() => setName(saved)}
      primary={<Button onClick={save}>Save</Button>}
      actions={<DialogCloseButton>Cancel</DialogCloseButton>}
    >
      <TextField size="regular" label="Name" value={name} onValueChange={setName} />
    </Sheet>
  );
}

function Viewer(state: OpenState) {
  // Separate from the viewer's own open state, so setting it when the form closes doesn't close
  // the picture behind it.
  const [isRenaming, setRenaming] = useState(false);
  return (
    <AlertDialog
      {...state}
      title="Evening sky"
      actions={
        <IconButton label="Rename" variant="tint" tooltipSide="bottom" onClick={() => setRenaming(true)}>
          <EditIcon />
        </IconButton>
      }
    >
      <div className={styles.picture} role="img" aria-label="A sky that fades from blue to peach" />
      <Rename open={isRenaming} onOpenChange={setRenaming} />
    </AlertDialog>
  );
}
