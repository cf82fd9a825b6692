/*
 * Shows a call's transcript under a button and loads its text at the first opening. `isOpen`,
 * `reading` and `text` are separate states: folding neither stops a load nor forgets the text, so
 * what arrives while the fold is closed is there at the next opening. After a failure, both the
 * retry button and a new opening go through `unfold`, which reads again. The state belongs to one
 * file, so another file needs another key.
 */
import { use, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { AlertIcon, DocumentIcon } from "@/renderer/design/foundation/icons/icons";
import { isAbortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMediaLoader } from "@/renderer/transcript/media/media-contexts";
import { CallTranscriptText } from "@/renderer/transcript/rich-text/call-transcript-text";
import { HoldStillContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./call-summary.module.css";

const log = createLogger("media");

/** All that was said in a call, folded away until somebody wants it. Key it by the file. */
export function CallTranscriptFold({ file }: Readonly<{ file: MessageAttachment }>) {
  const loader = useMediaLoader();
  const track = useTrackAction();
  const holdStill = use(HoldStillContext);
  const [isOpen, setOpen] = useState(false);
  const [reading, setReading] = useState<"idle" | "busy" | "failed">("idle");
  const [text, setText] = useState<string>();
  // The download address is preferred, and the plain one is used where there is none.
  const address = file.downloadUrl ?? file.url;

  function unfold() {
    // Called before the state changes, while the list still has its old layout.
    holdStill();
    setOpen(true);
    // Loads only if there is no text and no load under way. Opening, closing and opening again
    // during a slow load thus starts one load, not two. `read` catches its own failures, so its
    // promise can be dropped.
    if (text === undefined && reading !== "busy") void read();
  }

  async function read() {
    setReading("busy");
    try {
      // Thrown inside the `try`, so that a missing address ends in the same failed state as a load
      // that breaks off.
      if (!address) throw new Error("The transcript has no address");
      const { blob } = await loader.load(address, NEVER_ABORTED);
      // Reading the blob can fail too, and is awaited here so that the `catch` sees it. The text
      // is set once and then kept, even if it is empty.
      setText(await blob.text());
      setReading("idle");
    } catch (error) {
      // An aborted load isn't worth a warning, but it still leaves `failed`, or the spinner would
      // never stop.
      if (!isAbortError(error)) log.warning("Could not load a call's transcript", { error });
      setReading("failed");
    }
  }

  // The retry button calls `unfold` on a fold that is already open. It goes away at once, because
  // `reading` turns to `busy`.
  return (
    <div className={styles.fold}>
      <Button
        variant="tertiary"
        size="small"
        aria-expanded={isOpen}
        leading={<DocumentIcon size={14} />}
        trailing={
          <>
            {isOpen && reading === "busy" && <Spinner size={12} />}
            <AnimatedIcon size={14} icon={isOpen ? ICON_PLANS.disclosureOpen : ICON_PLANS.disclosureClosed} />
          </>
        }
        onClick={
          isOpen
            ? track("call_transcript_close", () => setOpen(false))
            : track("call_transcript_open", unfold)
        }
      >
        {rendererCopy["call.transcript.title"]}
      </Button>
      {isOpen && reading === "failed" && (
        <Button variant="tertiary" size="small" leading={<AlertIcon size={14} />} onClick={unfold}>
          {rendererCopy["call.transcript.failed"]}
        </Button>
      )}
      <Reveal open={isOpen && text !== undefined}>
        <div className={styles.said}>{text !== undefined && <CallTranscriptText text={text} />}</div>
      </Reveal>
    </div>
  );
}
