/*
 * Draws sample foil cards, tickets in two palettes and four engravings plus two other kinds, all
 * lit from one adjustable tilt. The painters are made once when the module loads. Moving a dial
 * changes only the light passed to the canvases, so all cards shine from the same angle.
 */
import { useState } from "react";
import type { Tilt } from "@/renderer/foil/drawing/foil-frame";
import { plusSquarePainter, ticketPainter } from "@/renderer/foil/foil-cards";
import type { FoilVariant } from "@/renderer/foil/foil-variant";
import { CardCanvas } from "@/renderer/glass/hero/card-canvas";
import {
  Dial,
  Example,
  GallerySection,
  Row,
  Specimen,
} from "@/renderer/pages/component-gallery/gallery-section";
import { encodeQrCode } from "@/renderer/pages/new-chat/qr/qr-code-model";
import { qrFoilPainter } from "@/renderer/pages/new-chat/qr/qr-foil-painter";

const PALETTES = ["cobalt", "peach"] as const;
/**
 * Pairs the label shown with the pattern number given to the painter.
 */
const ENGRAVINGS = [
  ["Stones", 2],
  ["Scales", 3],
  ["Rings", 8],
  ["Waves", 9],
] as const;
const LEAN = { min: -1, max: 1, step: 0.05 };
const CODE = encodeQrCode("https://vesk.example/ada_okafor");

/**
 * Built outside the component so that each painter stays the same object while the tilt changes.
 * Two palettes by four engravings make eight tickets.
 */
const TICKETS = PALETTES.map((palette) => ({
  palette,
  cards: ENGRAVINGS.map(([label, pattern]) => ({ label, card: ticketPainter(sample(palette, pattern)) })),
}));
/**
 * A flat list, because these cards share one example. The palette is part of the label, which is
 * also the React key and so has to be unique.
 */
const OTHERS = PALETTES.flatMap((palette) => [
  { label: `Plus, ${palette}`, side: 150, card: plusSquarePainter(sample(palette, 3)) },
  { label: `QR code, ${palette}`, side: 240, card: qrFoilPainter(CODE, sample(palette, 8)) },
]);

export default function FoilSection() {
  // Holds the lean to the right, then the lean down. Each dial replaces its own number and keeps
  // the other.
  const [tilt, setTilt] = useState<Tilt>([0.6, -0.3]);
  const [x, y] = tilt;
  return (
    <GallerySection
      title="Foil"
      intro="Invitations are printed on it. Without a graphics card it has neither engraving nor shine."
    >
      <Row>
        <Dial {...LEAN} label="Leans right" value={x} onValueChange={(value) => setTilt([value, y])} />
        <Dial {...LEAN} label="Leans down" value={y} onValueChange={(value) => setTilt([x, value])} />
      </Row>
      {TICKETS.map(({ palette, cards }) => (
        <Example key={palette} title={`Tickets in ${palette}`}>
          {cards.map(({ label, card }) => (
            <Specimen key={label} label={label}>
              <CardCanvas card={card} side={150} light={tilt} />
            </Specimen>
          ))}
        </Example>
      ))}
      <Example title="Other cards">
        {OTHERS.map(({ label, side, card }) => (
          <Specimen key={label} label={label}>
            <CardCanvas card={card} side={side} light={tilt} />
          </Specimen>
        ))}
      </Example>
    </GallerySection>
  );
}

/**
 * Fixes everything but palette and pattern, so two specimens differ only in what their labels
 * name.
 */
function sample(palette: FoilVariant["palette"], pattern: FoilVariant["pattern"]): FoilVariant {
  return { palette, pattern, offset: [31, 48], colorPhase: 0.5, colorOffset: [0.1, -0.1] };
}
