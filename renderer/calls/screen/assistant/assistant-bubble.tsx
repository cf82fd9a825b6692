/*
 * Shows a bubble and plans its whole life when it mounts: it pops in, fades in, and waits to
 * shrink away so that it is gone at `expiresAt`. Nothing here unmounts it; the last motion only
 * keeps it invisible. The first mention in the text is set apart from the words around it.
 */
import { useLayoutEffect, useRef } from "react";
import type { CallBubble } from "@/renderer/calls/records/call-participant";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./assistant-tile.module.css";

const SMALL = 0.6;
const NUDGE_PX = -8;

/** A short remark that the assistant makes without speaking. It goes by itself when it expires. */
export function AssistantBubble({ bubble }: Readonly<{ bubble: CallBubble }>) {
  const { emoji, text, expiresAt } = bubble;
  const output = useRef<HTMLOutputElement>(null);

  // A layout effect starts the motions before the first paint, so the bubble isn't seen at full
  // size first.
  useLayoutEffect(() => {
    const element = output.current;
    if (!element) return;
    const away = { scale: SMALL, translate: `${NUDGE_PX * inlineDirectionSign(element)}px 0` };
    const here = { scale: 1, translate: "0 0" };
    // The exit starts early by its own length: with 5000 ms left and a 200 ms exit it waits 4800.
    // It fills only forwards, so it leaves the entrance alone until then.
    const duration = readDurationMs(element, DURATIONS.enter);
    const motions = [
      element.animate([away, here], {
        duration: readDurationMs(element, DURATIONS.pop),
        easing: EASINGS.pop,
      }),
      element.animate(
        { opacity: [0, 1] },
        {
          duration: readDurationMs(element, DURATIONS.fast),
          easing: EASINGS.settle,
        },
      ),
      element.animate(
        [
          { ...here, opacity: 1 },
          { ...away, opacity: 0 },
        ],
        {
          duration,
          delay: Math.max(0, expiresAt - Date.now() - duration),
          easing: EASINGS.settle,
          fill: "forwards",
        },
      ),
    ];
    return () => {
      for (const motion of motions) motion.cancel();
    };
  }, [expiresAt]);

  const [before = "", mention, after = ""] = splitAtMention(text);
  return (
    <output ref={output} className={styles.bubble}>
      <bdi>
        {`${emoji} ${before}`}
        {mention && <strong className={styles.mention}>{mention}</strong>}
        {after}
      </bdi>
    </output>
  );
}

/** The text before the first mention, the mention, and the rest. */
function splitAtMention(text: string): readonly (string | undefined)[] {
  const mention = /@\S+/.exec(text);
  if (!mention) return [text];
  const end = mention.index + mention[0].length;
  return [text.slice(0, mention.index), mention[0], text.slice(end)];
}
