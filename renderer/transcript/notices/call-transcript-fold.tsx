import { use, useState } from "react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { AlertIcon, DocumentIcon } from "@/renderer/design/foundation/icons/icons";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMediaLoader } from "@/renderer/transcript/media/media-contexts";
import { MarkdownText } from "@/renderer/transcript/rich-text/markdown-text";
import { HoldStillContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./call-summary.module.css";

/** All that was said in a call, folded away until somebody wants it. Key it by the file. */
export function CallTranscriptFold({ file }: Readonly<{ file: MessageAttachment }>) {
  const loader = useMediaLoader();
  const track = useTrackAction();
  const holdStill = use(HoldStillContext);
  const [phase, setPhase] = useState<"folded" | "loading" | "read" | "failed">("folded");
  const [text, setText] = useState<string>();
  const isFolded = phase === "folded";
  const address = file.downloadUrl ?? file.url;

  async function unfold() {
    holdStill();
    if (text !== undefined) return setPhase("read");
    if (!address) return setPhase("failed");
    setPhase("loading");
    try {
      const { blob } = await loader.load(address, NEVER_ABORTED);
      setText(await blob.text());
      setPhase("read");
    } catch {
      setPhase("failed");
    }
  }

  return (
    <div className={styles.fold}>
      <Button
        variant="tertiary"
        size="small"
        aria-expanded={!isFolded}
        leading={<DocumentIcon size={14} />}
        trailing={
          <>
            {phase === "loading" && <Spinner size={12} />}
            <AnimatedIcon
              size={14}
              icon={isFolded ? ICON_PLANS.disclosureClosed : ICON_PLANS.disclosureOpen}
            />
          </>
        }
        onClick={
          isFolded
            ? track("call_transcript_open", unfold)
            : track("call_transcript_close", () => setPhase("folded"))
        }
      >
        {rendererCopy["call.transcript.title"]}
      </Button>
      {phase === "failed" && (
        <Button variant="tertiary" size="small" leading={<AlertIcon size={14} />} onClick={unfold}>
          {rendererCopy["call.transcript.failed"]}
        </Button>
      )}
      <Reveal open={phase === "read"}>
        <div className={styles.said}>{text !== undefined && <MarkdownText text={text} />}</div>
      </Reveal>
    </div>
  );
}
