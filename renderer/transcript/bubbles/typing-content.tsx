/*
 * Draws a glyph and a label side by side, each in its own `Reveal`, so either can come and go
 * alone. The props decide what is open, while the last defined glyph and label keep something
 * drawn in a part that is closing. The whole is hidden from screen readers, so a spoken text has
 * to come from whoever renders it.
 */
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { LoadingDots } from "@/renderer/design/foundation/content/loading-dots";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { WorkingMark } from "@/renderer/mark/assistant-mark";
import styles from "./typing.module.css";

type Props = Readonly<{ label?: string; working: boolean; besideFace: boolean }>;

/** What stands in the typing bubble, and for a moment in the message that grows out of it. */
export function TypingContent({ label, working, besideFace }: Props) {
  const glyph = typingGlyph({ label, working, besideFace });
  const lastGlyph = useLastDefined(glyph);
  // An empty label counts as none here, as it does for `open`, so the old words stay while their
  // part closes.
  const lastLabel = useLastDefined(label || undefined);
  return (
    <div aria-hidden="true" className={styles.content} data-working={working || undefined}>
      <Reveal inline open={glyph !== undefined} className={label ? undefined : styles.alone}>
        <FadeSwap id={lastGlyph} className={styles.glyph}>
          {lastGlyph === "mark" ? <WorkingMark size={20} isWorking={Boolean(label)} /> : <LoadingDots />}
        </FadeSwap>
      </Reveal>
      <Reveal inline open={Boolean(label)} className={glyph ? undefined : styles.alone}>
        <div className={styles.label} data-after-glyph={glyph && ""}>
          <AnimatedText>{lastLabel ?? ""}</AnimatedText>
        </div>
      </Reveal>
    </div>
  );
}

/** Beside a face, which shows who works, a label needs no glyph. */
function typingGlyph({ label, working, besideFace }: Props): "mark" | "dots" | undefined {
  // `working` plays no part beside a face: without a label even the assistant gets dots.
  if (besideFace) return label ? undefined : "dots";
  return working ? "mark" : "dots";
}
