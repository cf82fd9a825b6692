/*
 * Lays out form fields, notices, spinners and picture buttons as samples, some still and some that
 * answer a press. Three booleans in the section component drive the live ones: a submit or a press
 * flips a flag, and the next render picks the other wording. Nothing is sent or loaded, and the
 * three flags don't affect one another, so one sample can be tried without disturbing the rest.
 */
import { useState } from "react";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { PictureButton } from "@/renderer/design/composites/fields/picture-button";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";

export default function FormsSection() {
  // Set by a submit and not reset while the section is mounted, so the button goes on reading
  // "Send again" however often the form is sent.
  const [isSent, setSent] = useState(false);
  // Starts true so that the failed notice comes first. "Try again" makes it false and swaps in the
  // waiting notice, whose "Cancel" makes it true again. No timer ends the waiting.
  const [hasFailed, setFailed] = useState(true);
  // Feeds both the subtitle and aria-expanded, so the words on the button and the state it
  // announces can't disagree.
  const [isOpen, setOpen] = useState(false);
  // Used in both picture buttons. An element is just a description, so React mounts a separate
  // avatar in each place.
  const picture = <Avatar name="Ada Okafor" seed="ada" size={28} />;

  return (
    <GallerySection title="Forms" intro="What forms and simple pages are laid out with.">
      <Example title="Form" note="Sent without an address, it puts the focus into the field." layout="column">
        <FormStack gap="sm" onSubmit={() => setSent(true)}>
          <TextField label="Email" placeholder="Email" type="email" required />
          <Button type="submit" size="large" morph>
            {isSent ? "Send again" : "Send invitation"}
          </Button>
        </FormStack>
      </Example>
      <Example title="Notice" layout="column">
        {hasFailed ? (
          <Notice action={{ label: "Try again", onClick: () => setFailed(false) }}>
            The invitation wasn’t sent.
          </Notice>
        ) : (
          <Notice tone="waiting" action={{ label: "Cancel", onClick: () => setFailed(true) }}>
            Sending the invitation…
          </Notice>
        )}
        <Notice tone="waiting">Waiting for your browser…</Notice>
        <Notice variant="line">That picture can’t be opened.</Notice>
        <Notice variant="line" tone="waiting">
          Connecting…
        </Notice>
      </Example>
      <Example title="Spinner">
        {[14, 16, 20, 32].map((size) => (
          <Specimen key={size} label={`${size}`}>
            <Spinner size={size} />
          </Specimen>
        ))}
      </Example>
      <Example title="Picture button" note="Without an action it is only a label." ground="media">
        <PictureButton
          picture={picture}
          title="Ada Okafor"
          subtitle={isOpen ? "Hide details" : "Show details"}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        />
        <PictureButton picture={picture} title="Weekend in Lisbon" />
      </Example>
      <Example title="Centre box" layout="bare">
        <CenterBox>
          <Stack gap="sm" align="center">
            <Spinner label="Loading" />
            <Text>Opening the invitation…</Text>
          </Stack>
        </CenterBox>
      </Example>
    </GallerySection>
  );
}
