/*
 * Shows the glass hero scenes in the gallery, each in a box of the same width under its name. Some
 * scenes are imported ready-made; the invitation, friend and QR code ones are built here from foil
 * painters that share one foil variant. One more specimen repeats the assistants scene with the
 * alternate flag.
 */
import { plusSquarePainter, ticketPainter } from "@/renderer/foil/foil-cards";
import type { FoilVariant } from "@/renderer/foil/foil-variant";
import { GlassHero } from "@/renderer/glass/hero/glass-hero";
import { ASSISTANTS_GLASS_SCENE } from "@/renderer/glass/hero/scenes/assistants-glass-scene";
import {
  GMAIL_GLASS_SCENE,
  MAILBOXES_GLASS_SCENE,
  PRODUCT_GLASS_SCENE,
} from "@/renderer/glass/hero/scenes/brand-scenes";
import { inviteGlassScene, qrGlassScene } from "@/renderer/glass/hero/scenes/card-scenes";
import {
  FACE_GLASS_SCENE,
  PHONE_GLASS_SCENE,
  VAULT_GLASS_SCENE,
} from "@/renderer/glass/hero/scenes/drawn-scenes";
import { Example, GallerySection, Specimen } from "@/renderer/pages/gallery/gallery-section";
import { encodeQrCode } from "@/renderer/pages/new-chat/qr/qr-code-model";
import { qrFoilPainter } from "@/renderer/pages/new-chat/qr/qr-foil-painter";

/**
 * Fixed values, so the foil is given the same variant on each load; changing them alters the three
 * scenes painted with it.
 */
const FOIL: FoilVariant = {
  palette: "cobalt",
  pattern: 3,
  offset: [31, 48],
  colorPhase: 0.5,
  colorOffset: [0.1, -0.1],
};

/** Cut to the shape of its tile, as people's pictures are. */
const PERSON = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><clipPath id="tile"><rect width="100" height="100" rx="28.1"/></clipPath>
  <g clip-path="url(#tile)"><path d="M0 0h100v100H0z" fill="#f6cf5c"/><circle cx="50" cy="42" r="19" fill="#7a3f2b"/>
  <path d="M14 108a36 36 0 0 1 72 0Z" fill="#3a9583"/></g></svg>`,
)}`;

/**
 * Built once when the module loads, so a render passes the same scene objects again instead of
 * making new ones. The keys serve as visible labels and as React keys, and Object.entries returns
 * them in the order written here. A scene added to this table appears without further changes; a
 * variation that needs another prop, such as alternate, has to be written out below.
 */
const SCENES = {
  Face: FACE_GLASS_SCENE,
  Phone: PHONE_GLASS_SCENE,
  Vault: VAULT_GLASS_SCENE,
  Product: PRODUCT_GLASS_SCENE,
  Gmail: GMAIL_GLASS_SCENE,
  Mailboxes: MAILBOXES_GLASS_SCENE,
  Assistants: ASSISTANTS_GLASS_SCENE,
  Invitation: inviteGlassScene(ticketPainter(FOIL)),
  Friend: inviteGlassScene(plusSquarePainter(FOIL), PERSON),
  "QR code": qrGlassScene(qrFoilPainter(encodeQrCode("https://vesk.example/ada"), FOIL), "QR code for @ada"),
};

export default function GlassHeroesSection() {
  return (
    <GallerySection title="Glass heroes" intro="The pictures at the top of a screen.">
      <Example title="Still" ground="canvas">
        {Object.entries(SCENES).map(([name, scene]) => (
          <Specimen key={name} label={name}>
            <div style={{ inlineSize: 402 }}>
              <GlassHero scene={scene} />
            </div>
          </Specimen>
        ))}
        <Specimen label="Assistants, copied">
          <div style={{ inlineSize: 402 }}>
            <GlassHero scene={ASSISTANTS_GLASS_SCENE} alternate />
          </div>
        </Specimen>
      </Example>
    </GallerySection>
  );
}
