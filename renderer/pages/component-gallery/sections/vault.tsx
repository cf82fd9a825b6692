/*
 * Draws the gallery's page of card art and engravings from constant sample data. Three examples
 * map a list to labelled specimens and vary one thing at a time: the issuer, the network, then the
 * width. The last two give the engraving a positioned box of fixed height, with a stacking context
 * of its own.
 */
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { CardFace } from "@/renderer/vault/art/card-face";
import { Engraving } from "@/renderer/vault/art/engraving";

const ISSUERS = [
  "American Express",
  "Bank of America",
  "Capital One",
  "Chase",
  "Citi",
  "Discover",
  "U.S. Bank",
  "Wells Fargo",
];
/**
 * The key goes to the card as its network and the value is only the label: "amex" is drawn under
 * the label "Amex". `Object.entries` keeps the order written here.
 */
const NETWORKS = { visa: "Visa", mastercard: "Mastercard", amex: "Amex", discover: "Discover" };
/**
 * Shared by the widths 300, 96 and 44, so that nothing but the size differs between those
 * specimens.
 */
const CHASE_VISA = { issuerName: "Chase", countryCode: "US", network: "visa" };

export default function VaultSection() {
  return (
    <GallerySection title="Vault">
      <Example title="Payment cards" note="They lean toward the mouse.">
        {ISSUERS.map((issuerName) => (
          <Specimen key={issuerName} label={issuerName}>
            <CardFace card={{ issuerName, countryCode: "US" }} width={168} tilts />
          </Specimen>
        ))}
      </Example>
      <Example title="Networks" note="On the card of any other bank.">
        {Object.entries(NETWORKS).map(([network, name]) => (
          <Specimen key={network} label={name}>
            <CardFace card={{ network }} width={168} tilts />
          </Specimen>
        ))}
      </Example>
      <Example title="Sizes" note="Chase has Visa’s mark in another place.">
        {[300, 96, 44].map((width) => (
          <Specimen key={width} label={`${width} px`}>
            <CardFace card={CHASE_VISA} width={width} />
          </Specimen>
        ))}
      </Example>
      <Example title="Engraving" note="Behind a page it turns, too slowly to catch the eye." layout="bare">
        <div style={{ position: "relative", isolation: "isolate", blockSize: 320 }}>
          <Engraving />
        </div>
      </Example>
      <Example title="Engraving of a card" layout="bare" style={{ overflow: "clip" }}>
        <div style={{ position: "relative", isolation: "isolate", blockSize: 120 }}>
          <Engraving card />
        </div>
      </Example>
    </GallerySection>
  );
}
