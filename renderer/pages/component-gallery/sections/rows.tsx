/*
 * Shows the rows that settings lists are built from: plain and expanding rows, switches with
 * nested options, single and multiple choices, and the same rows in several layouts. Each example
 * component holds its own state in memory, so the lists don't influence each other and nothing is
 * stored. The constant lists feed more than one example, which is why their titles and values
 * double as keys into that state.
 */
import { useState } from "react";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Select } from "@/renderer/design/composites/fields/select";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { Button } from "@/renderer/design/foundation/buttons/button";
import {
  BrowserIcon,
  FolderIcon,
  KeyIcon,
  LocationIcon,
  MailIcon,
  MemoryIcon,
  NotificationsIcon,
  PersonIcon,
  SignOutIcon,
  StoreIcon,
} from "@/renderer/design/foundation/icons/icons";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";

/**
 * Used by the select in `Account` and by the choice rows in `Choices`. Each has its own state,
 * which starts at "sometimes" and must name one of these values to show a selection.
 */
const LEVELS = [
  { value: "rarely", label: "Rarely" },
  { value: "sometimes", label: "Sometimes" },
  { value: "often", label: "Often" },
];
/**
 * The title identifies a source everywhere: as React key, as the mark of the busy row and as the
 * key in the `shared` record. Renaming "Mail" or "Location" also means changing `Choices`, which
 * refers to both by title.
 */
const SOURCES = [
  { title: "Mail", detail: "Read and draft", Icon: MailIcon },
  { title: "Files", detail: "Two folders", Icon: FolderIcon },
  { title: "Browser", detail: "Signed in", Icon: BrowserIcon },
  { title: "Location", detail: "While in use", Icon: LocationIcon },
];
/**
 * `colorScheme` is set as the CSS property on the small preview alone, so picking a theme here
 * leaves the rest of the page as it is.
 */
const THEMES = [
  { label: "Light", colorScheme: "light" },
  { label: "Dark", colorScheme: "dark" },
];
/**
 * One column of at most 36rem. The minimum of 0 lets it shrink below the width of its content,
 * where a plain `1fr` would overflow a narrow window.
 */
const WIDE = { gridTemplateColumns: "minmax(0, 36rem)" };

export default function RowsSection() {
  // Holds the title of the row pressed last, without its layout. Pressing Mail or Files therefore
  // marks that row busy in all five layouts, while Browser and Location appear only among the
  // tiles, which take four sources instead of two. Nothing here ends the busy state; pressing a
  // different row moves it there.
  const [busy, setBusy] = useState("");
  return (
    <GallerySection title="Rows" intro="The lists that settings are made of.">
      <Example title="List" layout="column" ground="canvas">
        <Account />
      </Example>
      <Example title="Switches" layout="column" ground="canvas">
        <Switches />
      </Example>
      <Example title="Choices" layout="column" ground="canvas" style={WIDE}>
        <Choices />
      </Example>
      <Example
        title="Other layouts"
        note="A pressed row turns busy."
        layout="column"
        ground="canvas"
        style={WIDE}
      >
        {(["tiles", "grid", "column", "plain", "loose"] as const).map((layout) => (
          <OptionGroup key={layout} title={`As ${layout}`} layout={layout}>
            {SOURCES.slice(0, layout === "tiles" ? 4 : 2).map(({ Icon, ...source }) => (
              <Row
                key={source.title}
                {...source}
                leading={<Icon size={18} />}
                opens
                busy={busy === source.title}
                onClick={() => setBusy(source.title)}
              />
            ))}
          </OptionGroup>
        ))}
      </Example>
    </GallerySection>
  );
}

