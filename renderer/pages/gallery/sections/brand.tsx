/*
 * Shows the brand components side by side in the gallery: marks, logos, provider buttons and the
 * orb in its different states. Everything is fixed sample data except the last orb, whose forming
 * state is switched by the button next to it.
 */
import { useState } from "react";
import { BrandLogo } from "@/renderer/design/foundation/brand/brand-logo";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import {
  LoadingMark,
  VeskMark,
  VeskSymbol,
  VeskWordmark,
} from "@/renderer/design/foundation/brand/product-marks";
import { ProviderButton } from "@/renderer/design/foundation/brand/provider-button";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { Example, GallerySection, Specimen } from "@/renderer/pages/gallery/gallery-section";

/**
 * A picture for the orbs that needs no network. The SVG has to be encoded because a bare "#" in
 * its colours would start a URL fragment and cut the data short. Paint order matters as well: the
 * circle spans 2.8 to 6.4 vertically, and the band drawn after it from 5 down hides its lower
 * part.
 */
const SUNSET = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0h8v8H0z" fill="#f7b48b"/><circle cx="4" cy="4.6" r="1.8" fill="#f6e05c"/><path d="M0 5h8v3H0z" fill="#2459b8"/></svg>`,
)}`;

export default function BrandSection() {
  // Starts as true, so the last orb is first seen forming and the button reads "Reveal"; each
  // press flips both.
  const [isForming, setForming] = useState(true);
  return (
    <GallerySection title="Brand" intro="The product’s marks, outside logos and the orb.">
      <Example title="Marks">
        <Specimen label="Wordmark">
          <VeskWordmark height={32} />
        </Specimen>
        <Specimen label="Mark">
          <VeskMark height={32} />
        </Specimen>
        <Specimen label="Arriving">
          <VeskSymbol height={32} />
        </Specimen>
        <Specimen label="Loading">
          <LoadingMark height={32} label="Loading" />
        </Specimen>
      </Example>
      <Example title="Logos">
        <BrandLogo brand="google" size={48} />
        <BrandLogo brand="apple" size={48} />
        <BrandLogo brand="mail" size={48} />
      </Example>
      <Example title="Provider buttons" layout="column">
        <ProviderButton provider="google">Continue with Google</ProviderButton>
        <ProviderButton provider="apple" disabled>
          Continue with Apple
        </ProviderButton>
      </Example>
      <Example title="Orb">
        <Specimen label="Untinted">
          <OrbPicture size={72} />
        </Specimen>
        <Specimen label="Tinted">
          <OrbPicture size={72} tint={COLORS.sky} />
        </Specimen>
        <Specimen label="Picture">
          <OrbPicture size={72} src={SUNSET} />
        </Specimen>
        <Specimen label="Forming">
          <OrbPicture size={72} src={SUNSET} tint={COLORS.rose} isForming={isForming} />
        </Specimen>
        <Button variant="secondary" onClick={() => setForming(!isForming)}>
          {isForming ? "Reveal" : "Form again"}
        </Button>
      </Example>
    </GallerySection>
  );
}
