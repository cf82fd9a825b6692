/*
 * Draws the easing curves as small graphs and lets two kinds of movement be tried: a swap between
 * two steps and a burst of coloured pieces. The graphs are worked out once, when the module loads,
 * as the easings don't change. Steps and Burst keep their own state and refs, so playing one
 * doesn't render the other.
 */
import { useRef, useState } from "react";
import { CONFETTI_BURST } from "@/renderer/cards/polls/poll-celebration";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { planBurst } from "@/renderer/design/foundation/motion/plan-burst";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import { sampleEasing } from "@/renderer/design/foundation/motion/sample-easing";
import { SharedTransition } from "@/renderer/design/foundation/motion/shared-transition";
import { type SwapKind, SwapTransition } from "@/renderer/design/foundation/motion/swap-transition";
import { COLORS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { Text } from "@/renderer/design/foundation/typography/text";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import styles from "./motion.module.css";

const CURVES = Object.entries(EASINGS).map(([name, easing]) => {
  const at = sampleEasing(easing);
  // Takes 51 samples, one for each x from 0 to 50. SVG counts y downwards, so the value is
  // flipped: 0 lands on 30, the lower line, 0.5 on 15, and 1 on 0, the upper line. An easing that
  // overshoots to 1.1 gives -3, and the viewBox begins at -34 to leave room for that.
  return { name, points: Array.from({ length: 51 }, (_, x) => `${x},${(1 - at(x / 50)) * 30}`).join(" ") };
});
/**
 * The literal types are kept by as const, so the values still fit SwapKind when the control hands
 * one back.
 */
const SWAPS = (["stage", "phase", "step"] as const).map((value) => ({ value, label: value }));
/**
 * Names from COLORS, one piece for each. They are React keys too, so none may appear twice.
 */
const CONFETTI = ["peach", "sky", "mint", "rose", "accent", "sun", "blush"] as const;

export default function MotionSection() {
  return (
    <GallerySection
      title="Motion"
      intro="Quick to start and slow to settle. Under reduced motion, things are simply there."
    >
      <Example title="Easings" layout="grid">
        {CURVES.map(({ name, points }) => (
          <Specimen key={name} label={name}>
            <svg aria-hidden="true" viewBox="-2 -34 54 66" className={styles.curve}>
              <path d="M0 0h50M0 30h50" stroke={COLORS.edge} />
              <polyline points={points} stroke={COLORS.accent} strokeWidth={1.5} />
            </svg>
          </Specimen>
        ))}
      </Example>
      <Example title="Swap and shared transitions" layout="column">
        <Steps />
      </Example>
      <Example title="Burst">
        <Burst />
      </Example>
    </GallerySection>
  );
}

function Steps() {
  const [swap, setSwap] = useState<SwapKind>("step");
  const [isFirst, setFirst] = useState(true);
  // The state changes inside runTransition, so the transition can take in the view before and
  // after it. The flag is also the key of SwapTransition: a turn therefore replaces the old step
  // with a new one. Without the key React would keep the element and merely change its text.
  // Choosing another kind of swap leaves the key alone and turns nothing.
  const turn = () => runTransition(() => setFirst(!isFirst));
  return (
    <>
      <SegmentedControl label="Kind of swap" options={SWAPS} value={swap} onValueChange={setSwap} />
      <SwapTransition key={String(isFirst)} swap={swap}>
        <div className={styles.step}>
          <Text>{isFirst ? "First, tell us what to call you." : "Then add a picture, if you like."}</Text>
          <SharedTransition name="gallery-accessory" part="accessory">
            <span className={styles.accessory}>{isFirst ? "Step one" : "The second step"}</span>
          </SharedTransition>
        </div>
      </SwapTransition>
      <ButtonRow primary={<Button onClick={turn}>Continue</Button>} />
    </>
  );
}

function Burst() {
  // Points at a span that holds nothing but the pieces, so the button isn't thrown about with
  // them.
  const pieces = useRef<HTMLSpanElement>(null);
  // The children are looked up on the click, when they are mounted. With no element in the ref the
  // burst gets an empty list.
  const celebrate = () => planBurst(pieces.current?.children ?? [], CONFETTI_BURST);
  return (
    <span className={styles.burst}>
      <Button variant="secondary" onClick={celebrate}>
        Celebrate
      </Button>
      <span ref={pieces}>
        {CONFETTI.map((name) => (
          <span key={name} className={styles.piece} style={{ background: COLORS[name] }} />
        ))}
      </span>
    </span>
  );
}
