/*
 * Shows search fields, a searchable command list and key hints. The list appears twice, in place
 * and in a dialog, and each copy filters the same constant groups by its own query. Choosing a
 * command in either goes back to one function of the section, which closes the dialog and names
 * the command in a toast. The commands are samples, so nothing else happens.
 */
import { useState } from "react";
import { CommandList } from "@/renderer/design/composites/menus/command-list";
import { KeyHint } from "@/renderer/design/composites/menus/key-hint";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  ArchiveIcon,
  ChatIcon,
  ComposeIcon,
  FilterIcon,
  PeopleIcon,
  SettingsIcon,
  SidebarIcon,
} from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { ariaKeyShortcuts, shortcutParts } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { Example, GallerySection, Row } from "@/renderer/pages/component-gallery/gallery-section";
import { searchKey } from "@/renderer/platform/localization/search-key";

type Command = Readonly<{
  /**
   * The only text that is searched, and the React key, so it must be unique within its group.
   */
  title: string;
  Icon: IconComponent;
  /**
   * Shown but not searched: "train" finds nothing, although the detail of one chat contains that
   * word.
   */
  detail?: string;
  aside?: string;
  /**
   * In the platform-neutral form, such as "Mod+N". `Palette` turns it into key caps and into the
   * value for assistive technology, but registers no hotkey for it.
   */
  chord?: string;
  disabled?: boolean;
}>;
/**
 * Also the shape that the filter in `Palette` produces, so full and filtered groups are rendered
 * by the same code.
 */
type CommandGroup = Readonly<{ label: string; items: readonly Command[] }>;

const GROUPS: readonly CommandGroup[] = [
  {
    label: "Chats",
    items: [
      {
        title: "Maya Okafor",
        Icon: ChatIcon,
        detail: "See you at eight, and bring the map if you find it",
        aside: "9:41",
      },
      {
        title: "Weekend in Porto",
        Icon: PeopleIcon,
        detail: "Jonas: The train leaves at noon",
        aside: "Tue",
      },
      { title: "Book club", Icon: PeopleIcon, detail: "Priya: Chapter six, no further", aside: "Mon" },
    ],
  },
  {
    label: "Commands",
    items: [
      { title: "New chat", Icon: ComposeIcon, chord: "Mod+N" },
      { title: "Hide sidebar", Icon: SidebarIcon, chord: "Mod+B" },
      { title: "Archive chat", Icon: ArchiveIcon, disabled: true },
      { title: "Settings", Icon: SettingsIcon, chord: "Mod+," },
    ],
  },
];
/**
 * Shown in the footer of the dialog only; the list in place has none.
 */
const HINTS = [
  { keys: ["↑", "↓"], label: "Move" },
  { keys: ["↩"], label: "Open" },
  { keys: ["Esc"], label: "Close" },
];

export default function SearchSection() {
  const toast = useToast();
  // Starts with text while the second field starts empty, so both states of a search field are
  // visible at once.
  const [text, setText] = useState("Porto");
  const [filtered, setFiltered] = useState("");
  const [isOpen, setOpen] = useState(false);
  const [showsHints, setShowsHints] = useState(true);
  // Serves both lists. For the one in place the dialog is already closed, and setting it closed
  // again changes nothing.
  const run = ({ title }: Command) => {
    setOpen(false);
    toast.show({ message: title });
  };

  return (
    <GallerySection
      title="Search and commands"
      intro="Escape first empties the field, and only then closes what holds it."
    >
      <Example title="Search field" layout="column">
        <SearchField label="Search messages" value={text} onValueChange={setText} />
        <SearchField
          label="Search chats"
          value={filtered}
          onValueChange={setFiltered}
          overMaterial
          trailing={
            <IconButton label="Filter" size="compact">
              <FilterIcon size={14} />
            </IconButton>
          }
        />
      </Example>
      <Example title="Command list" note="In place, and in a dialog of its own." layout="column">
        <Palette onRun={run} />
        <Row>
          <Button variant="secondary" onClick={() => setOpen(true)}>
            Open the command menu
          </Button>
        </Row>
        <CommandList.Dialog label="Command menu" open={isOpen} onOpenChange={setOpen}>
          <Palette onRun={run} />
          <CommandList.Footer hints={HINTS} />
        </CommandList.Dialog>
      </Example>
      <Example title="Key hint" note="Plain caps, and hints that appear after a moment.">
        <CommandList.Shortcut keys={shortcutParts("Mod+Shift+K")} />
        <Button
          variant="secondary"
          size="small"
          aria-pressed={showsHints}
          onClick={() => setShowsHints(!showsHints)}
        >
          Show hints
        </Button>
        {[1, 2, 3].map((digit) => (
          <KeyHint key={digit} shown={showsHints}>
            {digit}
          </KeyHint>
        ))}
      </Example>
    </GallerySection>
  );
}

/**
 * Keeps the query to itself and reports only the chosen command. The copy on the page and the one
 * in the dialog therefore search independently, and the caller decides what running a command
 * means.
 */
function Palette({ onRun }: Readonly<{ onRun(command: Command): void }>) {
  const [query, setQuery] = useState("");
  // Title and query both pass through `searchKey`, so they are compared in the same form, and
  // spaces around the query don't count. For "chat" no title in the first group matches, while New
  // chat and Archive chat do in the second. The last filter then drops the first group altogether;
  // otherwise its heading would stand over an empty list.
  const groups = GROUPS.map(({ label, items }) => ({
    label,
    items: items.filter(({ title }) => searchKey(title).includes(searchKey(query.trim()))),
  })).filter(({ items }) => items.length > 0);

  // The root receives the groups already filtered, the list hands over one group at a time, and
  // the collection one command of that group. The status line needs both a query and at least one
  // match, so it isn't shown when nothing was found. Props that depend on a chord stay undefined
  // for commands without one.
  return (
    <CommandList.Root items={groups} value={query} onValueChange={setQuery}>
      <CommandList.Panel>
        <CommandList.Input label="Search chats and commands" />
        <CommandList.Empty>Nothing found</CommandList.Empty>
        <CommandList.List>
          {({ label, items }: CommandGroup) => (
            <CommandList.Group key={label} items={items}>
              <CommandList.GroupLabel>{label}</CommandList.GroupLabel>
              <CommandList.Collection>
                {(command: Command) => (
                  <CommandList.Item
                    key={command.title}
                    value={command}
                    icon={<command.Icon />}
                    title={command.title}
                    detail={command.detail}
                    aside={command.aside}
                    disabled={command.disabled}
                    keyShortcuts={command.chord && ariaKeyShortcuts(command.chord)}
                    trailing={command.chord && <CommandList.Shortcut keys={shortcutParts(command.chord)} />}
                    onClick={() => onRun(command)}
                  />
                )}
              </CommandList.Collection>
            </CommandList.Group>
          )}
        </CommandList.List>
        <CommandList.Status>
          {query && groups.length > 0 && "Messages aren’t searched here."}
        </CommandList.Status>
      </CommandList.Panel>
    </CommandList.Root>
  );
}
