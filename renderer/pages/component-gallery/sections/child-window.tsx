/*
 * Demonstrates that popups opened by content drawn into another window appear in that window. An
 * iframe plays the other window: once it is mounted, a portal renders the call controls into it
 * while they stay part of this React tree. The controls then offer one of each popup kind to try:
 * menu, popover, dialog, tooltip, select and confirmation.
 */
import { useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogFill, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Select } from "@/renderer/design/composites/fields/select";
import { InfoPopover } from "@/renderer/design/composites/menus/info-popover";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ChildWindowPortal } from "@/renderer/design/foundation/overlays/child-window-portal";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { Example, GallerySection, Row } from "@/renderer/pages/component-gallery/gallery-section";
import { Opens } from "@/renderer/pages/component-gallery/opens";
import styles from "./child-window.module.css";

/**
 * The value "built-in" is also the select's starting value in CallControls, so the two have to
 * change together.
 */
const MICROPHONES = [
  { value: "built-in", label: "Built-in" },
  { value: "headset", label: "Headset" },
];

export default function ChildWindowSection() {
  const [isShown, setShown] = useState(false);
  // The element is kept in state, not in a ref object, because its arrival has to cause another
  // render: the portal needs a contentWindow, which exists only after the iframe is in the page.
  // When the iframe is removed, React calls the setter with null, and the portal goes with it.
  const [frame, setFrame] = useState<HTMLIFrameElement | null>(null);
  return (
    <GallerySection
      title="Child window"
      intro="What the page draws into another window opens its popups there."
    >
      <Example title="Popups" note="A frame stands in for the window: the host allows the gallery none.">
        <Button variant="secondary" aria-expanded={isShown} onClick={() => setShown(!isShown)}>
          Show the window
        </Button>
        {isShown && <iframe ref={setFrame} title="Child window" className={styles.frame} />}
        {frame?.contentWindow && (
          <ChildWindowPortal window={frame.contentWindow}>
            <main className={styles.content}>
              <CallControls />
            </main>
          </ChildWindowPortal>
        )}
      </Example>
    </GallerySection>
  );
}

/**
 * Lives only as long as the frame is shown. Hiding the frame unmounts it, so showing it again
 * starts with the built-in microphone and no open question.
 */
function CallControls() {
  const [microphone, setMicrophone] = useState("built-in");
  // The menu item only raises this flag. The confirmation is a sibling of the menu and not part of
  // its content, so it doesn't depend on the menu staying open after the click.
  const [isAsking, setAsking] = useState(false);
  return (
    <Row>
      <Menu menu={<MenuItem onClick={() => setAsking(true)}>End the call…</MenuItem>}>
        <Button variant="secondary">Menu</Button>
      </Menu>
      <InfoPopover title="Encrypted" content="Only the people in this call can hear it.">
        <Button variant="secondary">Popover</Button>
      </InfoPopover>
      <Opens label="Dialog">
        {(state) => (
          <Dialog {...state} size="compact">
            <DialogHeader title="People" />
            <DialogFill>
              <CenterBox>Nobody else is here yet.</CenterBox>
            </DialogFill>
          </Dialog>
        )}
      </Opens>
      <Tooltip label="Raise your hand" shortcut="H" side="bottom">
        <Button variant="secondary">Tooltip</Button>
      </Tooltip>
      <Select label="Microphone" options={MICROPHONES} value={microphone} onValueChange={setMicrophone} />
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title="End the call for everyone?"
        confirmLabel="End call"
        onConfirm={() => {}}
      />
    </Row>
  );
}
