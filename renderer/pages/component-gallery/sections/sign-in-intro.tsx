/*
 * Shows the sign-in intro frozen at a chosen moment and pull distance. Two dials feed holdScene,
 * which builds a start function for IntroHero that simulates up to that point, draws a single
 * frame and runs no loop.
 */
import { createRef, useMemo, useState } from "react";
import { lehmerRandom } from "@/renderer/gpu/kit/seeded-random";
import { Dial, Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { arrangeIntro, layoutIntro } from "@/renderer/pages/sign-in/intro/hero/arrange-intro";
import { IntroHero } from "@/renderer/pages/sign-in/intro/hero/intro-hero";
import { createIntroLens } from "@/renderer/pages/sign-in/intro/hero/intro-lens";
import { createIntroRenderer } from "@/renderer/pages/sign-in/intro/hero/intro-renderer";
import { createOrbEmitter } from "@/renderer/pages/sign-in/intro/hero/orb-emitter";
import type { startIntroScene } from "@/renderer/pages/sign-in/intro/hero/start-intro-scene";
import styles from "./sign-in-intro.module.css";

const FRAMES_A_SECOND = 60;
const LONGEST_DRAG_S = 1;

export default function SignInIntroSection() {
  // Six seconds at the frame rate above make 360 emitter steps before the picture is drawn.
  const [seconds, setSeconds] = useState(6);
  const [pulled, setPulled] = useState(0);
  // Created once and kept, since createRef would otherwise hand out new, empty refs on each
  // render.
  const [screen] = useState(() => ({
    page: createRef<HTMLDivElement>(),
    content: createRef<HTMLDivElement>(),
    heading: createRef<HTMLParagraphElement>(),
    methods: createRef<HTMLDivElement>(),
  }));
  // The function's identity changes with the dials, so IntroHero gets a new start function for a
  // new moment and the same one on other renders.
  const start = useMemo(() => holdScene(seconds, pulled), [seconds, pulled]);

  // The percentage is rounded because a product such as 0.28 * 100 is not exactly 28 in floating
  // point.
  return (
    <GallerySection
      title="Sign-in intro"
      intro="Orbs rise behind the lens. A pull parks it on the bottom edge."
    >
      <Example title="Held" layout="bare" ground="canvas">
        <div ref={screen.page} className={styles.page}>
          <div ref={screen.content} className={styles.content}>
            <p ref={screen.heading} className={styles.heading}>
              Welcome to Vesk
            </p>
            <div ref={screen.methods} className={styles.methods} />
          </div>
          <IntroHero screen={screen} start={start} />
        </div>
      </Example>
      <Dial label={`At ${seconds} seconds`} max={12} step={0.5} value={seconds} onValueChange={setSeconds} />
      <Dial
        label={`Pulled ${Math.round(pulled * 100)}% of the way down`}
        max={1}
        step={0.02}
        value={pulled}
        onValueChange={setPulled}
      />
    </GallerySection>
  );
}

/** The same orbs each time. */
function holdScene(seconds: number, pulled: number): typeof startIntroScene {
  return (parts, { orbUrls, reduceTransparency }) => {
    const layout = layoutIntro(parts);
    const lens = createIntroLens();
    lens.configure(layout);
    // The drag begins at zero and then jumps to its end. With a height of 800, a resting place at
    // 300 and a pull of 0.5, the second call passes 250.
    for (const share of [0, pulled]) lens.dragChanged({ x: 0, y: share * (layout.height - layout.restingY) });
    lens.advance(LONGEST_DRAG_S);
    const emitter = createOrbEmitter(orbUrls.length, lehmerRandom(7));
    // Fixed steps and a fixed seed make the result depend on the dial alone, not on real time.
    for (let frame = 0; frame < seconds * FRAMES_A_SECOND; frame++)
      emitter.advance(1 / FRAMES_A_SECOND, true);

    const renderer = createIntroRenderer(parts.picture, orbUrls);
    // The renderer may be missing; the elements are still arranged below, and the cleanup then
    // does nothing.
    renderer?.draw({
      ...layout,
      pixelRatio: devicePixelRatio,
      orbs: emitter.place(layout.field),
      lens,
      refracts: !reduceTransparency,
    });
    arrangeIntro(parts, lens);
    return () => renderer?.dispose();
  };
}
