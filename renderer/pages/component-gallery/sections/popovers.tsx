/*
 * Shows popovers opened by a press or by hovering: an emoji picker, a tabbed panel, short
 * information and cards about people. The section controls the first two itself, through one value
 * for which of them is open and one for the chosen emoji, so a choice made in either picker shows
 * in both and in the text beside them. The info popovers and hover cards are given no open state
 * from here.
 */
import { useState } from "react";
import { EmojiPicker } from "@/renderer/design/composites/menus/emoji/emoji-picker";
import { EmojiPickerPopover } from "@/renderer/design/composites/menus/emoji/emoji-picker-popover";
import { CardPreviewHost, HoverCard } from "@/renderer/design/composites/menus/hover-card";
import { InfoPopover } from "@/renderer/design/composites/menus/info-popover";
import { TabbedPopover } from "@/renderer/design/composites/menus/tabbed-popover";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import styles from "./popovers.module.css";

/**
 * The names serve as React keys too, so each may appear just once.
 */
const PEOPLE = ["Maya Okafor", "Jonas Lindqvist", "Priya Raman"];

export default function PopoversSection() {
  // One value for both popovers means that at most one is open: setting "tabs" while "emoji" is
  // showing closes the emoji picker in the same render. Two booleans would allow both at once.
  const [open, setOpen] = useState<"emoji" | "tabs">();
  // Undefined stands for no choice, and the text beside the buttons then reads "No emoji".
  const [emoji, setEmoji] = useState<string | undefined>("🎉");
  // Kept apart from `open`, and closing the popover doesn't reset it here, so the tab chosen last
  // is still selected at the next opening.
  const [tab, setTab] = useState("emoji");
  // These elements are used twice, in the People tab and in the Members popover. That works
  // because an element is only a description: React mounts separate copies in each place.
  const people = PEOPLE.map((name) => <Person key={name} name={name} />);

  return (
    <GallerySection title="Popovers" intro="More than a tooltip can say, beside what it is about.">
      <Example title="Emoji picker" note="Type to search, steer with the arrow keys, pick with Enter.">
        <EmojiPickerPopover
          label="Emoji"
          open={open === "emoji"}
          onOpenChange={(next) => setOpen(next ? "emoji" : undefined)}
          value={emoji}
          onValueChange={setEmoji}
          trigger={<Button variant="secondary">Choose an emoji</Button>}
        />
        <TabbedPopover
          label="Emoji and people"
          tabsLabel="Panel"
          open={open === "tabs"}
          onOpenChange={(next) => setOpen(next ? "tabs" : undefined)}
          tab={tab}
          onTabChange={setTab}
          tabs={[
            {
              value: "emoji",
              label: "Emoji",
              content: <EmojiPicker value={emoji} onValueChange={setEmoji} fills />,
            },
            { value: "people", label: "People", content: people },
          ]}
          trigger={<Button variant="secondary">With tabs</Button>}
        />
        <span>{emoji ?? "No emoji"}</span>
      </Example>
      <Example title="Info popover">
        <InfoPopover title="End-to-end encrypted" content="Only the people in this call can hear it.">
          <Button variant="secondary">On press</Button>
        </InfoPopover>
        <InfoPopover title="Members" content={people} openOnHover>
          <Button variant="secondary">Also on hover</Button>
        </InfoPopover>
      </Example>
      <Example
        title="Hover card"
        note="The first three share one card, which glides between them. The last has its own."
      >
        <div className={styles.triggers}>
          <CardPreviewHost>
            {PEOPLE.map((name) => (
              <HoverCard key={name} card={<Person name={name} />}>
                <Button variant="tertiary">{name}</Button>
              </HoverCard>
            ))}
          </CardPreviewHost>
          <HoverCard card={<Person name="Tomás Ferreira" />}>
            <Button variant="tertiary">Tomás Ferreira</Button>
          </HoverCard>
        </div>
      </Example>
    </GallerySection>
  );
}

/**
 * The name is also the avatar's seed, so a person gets the same seed in the tab, in the Members
 * popover and on a hover card.
 */
function Person({ name }: Readonly<{ name: string }>) {
  return (
    <div className={styles.person}>
      <Avatar name={name} seed={name} size={28} />
      {name}
    </div>
  );
}
