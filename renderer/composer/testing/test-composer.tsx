/*
 * Renders the real composer model and parts at a fixed width, with callbacks that do as little as
 * possible. Tests choose the first text, what happens on a send and what else stands in the frame.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import type { ReactNode } from "react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import type { SetAside } from "@/renderer/composer/set-aside";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";

type Props = Readonly<{
  text?: string;
  width?: number;
  setAside?: SetAside;
  onSend?(): Promise<void>;
  children: ReactNode;
}>;

/** A composer with room above it, whose sends are accepted unless it is told otherwise. The children come after the field. */
export function TestComposer({ text = "", width = 700, setAside, onSend = async () => {}, children }: Props) {
  // The promise of `upload` never settles, so an added file never gets as far as `uploaded`. As
  // the uploader has no `finishesSent`, a send would wait for it.
  const model = useMessageComposer({
    draft: { ...EMPTY_DRAFT, text },
    uploader: { upload: () => new Promise(() => {}), discard() {} },
    onDraftChange() {},
    onSend,
    // Resolves at once, so saving an edit succeeds.
    async onEdit() {},
    setAside,
    takesSends: true,
    mentionable: [],
    keys: { send: "Enter", attach: null },
  });
  return (
    <main style={{ inlineSize: width, paddingBlockStart: 480 }}>
      <ComposerParts.Provider value={model}>
        <ComposerParts.Frame>
          <ComposerParts.Field />
          {children}
          <ComposerParts.Send />
        </ComposerParts.Frame>
      </ComposerParts.Provider>
    </main>
  );
}
