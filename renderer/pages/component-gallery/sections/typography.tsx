/*
 * Draws the gallery's page of text styles from fixed sample copy, with no props and no state. The
 * first example maps a list of names to one span each, set in the font of that name. The other two
 * put the shared text components next to each other, so that tones, the error message, a header
 * with an action, cut text and loading text can be compared.
 */
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { Text } from "@/renderer/design/foundation/typography/text";
import { TextSkeleton } from "@/renderer/design/foundation/typography/text-skeleton";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";

/**
 * Each name is the tail of a CSS custom property: "hero" gives the style `var(--font-hero)` and
 * the visible text `font-hero`. If the property doesn't exist, the label still appears but in the
 * inherited font, so a misspelling breaks nothing loudly.
 */
const FONTS = [
  "heading",
  "hero",
  "section",
  "title",
  "paragraph",
  "field",
  "body",
  "detail",
  "label",
  "caption",
];

export default function TypographySection() {
  return (
    <GallerySection title="Typography" intro="The system’s own typeface, in three weights.">
      <Example title="Scale" layout="column" style={{ gap: 8 }}>
        {FONTS.map((name) => (
          <span key={name} style={{ font: `var(--font-${name})` }}>{`font-${name}`}</span>
        ))}
      </Example>
      <Example title="Headings and paragraphs" layout="column">
        <Heading>What’s your number?</Heading>
        <Text>
          We’ll send you a code to make sure that it’s really you. It usually arrives within a minute.
        </Text>
        <Text tone="tertiary">You can ask for a new code in 0:24.</Text>
        <ValidationMessage>That code has expired. Ask for a new one.</ValidationMessage>
        <PageHeader
          intro="Choose what may interrupt you, and when."
          actions={
            <Button variant="secondary" size="small">
              Pause
            </Button>
          }
        >
          Notifications
        </PageHeader>
      </Example>
      <Example title="Cut and loading text" layout="column">
        <TruncatedText>
          Notes from the long walk along the coast, with everything that we meant to remember afterwards
        </TruncatedText>
        <TextSkeleton label="Loading document" />
      </Example>
    </GallerySection>
  );
}
