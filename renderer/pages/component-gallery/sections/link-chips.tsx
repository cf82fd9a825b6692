/*
 * Sets up message fields with different texts and send keys, and prints the markdown behind each
 * composer. Every Composer builds its own model and shares it through the provider, so the field
 * and the print-out below it read the same text. Sending goes no further than local state, and the
 * read-only sample does without a model.
 */
import { useState } from "react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { useComposerState } from "@/renderer/composer/composer-context";
import type { ComposerKeys } from "@/renderer/composer/composer-model";
import { ComposerProvider } from "@/renderer/composer/composer-provider";
import { LinkChipField } from "@/renderer/composer/link-chips/link-chip-field";
import { LinkChipTextbox } from "@/renderer/composer/link-chips/link-chip-textbox";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import styles from "./link-chips.module.css";

/**
 * Used for the first composer and for the read-only box, so the same text can be compared in both.
 */
const PLAN =
  "The [packing list](https://vesk.example/try/packing-list) is up to date.\n**Ada** has the tickets.";
const ARABIC = "هذه [قائمة الأمتعة](https://vesk.example/try/packing-list) للرحلة.";

export default function LinkChipsSection() {
  return (
    <GallerySection title="Link chips" intro="A message field in which a link reads as its name.">
      <Example
        title="In a composer"
        note="Paste from a web page, or any markdown link. Enter sends, Shift+Enter breaks the line."
        layout="column"
      >
        <Composer text={PLAN} sendKey="Enter" />
      </Example>
      <Example title="Sent with Ctrl or Command" layout="column">
        <Composer text="" sendKey="Mod+Enter" />
      </Example>
      <Example title="Right to left" layout="column">
        <Composer text={ARABIC} sendKey="Enter" />
      </Example>
      <Example title="Read-only" layout="column">
        <div className={styles.frame}>
          <LinkChipTextbox value={PLAN} onChange={() => {}} readOnly />
        </div>
      </Example>
    </GallerySection>
  );
}

function Composer({ text, sendKey }: Readonly<{ text: string; sendKey: ComposerKeys["send"] }>) {
  // Stays undefined until something is sent, which Markdown tells apart from a text that was sent
  // empty.
  const [sent, setSent] = useState<string>();
  // A model without a server or storage: draft changes are dropped, there is nobody to mention,
  // and an upload returns a promise that doesn't settle, so it would stay pending.
  const model = useMessageComposer({
    draft: { ...EMPTY_DRAFT, text },
    uploader: { upload: () => new Promise(() => {}), discard() {} },
    onDraftChange() {},
    // Resolves as soon as the text is noted, so the composer sees a send that worked.
    async onSend(draft) {
      setSent(draft.text);
    },
    takesSends: true,
    mentionable: [],
    keys: { send: sendKey, attach: null },
  });
  return (
    <ComposerProvider value={model}>
      <div className={styles.frame}>
        <LinkChipField />
      </div>
      <Markdown sent={sent} />
    </ComposerProvider>
  );
}

/** What the message is, or was. */
function Markdown({ sent }: Readonly<{ sent: string | undefined }>) {
  // Selects the text alone from the composer's state. Text being written comes first. Once the
  // field is empty the last sent message shows, and before a first send "Nothing written".
  const text = useComposerState((state) => state.text);
  return (
    <pre className={styles.markdown}>
      {text || (sent === undefined ? "Nothing written" : `Sent: ${sent}`)}
    </pre>
  );
}
