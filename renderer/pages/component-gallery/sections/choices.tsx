/*
 * Collects the controls for picking from a short list: selects, radio fields, switches, swatches
 * and thumbnails in a menu. Several examples share one state on purpose, so a choice made in one
 * control shows up in its counterpart. The Kinds and RecentPhotos helpers keep their own state
 * instead, which lets their copies differ. Options are built once from two small tables at module
 * level.
 */
import { type ComponentProps, useState } from "react";
import { GlassRadioField } from "@/renderer/design/composites/fields/glass-radio-field";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Select } from "@/renderer/design/composites/fields/select";
import { SwatchPicker } from "@/renderer/design/composites/fields/swatch-picker";
import { ThumbnailToggleList } from "@/renderer/design/composites/fields/thumbnail-toggle-list";
import { ToggleSwitch } from "@/renderer/design/composites/fields/toggle-switch";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { FilesIcon, LinkIcon, PhotosIcon } from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";

const KINDS = [
  { value: "photos", label: "Photos", icon: <PhotosIcon /> },
  { value: "files", label: "Files", icon: <FilesIcon /> },
  { value: "links", label: "Links", icon: <LinkIcon /> },
];
/**
 * The same choices without icons, for the selects and for the radio fields that show text only.
 */
const PLAIN_KINDS = KINDS.map(({ value, label }) => ({ value, label }));
/**
 * Hues in degrees for hsl(). The names act as labels, values and ids further down, and "Teal" and
 * "Amber" are also written out there, so renaming either means changing those places too.
 */
const HUES = { Coral: 10, Amber: 38, Lime: 130, Teal: 170, Blue: 215, Violet: 255, Pink: 320 };
/**
 * One hue yields two colours: Teal at 170 gives a pale swatch of hsl(170 70% 78%) and a stronger
 * selection colour of hsl(170 50% 50%).
 */
const SWATCHES = Object.entries(HUES).map(([label, hue]) => ({
  value: label,
  label,
  selectionColor: `hsl(${hue} 50% 50%)`,
  swatch: <span style={{ background: `hsl(${hue} 70% 78%)` }} />,
}));

export default function ChoicesSection() {
  // Undefined until something is picked, which lets the first select show its placeholder and the
  // last radio field stand without a choice. Picking in either one fills both.
  const [kind, setKind] = useState<string>();
  const [hue, setHue] = useState("Teal");
  // All three switches read this flag. "Silence" shows its opposite and inverts again on change,
  // so switching it on turns "Sound" off.
  const [isOn, setOn] = useState(true);
  // The disabled select gets this handler as well, but its value is fixed at "files" and doesn't
  // follow the kind.
  const select = { options: PLAIN_KINDS, onValueChange: setKind };

  return (
    <GallerySection title="Choices" intro="Picking from a short list.">
      <Example title="Select">
        <Select {...select} label="Kind" placeholder="Choose a kind" value={kind} />
        <Select {...select} label="Kind, disabled" value="files" disabled />
      </Example>
      <Example
        title="Radio field"
        note="With icons and a disabled option, stacked, and before a choice."
        layout="column"
      >
        <Kinds options={KINDS.map((each) => ({ ...each, disabled: each.value === "links" }))} />
        <Kinds options={KINDS} stacked />
        <GlassRadioField {...select} label="Kind" value={kind} />
      </Example>
      <Example title="Radio field on glass" ground="media">
        <Kinds options={PLAIN_KINDS} material="glass" />
      </Example>
      <Example title="Switch">
        <Specimen label="On">
          <ToggleSwitch label="Sound" checked={isOn} onCheckedChange={setOn} />
        </Specimen>
        <Specimen label="Off">
          <ToggleSwitch label="Silence" checked={!isOn} onCheckedChange={(isSilent) => setOn(!isSilent)} />
        </Specimen>
        <Specimen label="Disabled">
          <ToggleSwitch label="Sound, disabled" checked={isOn} onCheckedChange={setOn} disabled />
        </Specimen>
      </Example>
      <Example title="Swatches" layout="column" ground="canvas">
        <OptionGroup title="Colour" isChoice>
          <SwatchPicker options={SWATCHES} value={hue} onValueChange={setHue} />
        </OptionGroup>
        <OptionGroup title="Colour, large" isChoice>
          <SwatchPicker size={72} options={SWATCHES} value={hue} onValueChange={setHue} />
        </OptionGroup>
      </Example>
      <Example title="Thumbnails" note="They stand in a menu, which stays open.">
        <RecentPhotos />
        <RecentPhotos loading />
      </Example>
    </GallerySection>
  );
}

/**
 * Accepts only the props in which the examples differ. Label, value and handler are set after the
 * spread and belong to the helper.
 */
function Kinds(props: Pick<ComponentProps<typeof GlassRadioField>, "options" | "stacked" | "material">) {
  // Begins with an option that is enabled in every example; only "links" is ever disabled.
  const [kind, setKind] = useState("photos");
  return <GlassRadioField {...props} label="Kind" value={kind} onValueChange={setKind} />;
}

/**
 * Each copy keeps its own selection, so ticking photos in one menu doesn't affect the loading one.
 */
function RecentPhotos({ loading }: Readonly<{ loading?: boolean }>) {
  // An id that is missing from the record counts as unchecked, so only the initially ticked photo
  // needs an entry.
  const [chosen, setChosen] = useState<Readonly<Record<string, boolean>>>({ Amber: true });
  // Rebuilt on each render, so a tick shows as soon as the record changes. Teal is always busy, to
  // show that look beside the ordinary ones.
  const items = Object.entries(HUES).map(([id, hue]) => ({
    id,
    label: `${id} photo`,
    src: samplePicture(`hsl(${hue} 70% 78%)`, `hsl(${hue} 45% 45%)`),
    checked: chosen[id] ?? false,
    busy: id === "Teal",
  }));
  // Copies the record and flips one entry. The first press on Coral finds undefined and stores
  // true; a press on Amber stores false and leaves its key in place.
  const toggle = (id: string) => setChosen({ ...chosen, [id]: !chosen[id] });
  return (
    <Menu
      menu={<ThumbnailToggleList label="Recent photos" items={items} onToggle={toggle} loading={loading} />}
    >
      <Button variant="secondary">{loading ? "While loading" : "Recent photos"}</Button>
    </Menu>
  );
}
