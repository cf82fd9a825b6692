/*
 * Shows the icon set in two ways: buttons that redraw one icon as another, and grids that list
 * whole collections by name. A cycle button counts its own presses, so the buttons advance
 * independently. The grids hold no state and follow whatever their collections export.
 */
import { useState } from "react";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { FailedIcon } from "@/renderer/design/foundation/icons/failed-icon";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import * as libraryIcons from "@/renderer/design/foundation/icons/icons";
import { ROOM_ICONS } from "@/renderer/design/foundation/icons/room-icons";
import { TOOL_ICONS } from "@/renderer/design/foundation/icons/tool-icons";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";

type PlanName = keyof typeof ICON_PLANS;

/**
 * The type asks for at least one name, so cycle[0] is there to fall back on. That first name is
 * also the React key and must differ between cycles.
 */
const CYCLES: readonly (readonly [PlanName, ...PlanName[]])[] = [
  ["copy", "copied"],
  ["sent", "read"],
  ["play", "pause"],
  ["microphone", "microphoneOff"],
  ["camera", "cameraOff"],
  ["sounding", "silenced"],
  ["screenShare", "stopSharing", "pauseSharing"],
  ["show", "hide"],
  ["disclosureClosed", "disclosureOpen"],
];

export default function IconsSection() {
  return (
    <GallerySection title="Icons" intro="One grid and one stroke, in the colour of the text around them.">
      <Example title="Animated" note="Press one to redraw it.">
        {CYCLES.map((cycle) => (
          <IconCycle key={cycle[0]} cycle={cycle} />
        ))}
      </Example>
      <IconGrid title="Rooms" icons={ROOM_ICONS} />
      <IconGrid title="Delivery" icons={{ FailedIcon }} />
      <IconGrid title="Tools" icons={TOOL_ICONS} />
      <IconGrid title="The set" icons={libraryIcons} />
    </GallerySection>
  );
}

/**
 * The same AnimatedIcon stays mounted while its plan changes, which gives it an old shape to start
 * from.
 */
function IconCycle({ cycle }: Readonly<{ cycle: (typeof CYCLES)[number] }>) {
  const [presses, setPresses] = useState(0);
  // The remainder wraps round: with three names, the third press is back at the first. It stays
  // within the list, and the fallback is there for the type.
  const name = cycle[presses % cycle.length] ?? cycle[0];
  return (
    <IconButton variant="tint" size="large" label={name} onClick={() => setPresses(presses + 1)}>
      <AnimatedIcon icon={ICON_PLANS[name]} size={20} />
    </IconButton>
  );
}

/**
 * The label drops a final "Icon", so FailedIcon reads "Failed", while the key keeps the full name.
 * "The set" passes a whole module, whose exports must therefore all be icon components.
 */
function IconGrid({ title, icons }: Readonly<{ title: string; icons: Record<string, IconComponent> }>) {
  return (
    <Example title={title} layout="grid">
      {Object.entries(icons).map(([name, Glyph]) => (
        <Specimen key={name} label={name.replace(/Icon$/, "")}>
          <Glyph size={20} />
        </Specimen>
      ))}
    </Example>
  );
}
