/*
 * Shows the assistant's orb in two ways: playing by itself in several sizes and palettes, and held
 * at a moment picked on a dial. The chosen state drives only the live orbs and the chosen second
 * only the held ones, so neither group disturbs the other. A held orb is drawn from an effect onto
 * its own canvas, using a frame built from its look, second and warmth, and a change to one of
 * these three starts the drawing over.
 */
import { useEffect, useRef, useState } from "react";
import { EasedLevel } from "@/renderer/design/composites/sound-level/eased-level";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { createFrameTicker } from "@/renderer/design/foundation/motion/frame-ticker";
import { LiveOrb } from "@/renderer/mark/orb/live-orb";
import { type OrbLook, orbMaterialFrame } from "@/renderer/mark/orb/orb-material-frame";
import { sharedOrbDrawing } from "@/renderer/mark/orb/shared-orb-drawing";
import { Dial, Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { THEME_HUES } from "@/renderer/platform/chat-colors";

const SIZES = [16, 24, 48, 96, 160];
const STATES = ["Resting", "Busy", "Speaking"] as const;
/**
 * In CSS pixels. The canvas gets twice as many each way, 224 for 112, so the picture keeps its
 * detail on a display with two device pixels per CSS pixel.
 */
const SIDE = 112;
/** In which every look has played each of its laps to the end. */
const LAPS_SECONDS = 20;

export default function OrbsSection() {
  const [state, setState] = useState<(typeof STATES)[number]>("Resting");
  const [seconds, setSeconds] = useState(1);
  // Speaking counts as moving too. What sets it apart is `isWarm`, which goes to the row of sizes
  // but not to the two orbs with a palette.
  const isMoving = state !== "Resting";
  return (
    <GallerySection
      title="Orbs"
      intro="Light that flows while the assistant is busy. Without a graphics card it rests."
    >
      <Example title="Played">
        {SIZES.map((size) => (
          <LiveOrb key={size} size={size} hasShadow isMoving={isMoving} isWarm={state === "Speaking"} />
        ))}
        <LiveOrb size={160} hasShadow palette="original" isMoving={isMoving} />
        <LiveOrb size={160} hasShadow palette="violet" isMoving={isMoving} />
        <SegmentedControl
          label="What the assistant does"
          options={STATES.map((value) => ({ value, label: value }))}
          value={state}
          onValueChange={setState}
        />
      </Example>
      <Example title="Held">
        <Dial
          label={`At ${seconds.toFixed(1)} seconds`}
          max={LAPS_SECONDS}
          step={0.1}
          value={seconds}
          onValueChange={setSeconds}
        />
        <HeldOrb look="esfera" seconds={seconds} />
        <HeldOrb look="esfera" seconds={seconds} isWarm />
        {THEME_HUES.map((hue) => (
          <HeldOrb key={hue} look={hue} seconds={seconds} />
        ))}
      </Example>
    </GallerySection>
  );
}

type HeldProps = Readonly<{ look: OrbLook; seconds: number; isWarm?: boolean }>;

function HeldOrb({ look, seconds, isWarm = false }: HeldProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const context = canvas.current?.getContext("2d");
    // With no 2D context the canvas stays blank, and no ticker is started that would need
    // stopping.
    if (!context) return;
    // Both levels are made anew on each run, so no easing carries over from the previous dial
    // position.
    const frame = orbMaterialFrame(look, new EasedLevel(1), seconds, new EasedLevel(isWarm ? 1 : 0));
    const orbs = sharedOrbDrawing();
    // Until the drawing has loaded.
    const ticker = createFrameTicker(() => orbs.canDraw() && !orbs.draw(context, frame), context.canvas);
    ticker.run({ always: true });
    // React runs this cleanup before the next effect and on unmount. Without it, tickers for older
    // seconds could go on painting over the current one.
    return ticker.stop;
  }, [look, seconds, isWarm]);

  return (
    <Specimen label={isWarm ? `${look}, speaking` : look}>
      <canvas ref={canvas} width={2 * SIDE} height={2 * SIDE} style={{ inlineSize: SIDE, blockSize: SIDE }} />
    </Specimen>
  );
}
