/*
 * Exercises dialogs in their sizes, stacked inside each other, and with content that resists
 * closing or fails. Opens supplies the open state to a render function, which spreads it into a
 * Dialog. Parts that talk to their dialog through hooks are components of their own, rendered
 * beneath it. The section also shows a title block and a collapsible divider.
 */
import { useEffect, useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import {
  useDialogClose,
  useHoldDialogBusy,
  useHoldDialogUnsaved,
} from "@/renderer/design/composites/dialogs/dialog-frame-context";
import {
  DialogBody,
  DialogCloseButton,
  DialogFooter,
  DialogHeader,
  DialogHero,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import type { DialogSize } from "@/renderer/design/composites/dialogs/dialog-placement";
import { LabelledDivider } from "@/renderer/design/composites/dialogs/labelled-divider";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ArchiveIcon, FolderIcon, InviteIcon } from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { type OpenState, Opens } from "@/renderer/pages/component-gallery/opens";

/**
 * The keys are the sizes passed to Dialog and the values are the names shown. Object.entries
 * widens keys to string, hence the cast where the list is read.
 */
const SIZES = { small: "Small", compact: "Compact", tall: "Tall", large: "Large" } as const;
/**
 * Long enough to try leaving the form while it is busy.
 */
const SAVING_MS = 2000;

export default function DialogsSection() {
  const [isRevealed, setRevealed] = useState(true);
  return (
    <GallerySection
      title="Dialogs"
      intro="One modal at a time: what is at least as large becomes its next page."
    >
      <Example title="Sizes and stacking" note="Open one from inside another. Escape goes back a page.">
        <SizeOpeners />
      </Example>
      <Example
        title="Content"
        note="The form asks before it loses an edit, and can’t be left while it saves."
      >
        <Opens label="Form">
          {(state) => (
            <Dialog {...state} size="small">
              <FolderForm />
            </Dialog>
          )}
        </Opens>
        <Opens label="Hero">{(state) => <Invitation {...state} />}</Opens>
        <Opens label="Dark">{(state) => <Invitation {...state} colorScheme="dark" />}</Opens>
        <Opens label="Failing">
          {(state) => (
            <Dialog {...state} size="compact" title="A dialog that fails">
              <Failing />
            </Dialog>
          )}
        </Opens>
      </Example>
      <Example title="Title block" layout="column">
        <TitleBlock
          icon={ArchiveIcon}
          title="Nothing archived"
          actions={<Button size="small">Show chats</Button>}
        >
          Chats that you archive wait here until somebody writes in them again.
        </TitleBlock>
      </Example>
      <Example title="Reveal and labelled divider" layout="column">
        <Button variant="secondary" aria-expanded={isRevealed} onClick={() => setRevealed(!isRevealed)}>
          Other ways to sign in
        </Button>
        <Reveal open={isRevealed} gap={16}>
          <LabelledDivider inset="control">or</LabelledDivider>
        </Reveal>
      </Example>
    </GallerySection>
  );
}

/**
 * Renders itself inside each dialog, so stacking can go on to any depth and in any order of sizes.
 * The recursion ends only because the contents of a closed dialog aren't rendered; rendering them
 * early would never finish. Nested openers appear as rows, the outermost ones as buttons.
 */
function SizeOpeners({ asRows }: Readonly<{ asRows?: boolean }>) {
  return (Object.entries(SIZES) as [DialogSize, string][]).map(([size, name]) => (
    <Opens key={size} label={name} asRow={asRows}>
      {(state) => (
        <Dialog {...state} size={size}>
          <DialogHeader
            title={`${name} dialog`}
            description="One that is smaller than the first opens on top, any other as a page."
          />
          <DialogBody>
            <OptionGroup title="Open another">
              <SizeOpeners asRows />
            </OptionGroup>
          </DialogBody>
          <DialogFooter>
            <DialogCloseButton>Done</DialogCloseButton>
          </DialogFooter>
        </Dialog>
      )}
    </Opens>
  ));
}

/**
 * Has to be rendered inside a Dialog, since the two hold hooks report to the dialog around it. It
 * never really saves: each attempt runs for a while and then fails, which shows the busy state and
 * the alert in turn.
 */
function FolderForm() {
  const [name, setName] = useState("");
  // Moves from idle to running to failed, and from failed back to running when Save is pressed
  // again. The old alert disappears at that moment, because it is shown only in the failed state.
  const [saving, setSaving] = useState<"idle" | "running" | "failed">("idle");
  // Any text counts as an edit, even a single space. Emptying the field again lifts the hold.
  useHoldDialogUnsaved(name !== "");
  // Covers exactly the time the timer runs. The Cancel button is disabled by the same condition,
  // so the visible way out agrees with the hold.
  useHoldDialogBusy(saving === "running");
  // Depends on the saving state alone, so typing a name during the wait doesn't restart the timer.
  useEffect(() => {
    if (saving !== "running") return;
    const timer = setTimeout(() => setSaving("failed"), SAVING_MS);
    // Cancels the timer when the form goes away or the state changes, so no late failure is set on
    // a form that is gone.
    return () => clearTimeout(timer);
  }, [saving]);

  return (
    <>
      <DialogHeader
        title="New folder"
        description="Only you see your folders."
        mark={<FolderIcon size={20} />}
      />
      <DialogBody>
        <TextField size="regular" label="Name" value={name} onValueChange={setName} />
      </DialogBody>
      <DialogFooter
        alert={saving === "failed" && <Notice>Couldn’t save the folder. The gallery keeps nothing.</Notice>}
        primary={
          <Button loading={saving === "running"} onClick={() => setSaving("running")}>
            Save
          </Button>
        }
      >
        <DialogCloseButton disabled={saving === "running"}>Cancel</DialogCloseButton>
      </DialogFooter>
    </>
  );
}

/**
 * Takes the open state and the optional colour scheme as one set of props and hands them all to
 * the dialog. Without a scheme the dialog keeps its default look.
 */
function Invitation(props: OpenState & Readonly<{ colorScheme?: "dark" }>) {
  return (
    <Dialog {...props} size="small">
      <DialogBody>
        <DialogHero
          art={<InviteIcon size={40} />}
          title="Better with friends"
          description="Invite the people you write to most, and plan things together."
        />
      </DialogBody>
      <DialogFooter centerPrimary primary={<InviteButton />}>
        <DialogCloseButton>Not now</DialogCloseButton>
      </DialogFooter>
    </Dialog>
  );
}

/**
 * Separate from Invitation because the hook must run beneath the dialog that it closes. Called in
 * Invitation itself, it would run above that dialog and not find it.
 */
function InviteButton() {
  return <Button onClick={useDialogClose()}>Invite</Button>;
}

/**
 * The click only sets a flag, and the error is thrown by the render that follows. React's error
 * boundaries catch what is thrown while rendering but not what an event handler throws, so
 * throwing in the click would not show the failure being contained.
 */
function Failing() {
  const [fails, setFails] = useState(false);
  if (fails) throw new Error("The gallery’s dialog fails on request");
  return (
    <>
      <DialogHeader title="A dialog that fails" description="The failure stays inside it." />
      <DialogBody />
      <DialogFooter primary={<Button onClick={() => setFails(true)}>Fail now</Button>} />
    </>
  );
}
