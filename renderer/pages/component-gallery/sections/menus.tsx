/*
 * Opens menus from buttons, from a row of options and from a right-click on a message. Their
 * contents are elements built anew on each render from the section's state, then passed to Menu or
 * ContextMenu. Choices write back through setters, so the next render shows them checked, while
 * commands do no more than raise a toast. The reaction picker appears in two menus but has one
 * state, so a pick in either shows in both.
 */
import { useState } from "react";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { Menu } from "@/renderer/design/composites/menus/menu";
import {
  MenuCheckboxItem,
  MenuGroup,
  MenuItem,
  MenuRadioGroup,
  MenuSeparator,
  Submenu,
} from "@/renderer/design/composites/menus/menu-items";
import { MenuOptionPicker } from "@/renderer/design/composites/menus/menu-option-picker";
import { CountBadge } from "@/renderer/design/composites/status/count-badge";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import {
  AddReactionIcon,
  ArchiveIcon,
  CopyActionIcon,
  DeleteIcon,
  FolderIcon,
  MuteIcon,
  PeopleIcon,
  PersonIcon,
  PinIcon,
  ReplyIcon,
} from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import styles from "./menus.module.css";

/**
 * The values are what the level state holds, so its starting value has to be one of them. A
 * description may be left out, as the last entry shows.
 */
const LEVELS = [
  { value: "all", label: "Everything", description: "Each new message" },
  { value: "mentions", label: "Mentions", description: "Only when someone names you" },
  { value: "none", label: "Nothing" },
];
/**
 * The icons and badges are elements made once, when the module loads, and reused on each render.
 * The counts are fixed.
 */
const SCOPES = [
  {
    value: "personal",
    label: "Personal",
    icon: <PersonIcon />,
    trailing: <CountBadge count={3} variant="quiet" />,
  },
  {
    value: "studio",
    label: "Studio",
    icon: <PeopleIcon />,
    trailing: <CountBadge count={120} variant="quiet" />,
  },
];
/**
 * The value is the emoji itself, which the section also prints beside the button. The label puts
 * it into words, for where a picture can't be read.
 */
const REACTIONS = [
  { value: "❤️", label: "Red heart" },
  { value: "👍", label: "Thumbs up" },
  { value: "😂", label: "Face with tears of joy" },
  { value: "🎉", label: "Party popper" },
  { value: "🔥", label: "Fire" },
];

export default function MenusSection() {
  const toast = useToast();
  // Starts true so the row is seen checked at first. Muting changes this flag and, unlike the
  // commands around it, raises no toast.
  const [isMuted, setMuted] = useState(true);
  const [level, setLevel] = useState("mentions");
  // Its menu puts the check at the end and sets closesOnPick. The one for level leaves both out,
  // so the two can be compared.
  const [scope, setScope] = useState("personal");
  // Undefined means that no reaction is chosen, which is how the picker clears it. The text beside
  // the button then falls back to "No reaction". An empty string would slip past that ?? and print
  // nothing.
  const [reaction, setReaction] = useState<string | undefined>("👍");
  // Returns a handler and doesn't show the toast itself. say("Pinned") runs during rendering, so
  // with one arrow fewer the toasts would come up on each render and not on a click.
  const say = (message: string) => () => toast.show({ message });

  // One element placed in two menus: alone in the horizontal row, and on top of the message menu.
  // React mounts it separately in each place, so the choice has to live in the section's state to
  // stay the same in both.
  const reactions = (
    <MenuOptionPicker
      label="Reactions"
      options={REACTIONS}
      value={reaction}
      onValueChange={setReaction}
      more={{ label: "More reactions", onClick: say("More reactions") }}
    />
  );
  // Holds a row of every kind: a command with a shortcut, a checkbox, a submenu, a disabled row
  // and a destructive one. Delete stands outside the labelled group, behind a separator. The
  // shortcut is text shown on the row, and pressing those keys isn't handled in this section. The
  // disabled row has no onClick, as it can't be picked.
  const chatMenu = (
    <>
      <MenuGroup label="Chat">
        <MenuItem icon={<PinIcon />} shortcut={formatShortcut("Mod+P")} onClick={say("Pinned")}>
          Pin
        </MenuItem>
        <MenuCheckboxItem icon={<MuteIcon />} checked={isMuted} onCheckedChange={setMuted}>
          Mute
        </MenuCheckboxItem>
        <Submenu icon={<FolderIcon />} label="Move to">
          <MenuItem onClick={say("Moved to Family")}>Family</MenuItem>
          <MenuItem onClick={say("Moved to Work")}>Work</MenuItem>
        </Submenu>
        <MenuItem icon={<ArchiveIcon />} disabled>
          Archive
        </MenuItem>
      </MenuGroup>
      <MenuSeparator />
      <MenuItem icon={<DeleteIcon />} destructive onClick={say("Deleted")}>
        Delete
      </MenuItem>
    </>
  );
  // Puts the reactions above the commands, with a separator between them. The article that opens
  // it has a tabIndex because the menu key acts on what has the focus, and an article can't take
  // the focus by itself.
  const messageMenu = (
    <>
      {reactions}
      <MenuSeparator />
      <MenuItem icon={<ReplyIcon />} onClick={say("Reply")}>
        Reply
      </MenuItem>
      <MenuItem icon={<CopyActionIcon />} shortcut={formatShortcut("Mod+C")} onClick={say("Copied")}>
        Copy
      </MenuItem>
    </>
  );

  return (
    <GallerySection title="Menus" intro="Arrow keys move, letters jump, Escape goes back to the trigger.">
      <Example title="Menu" note="Rows of every kind, and single choices with the check at either end.">
        <Menu menu={chatMenu}>
          <Button variant="secondary">Chat actions</Button>
        </Menu>
        <Menu
          menu={
            <MenuRadioGroup label="Notify me of" options={LEVELS} value={level} onValueChange={setLevel} />
          }
        >
          <Button variant="secondary">Notifications</Button>
        </Menu>
        <Menu
          align="end"
          menu={
            <MenuRadioGroup
              label="Show"
              options={SCOPES}
              value={scope}
              onValueChange={setScope}
              indicatorPosition="end"
              closesOnPick
            />
          }
        >
          <Button variant="secondary">Workspace</Button>
        </Menu>
      </Example>
      <Example title="Option row" note="It springs open. Picking the chosen option again clears it.">
        <Menu menu={reactions} orientation="horizontal" side="top" springs>
          <IconButton label="Add a reaction" variant="tint">
            <AddReactionIcon />
          </IconButton>
        </Menu>
        <span>{reaction ?? "No reaction"}</span>
      </Example>
      <Example
        title="Context menu"
        note="Right-click, touch and hold, or press the menu key. The link and selected text keep the system’s menu."
      >
        <ContextMenu menu={messageMenu}>
          {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the menu key opens the menu of what has the focus */}
          <article aria-label="Message from Maya" className={styles.bubble} tabIndex={0}>
            The table is booked for eight.{" "}
            <a href="https://example.com/" target="_blank" rel="noreferrer">
              Here’s the menu
            </a>
            .
          </article>
        </ContextMenu>
      </Example>
    </GallerySection>
  );
}
