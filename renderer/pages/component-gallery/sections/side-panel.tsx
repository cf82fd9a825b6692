/*
 * Shows a side panel working beside a long list. Area holds all the state: which tile was last
 * pressed, whether the panel is open, and whether it has reported itself expanded. A press on a
 * tile sets the first two together, and every way of closing goes through one function that clears
 * only the open flag. Pages supplies rows that push further pages, sharing the navigation stack
 * that Area creates and puts in context.
 */
import { type ReactNode, useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { SideCardButton } from "@/renderer/design/composites/layout/side-card-button";
import { SidePanel } from "@/renderer/design/composites/layout/side-panel";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import {
  CallIcon,
  FilesIcon,
  InfoIcon,
  PinIcon,
  RepliesIcon,
} from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { LongList } from "@/renderer/pages/component-gallery/long-list";
import { Opens } from "@/renderer/pages/component-gallery/opens";
import styles from "./side-panel.module.css";

/**
 * The const assertion keeps each entry's literal type, which the tile state below uses. Ids double
 * as React keys and as the panel's item id, so they must be unique.
 */
const TILES = [
  { id: "details", title: "Details", icon: InfoIcon },
  { id: "replies", title: "Replies", icon: RepliesIcon },
] as const;

export default function SidePanelSection() {
  return (
    <GallerySection
      title="Side panel"
      intro="A card beside the main area. It floats when that would get too narrow."
    >
      <Example
        title="Beside 2,000 rows"
        note="Open a tile, then drag the card’s edge or move it with the arrow keys."
        layout="bare"
        ground="canvas"
      >
        <Area>
          <LongList />
        </Area>
      </Example>
    </GallerySection>
  );
}

function Area({ children }: Readonly<{ children: ReactNode }>) {
  const stack = useNavStackModel();
  // Starts on the first tile rather than on nothing, so the panel has an id and a title even
  // before it is opened.
  const [tile, setTile] = useState<(typeof TILES)[number]>(TILES[0]);
  const [isOpen, setOpen] = useState(false);
  // Set by the panel's own expansion callback and handed back to it as its opaque prop.
  const [isCovered, setCovered] = useState(false);
  // Leaves the tile as it was, so the page keeps its title and content while the panel closes.
  const close = () => setOpen(false);

  const list = (
    <div className={styles.tiles}>
      {TILES.map((each) => (
        <div key={each.id} data-id={each.id}>
          <SideCardButton
            title={each.title}
            onClick={() => {
              // Both updates fall in one click handler, so React renders them together: the panel
              // does not open on the previous tile first.
              setTile(each);
              setOpen(true);
            }}
          >
            <span className={styles.tile}>
              <each.icon size={20} />
              {each.title}
            </span>
          </SideCardButton>
        </div>
      ))}
    </div>
  );

  // One stack model links NavStack with the pages under the context provider. Keying the outer
  // page by tile id remounts it when the tile changes, so pages opened under Details do not stay
  // open under Replies. Pressing the same tile again keeps them.
  return (
    <div className={styles.area}>
      {children}
      <SidePanel
        isOpen={isOpen}
        itemId={tile.id}
        list={list}
        listWidth={159}
        opaque={isCovered}
        onExpandedChange={setCovered}
        onDismiss={close}
      >
        <NavStack stack={stack} shown={isOpen} onClose={close} />
        <NavStackContext value={stack.host}>
          <NavPage
            key={tile.id}
            title={tile.title}
            expandable
            actions={<MenuItem icon={<PinIcon />}>Pin</MenuItem>}
            onBack={close}
          >
            <Pages />
          </NavPage>
        </NavStackContext>
      </SidePanel>
    </div>
  );
}

/**
 * Each Opens owns the open state of its row and passes it to a render function. NavPage has only a
 * back callback, which is turned into onOpenChange(false); Dialog takes the whole state by
 * spreading.
 */
function Pages() {
  return (
    <DialogBody>
      <OptionGroup title="Pages">
        <Opens label="Files" asRow>
          {({ open, onOpenChange }) => (
            <NavPage open={open} title="Files" onBack={() => onOpenChange(false)}>
              <TitleBlock icon={FilesIcon} title="No files yet">
                This page can’t be resized.
              </TitleBlock>
            </NavPage>
          )}
        </Opens>
        <Opens label="Call" asRow>
          {({ open, onOpenChange }) => (
            <NavPage open={open} title="Call" dark expandable onBack={() => onOpenChange(false)}>
              <TitleBlock icon={CallIcon}>A dark page takes the bar with it.</TitleBlock>
            </NavPage>
          )}
        </Opens>
        <Opens label="A dialog as a page" asRow>
          {(state) => (
            <Dialog {...state} panel>
              <DialogHeader title="Members" description="Anywhere else this would be a modal." />
            </Dialog>
          )}
        </Opens>
      </OptionGroup>
    </DialogBody>
  );
}
