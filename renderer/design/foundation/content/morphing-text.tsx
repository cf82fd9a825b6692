import { useLayoutEffect, useRef, useState } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import { onDemand } from "@/renderer/platform/on-demand";
import styles from "./morphing-text.module.css";

const MORPH_MS = 320;

const morphLibrary = onDemand(() => import("torph/react"));

/** Text whose letters move to their new places when it changes. It is plain until the library has loaded. */
export function MorphingText({ children: text }: Readonly<{ children: string }>) {
  const element = useRef<HTMLSpanElement>(null);
  const [isLeftToRight, setLeftToRight] = useState(false);
  useLayoutEffect(() => setLeftToRight(!!element.current && inlineDirectionSign(element.current) === 1), []);
  const isStill = useReducedMotion();
  // The library keeps its styles in the page's own document.
  const isInPage = useOwnerWindow() === window;
  // Letters in boxes of their own would neither join nor run from the right.
  const morphs = isLeftToRight && textDirectionOf(text) !== "rtl" && !isStill && isInPage;
  const library = useOnDemand(morphLibrary, morphs);

  return (
    <span ref={element} className={styles.text}>
      {morphs && library ? (
        <>
          <span className={VISUALLY_HIDDEN_STYLE}>{text}</span>
          <span aria-hidden="true" className={styles.letters}>
            <library.TextMorph as="span" duration={MORPH_MS} ease={EASINGS.settle}>
              {text}
            </library.TextMorph>
          </span>
        </>
      ) : (
        text
      )}
    </span>
  );
}
