/*
 * Shows a string either plain or as letters that move when it changes. The morphing form holds the
 * text twice: once whole and visually hidden for screen readers, once as `aria-hidden` letters for
 * the eye.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { TextMorph } from "torph/react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import styles from "./morphing-letters.module.css";

/**
 * In milliseconds. The test of line breaks samples for 400, so a longer morph would outlast it.
 */
const MORPH_MS = 320;

export function MorphingLetters({ children: text }: Readonly<{ children: string }>) {
  const element = useRef<HTMLSpanElement>(null);
  // Starts as false, so the first render is plain text, whose element the effect can then measure.
  const [isLeftToRight, setLeftToRight] = useState(false);
  // Measured once, on mount and before the browser paints; a later change of direction isn't
  // noticed.
  useLayoutEffect(() => setLeftToRight(!!element.current && inlineDirectionSign(element.current) === 1), []);
  const isStill = useReducedMotion();
  // The library keeps its styles in the page's own document.
  const isInPage = useOwnerWindow() === window;
  // Letters in boxes of their own would neither join nor run from the right.
  const morphs = isLeftToRight && textDirectionOf(text) !== "rtl" && !isStill && isInPage;

  return (
    <span ref={element} className={styles.text}>
      {morphs ? (
        <>
          <span className={VISUALLY_HIDDEN_STYLE}>{text}</span>
          <span aria-hidden="true" className={styles.letters}>
            <TextMorph as="span" duration={MORPH_MS} ease={EASINGS.settle}>
              {text}
            </TextMorph>
          </span>
        </>
      ) : (
        text
      )}
    </span>
  );
}
