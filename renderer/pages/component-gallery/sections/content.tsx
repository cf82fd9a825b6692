/*
 * Shows text that changes in place, signs of waiting and two preview cards. A single counter
 * drives all four text specimens, so one press changes them together and their transitions can be
 * compared side by side. The waiting signs run without any state. The first card reports its click
 * through a toast, while the second has no click handler and fills its footer with a group of
 * people.
 */
import { useState } from "react";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { ConnectingAnimation } from "@/renderer/design/foundation/content/connecting-animation";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { LoadingDots } from "@/renderer/design/foundation/content/loading-dots";
import { PreviewCard } from "@/renderer/design/foundation/content/preview-card";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";

/**
 * The first two share their opening word, so the step between them changes only part of the line,
 * while the third replaces it all.
 */
const STATES = ["Reading the page", "Reading 3 pages", "Writing an answer"];
/**
 * The name is used as the id too, so two callers must not share a name.
 */
const CALLERS = ["Ada Okafor", "Bruno Lima", "Chiara Neri"].map((name) => ({ id: name, name }));

export default function ContentSection() {
  const { show } = useToast();
  // Only ever grows. The count specimen adds it to 98, so the second press reaches 100 and shows
  // how a number gains a digit.
  const [changes, setChanges] = useState(0);
  // The remainder makes the list go round: after four presses, 4 % 3 is 1, which is "Reading 3
  // pages" again. The index always stays within the list, so the fallback serves only the type
  // checker.
  const state = STATES[changes % STATES.length] ?? "";

  return (
    <GallerySection title="Content" intro="Text that changes in place, signs of waiting, and previews.">
      <Example
        title="Changing text"
        layout="grid"
        style={{ gridTemplateColumns: "repeat(auto-fit, minmax(8.5rem, 1fr))" }}
      >
        <Specimen label="morph">
          <AnimatedText>{state}</AnimatedText>
        </Specimen>
        <Specimen label="count">
          <AnimatedText variant="count">{98 + changes}</AnimatedText>
        </Specimen>
        <Specimen label="shimmer">
          <AnimatedText shimmer>{state}</AnimatedText>
        </Specimen>
        <Specimen label="fade">
          <FadeSwap>{state}</FadeSwap>
        </Specimen>
        <Button variant="secondary" onClick={() => setChanges(changes + 1)}>
          Change
        </Button>
      </Example>
      <Example title="Waiting" style={{ gap: 32 }}>
        <span>
          Ada is typing <LoadingDots />
        </span>
        <span>
          <ConnectingAnimation /> Connecting…
        </span>
      </Example>
      <Example title="Preview card" style={{ alignItems: "start" }}>
        <PreviewCard
          title="Nine quiet walks within an hour of the city"
          subtitle="From the salt marshes to the old quarry, each with a train back."
          tags={["Weekend", "Outdoors"]}
          image={{ src: samplePicture(), alt: "" }}
          onClick={() => show({ message: "Opened the article" })}
        />
        <PreviewCard
          document
          title="Planning the autumn trip"
          metadata="Call · 24 min"
          excerpt="We settled on the second week of October. Bruno books the house, and Chiara looks into trains that take bicycles."
          tags={["Summary", "Travel"]}
          footer={<PeopleGroup people={CALLERS} layout="row" size={24} />}
        />
      </Example>
    </GallerySection>
  );
}