function Account() {
  // Drives both the row's `expanded` flag and its detail, which changes from a summary to the two
  // remembered lines, so the two can't disagree.
  const [isExpanded, setExpanded] = useState(false);
  const [level, setLevel] = useState("sometimes");
  // Changes nothing. Rows with this handler show a look, such as opening, adding, busy, disabled
  // or destructive, and lead nowhere.
  const press = () => {};
  return (
    <OptionGroup title="Account" description="These apply on all your devices.">
      <Row title="Profile" leading={<PersonIcon size={18} />} preview="Ada Okafor" opens onClick={press} />
      <Row title="Add an address" leading={<MailIcon size={18} />} adds onClick={press} />
      <Row
        title="Memory"
        detail={isExpanded ? "Prefers trains to planes\nWorks from Oslo" : "Two things remembered"}
        leading={<MemoryIcon size={18} />}
        multiline
        expanded={isExpanded}
        onClick={() => setExpanded(!isExpanded)}
      />
      <Row
        title="Suggestions"
        detail="How often your assistant speaks up by itself"
        leading={<NotificationsIcon size={18} />}
        action={<Select label="Suggestions" options={LEVELS} value={level} onValueChange={setLevel} />}
      />
      <Row title="Passkeys" leading={<KeyIcon size={18} />} opens busy onClick={press} />
      <Row title="Plan" leading={<StoreIcon size={18} />} opens disabled onClick={press} />
      <Row title="Sign out" leading={<SignOutIcon size={18} />} tone="destructive" onClick={press} />
    </OptionGroup>
  );
}

function Switches() {
  // One record for the switches and for the options nested under Mail. A key that is missing
  // counts as off, so memory, send and files start off although they aren't listed.
  const [on, setOn] = useState<Readonly<Record<string, boolean>>>({ mail: true, read: true, location: true });
  // Makes the pair of props that ties one switch to its key. It is spread into whole rows and into
  // nested options alike, so a new switch needs only a key that no other one uses.
  const setting = (key: string) => ({
    checked: on[key] ?? false,
    // Copies the other entries first; without that, changing one switch would turn off the rest.
    // Switching Mail off changes only `mail`, so `read` and `send` keep their values for when it
    // comes back on.
    onCheckedChange: (checked: boolean) => setOn({ ...on, [key]: checked }),
  });
  return (
    <OptionGroup title="Access">
      <SwitchRow
        title="Memory"
        detail="Remembers what matters from this chat"
        leading={<MemoryIcon size={18} />}
        {...setting("memory")}
      />
      <SwitchRow
        title="Mail"
        leading={<MailIcon size={18} />}
        {...setting("mail")}
        options={[
          { key: "read", title: "Read messages", ...setting("read") },
          { key: "send", title: "Send messages", detail: "Always asks first", ...setting("send") },
          {
            key: "account",
            title: "ada@example.com",
            action: (
              <Button variant="secondary" size="small">
                Change
              </Button>
            ),
          },
        ]}
      />
      <SwitchRow title="Files" leading={<FolderIcon size={18} />} busy {...setting("files")} />
      <SwitchRow
        title="Location"
        detail="Set by your workspace"
        leading={<LocationIcon size={18} />}
        disabled
        {...setting("location")}
      />
    </OptionGroup>
  );
}

function Choices() {
  // Independent of the level in `Account`, although both start alike: a change in one list doesn't
  // show in the other.
  const [level, setLevel] = useState("sometimes");
  // Holds the label, "Light" or "Dark", and not the `colorScheme` value, because the rows compare
  // it with their label.
  const [theme, setTheme] = useState("Light");
  // Several sources can be on at once, hence a record by title instead of a single value. Missing
  // titles count as off: the first press on Files finds undefined and stores true, the next one
  // stores false. Mail starts on.
  const [shared, setShared] = useState<Readonly<Record<string, boolean>>>({ Mail: true });
  return (
    <>
      <OptionGroup title="One of several" isChoice>
        {LEVELS.map(({ value, label }) => (
          <ChoiceRow
            key={value}
            name="level"
            label={label}
            checked={level === value}
            onChange={() => setLevel(value)}
          />
        ))}
      </OptionGroup>
      <OptionGroup title="Any of several" isChoice="multiple" layout="grid">
        {SOURCES.map(({ title, detail, Icon }) => (
          <ChoiceRow
            key={title}
            multiple
            label={title}
            detail={detail}
            leading={<Icon size={18} />}
            disabled={title === "Location"}
            checked={shared[title] ?? false}
            onChange={() => setShared({ ...shared, [title]: !shared[title] })}
          />
        ))}
      </OptionGroup>
      <OptionGroup title="With previews" isChoice layout="grid">
        {THEMES.map(({ label, colorScheme }) => (
          <ChoiceRow
            key={label}
            name="theme"
            label={label}
            checked={theme === label}
            onChange={() => setTheme(label)}
            preview={<span style={{ colorScheme, height: 72, borderRadius: 8, background: COLORS.card }} />}
          />
        ))}
      </OptionGroup>
    </>
  );
}
