/*
 * Sets the button family side by side: plain, icon, glass, row, inline text and segmented
 * controls, each in the states worth comparing. Two tables of variants are mapped to rows, so the
 * columns line up and a state can be read down the variants. Three pieces of local state keep the
 * pin, the morphing label and the range working; the other buttons have no handler and are there
 * to be looked at, hovered and focused.
 */
import { useState } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { PillButton } from "@/renderer/design/foundation/buttons/pill-button";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { TextButton } from "@/renderer/design/foundation/buttons/text-button";
import {
  ArrowIcon,
  BackIcon,
  CallIcon,
  MoreIcon,
  PinIcon,
  PlusIcon,
  SearchIcon,
  SendIcon,
  SidebarIcon,
} from "@/renderer/design/foundation/icons/icons";
import { Text } from "@/renderer/design/foundation/typography/text";
import { Example, GallerySection, Row } from "@/renderer/pages/component-gallery/gallery-section";

/**
 * Each entry becomes one row of five buttons, in this order. `as const` keeps the entries as
 * literal types, where a plain array would widen them to string. The glass variant is left to the
 * example with the media ground.
 */
const VARIANTS = ["primary", "secondary", "tertiary"] as const;
/**
 * Each entry becomes a row of seven icon buttons: four that differ in size, then pressed, disabled
 * and loading. The second of them passes no `size` and so shows the default.
 */
const ICON_VARIANTS = ["plain", "tint", "inverse"] as const;
/**
 * The values are typed as plain strings, so `range` is a string as well and the compiler will not
 * notice a value that has no option here.
 */
const RANGES = [
  { value: "day", label: "Day" },
  { value: "week", label: "Week" },
  { value: "month", label: "Month" },
];

export default function ButtonsSection() {
  // One flag serves the Pin button of all three rows, so pressing any of them flips `aria-pressed`
  // in every row. It starts as true to show the pressed look without a click.
  const [isPinned, setPinned] = useState(true);
  // Picks between two labels of different length, "Follow thread" and "Following thread", which
  // gives the `morph` button a change to animate on each click.
  const [isFollowing, setFollowing] = useState(false);
  // Has to start as one of the values in RANGES for an option to be selected at first.
  const [range, setRange] = useState("week");

  // Row keys come from the variant names, so these must stay unique within each table. The button
  // row is shown in two forms: with a leading destructive action, and with `fill` and no leading
  // action. Its primary button goes in through a prop of its own rather than among the children,
  // which lets the row decide where to place it.
  return (
    <GallerySection title="Buttons" intro="One primary action to a view; the others step back.">
      <Example title="Button" note="At rest, with an icon, destructive, disabled and loading.">
        {VARIANTS.map((variant) => (
          <Row key={variant}>
            <Button variant={variant}>Continue</Button>
            <Button variant={variant} leading={<PlusIcon />}>
              New chat
            </Button>
            <Button variant={variant} destructive>
              Delete
            </Button>
            <Button variant={variant} disabled>
              Send
            </Button>
            <Button variant={variant} loading>
              Save
            </Button>
          </Row>
        ))}
      </Example>
      <Example title="Sizes, and a label that morphs">
        <Button size="small" trailing={<ArrowIcon size={14} />}>
          Small
        </Button>
        <Button trailing={<ArrowIcon />}>Regular</Button>
        <Button size="large" trailing={<ArrowIcon size={20} />}>
          Large
        </Button>
        <Button variant="secondary" morph onClick={() => setFollowing(!isFollowing)}>
          {isFollowing ? "Following thread" : "Follow thread"}
        </Button>
      </Example>
      <Example
        title="Icon button"
        note="Four sizes, then pressed, disabled and loading. Hover or focus for the tooltip."
      >
        {ICON_VARIANTS.map((variant) => (
          <Row key={variant}>
            <IconButton variant={variant} size="compact" label="Back" tooltipSide="inline-start">
              <BackIcon size={14} />
            </IconButton>
            <IconButton variant={variant} label="Toggle sidebar" shortcut="⌘B">
              <SidebarIcon />
            </IconButton>
            <IconButton variant={variant} size="large" label="Search" tooltipSide="bottom">
              <SearchIcon size={20} />
            </IconButton>
            <IconButton variant={variant} size="call" label="Call" tooltipSide="inline-end">
              <CallIcon size={20} />
            </IconButton>
            <IconButton
              variant={variant}
              label="Pin"
              aria-pressed={isPinned}
              onClick={() => setPinned(!isPinned)}
            >
              <PinIcon />
            </IconButton>
            <IconButton variant={variant} label="Send" disabled>
              <SendIcon />
            </IconButton>
            <IconButton variant={variant} label="Send" loading>
              <SendIcon />
            </IconButton>
          </Row>
        ))}
      </Example>
      <Example title="On glass" ground="media">
        <Button variant="glass">Join call</Button>
        <IconButton variant="glass" label="More">
          <MoreIcon />
        </IconButton>
        <PillButton>Save</PillButton>
        <PillButton disabled>Save</PillButton>
        <PillButton loading>Save</PillButton>
      </Example>
      <Example title="Button row" note="The primary button stands first on Windows." layout="column">
        <ButtonRow
          primary={<Button>Save</Button>}
          leading={
            <Button variant="tertiary" destructive>
              Remove
            </Button>
          }
        >
          <Button variant="secondary">Cancel</Button>
        </ButtonRow>
        <ButtonRow fill primary={<Button>Allow</Button>}>
          <Button variant="secondary">Not now</Button>
        </ButtonRow>
      </Example>
      <Example title="In a line of text" layout="column">
        <Text>
          Didn’t get it? <TextButton>Send a new code</TextButton>
        </Text>
        <Text>
          Didn’t get it? <TextButton disabled>Send a new code</TextButton>
        </Text>
      </Example>
      <Example title="Segmented control">
        <SegmentedControl label="Range" options={RANGES} value={range} onValueChange={setRange} />
      </Example>
    </GallerySection>
  );
}
