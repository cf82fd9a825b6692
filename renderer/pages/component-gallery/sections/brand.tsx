/*
 * Lays out the product's marks, the outside logos, the provider buttons and the orb as fixed
 * specimens. The one moving part is the last orb: a button flips a flag that the orb receives as
 * `isForming`, so its change can be watched in both directions and as often as wanted.
 */
import { useState } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { ProviderButton } from "@/renderer/brands/provider-button";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import {
  LoadingMark,
  VeskMark,
  VeskSymbol,
  VeskWordmark,
} from "@/renderer/design/foundation/brand/product-marks";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";

/**
 * Made once when the module loads, so the Picture and Forming orbs share one source and a render
 * does not make a new one.
 */
const SUNSET = samplePicture("#f7b48b", "#2459b8");

export default function BrandSection() {
  // Starts as true, so the section opens with the orb still forming and the button reading
  // "Reveal". Pressing it sets false, and the label becomes "Form again". The label is derived
  // from the same flag as the orb, which keeps the two in step.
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
