/*
 * Draws a fixed group of glass tiles whose lean, sharpness and ground follow the controls above
 * them. The section owns these settings and passes them to Stage, which opens a renderer in one
 * effect and draws in another. Opening takes time, so the renderer is kept in state, and its
 * arrival runs the drawing effect with the settings of that moment. Lean and ratio need just a new
 * drawing, while a new ground needs a new renderer.
 */
import { useEffect, useRef, useState } from "react";
import { BRAND_LOGOS } from "@/renderer/brands/brand-logos";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { GLASS_MATERIAL } from "@/renderer/glass/glass-material";
import { tilePose } from "@/renderer/glass/glass-pose";
import { createGlassRenderer, type GlassRenderer } from "@/renderer/glass/glass-renderer";
import type { GlassTile } from "@/renderer/glass/glass-tile";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";

const STAGE = { width: 402, height: 330 };
/**
 * Strings, as they double as the labels of the control. The section turns the chosen one into a
 * number for Stage.
 */
const RATIOS = ["1", "2"] as const;
/**
 * Goes both to the renderer as its background and to the style of the host element, so the two
 * can't drift apart.
 */
const GROUNDS = { light: "#fdfdfc", dark: "#1b1b1d" };

const smile = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" fill="none" stroke="#292929" stroke-width="7"
    stroke-linecap="round"><circle cx="50" cy="50" r="40"/><path d="M37 40v6M63 40v6M34 62q16 14 32 0"/></svg>`,
)}`;

/** From back to front. */
const ARRANGEMENT: readonly (readonly [GlassTile, ReturnType<typeof tilePose>])[] = [
  [{ name: "Card", painted: { radius: 0.28, open: openCard } }, tilePose(112, -58, 0, 3.2, -12)],
  [
    { name: "Plate", art: samplePicture(), layout: "vesk-app", background: "#ffffff", sideColor: 0x202020 },
    tilePose(-92, -38, 0, 4.2, 9),
  ],
  [{ name: "Logo", art: BRAND_LOGOS.gmail }, tilePose(0, 36, 1.4, 4.2, -8)],
  [{ name: "Round", art: BRAND_LOGOS.claude, shape: "circle" }, tilePose(122, 42, 2, 3)],
  [{ name: "Metal", art: smile, finish: "chrome" }, tilePose(-128, 82, 2, 2.6, 6)],
  [
    { name: "Badge", art: BRAND_LOGOS.claude, shape: "circle", lightweight: true },
    tilePose(34, -98, 2.4, 1.4),
  ],
];

export default function GlassSection() {
  const [across, setAcross] = useState(-10);
  const [up, setUp] = useState(8);
  // Also the key of Stage. Switching it mounts a fresh Stage with empty state, so the drawing
  // effect can't reach for the renderer of the old ground after that one is disposed of.
  const [ground, setGround] = useState<keyof typeof GROUNDS>("light");
  // Starts with the choice nearest the screen: a ratio of 1.5 or 2 gives "2", and 1 gives "1".
  // Later changes of the screen don't alter it.
  const [ratio, setRatio] = useState<(typeof RATIOS)[number]>(devicePixelRatio > 1 ? "2" : "1");
  return (
    <GallerySection title="Glass" intro="Thick tiles that bend what lies behind them.">
      <Example title="Held at a tilt">
        <Tilt label="Sideways" degrees={across} onChange={setAcross} />
        <Tilt label="Upwards" degrees={up} onChange={setUp} />
        <SegmentedControl
          label="Pixels for one of the page’s"
          options={RATIOS.map((value) => ({ value, label: value }))}
          value={ratio}
          onValueChange={setRatio}
        />
        <SegmentedControl
          label="Ground"
          options={[
            { value: "light", label: "Light" },
            { value: "dark", label: "Dark" },
          ]}
          value={ground}
          onValueChange={setGround}
        />
        <Stage key={ground} ground={ground} ratio={Number(ratio)} across={across} up={up} />
      </Example>
    </GallerySection>
  );
}

type TiltProps = Readonly<{ label: string; degrees: number; onChange(degrees: number): void }>;

function Tilt({ label, degrees, onChange }: TiltProps) {
  return (
    <label>
      {`${label} ${degrees}° `}
      <input
        type="range"
        min={-25}
        max={25}
        value={degrees}
        onChange={({ target }) => onChange(target.valueAsNumber)}
      />
    </label>
  );
}

type StageProps = Readonly<{
  ground: keyof typeof GROUNDS;
  ratio: number;
  across: number;
  up: number;
}>;

/** One at a time: without a graphics card, its shaders take many seconds to compile. */
function Stage({ ground, ratio, across, up }: StageProps) {
  const host = useRef<HTMLDivElement>(null);
  const [renderer, setRenderer] = useState<GlassRenderer>();
  const [failure, setFailure] = useState<unknown>();
  // Thrown while rendering because an error boundary catches errors from there, but not those of a
  // promise or a callback. Both a failed opening and a lost context come this way.
  if (failure) throw failure;

  useEffect(() => {
    if (!host.current) return;
    // The order matters: the drawing effect maps the same list to poses, so that each pose meets
    // its tile by position.
    const tiles = ARRANGEMENT.map(([tile]) => tile);
    const onContextLost = () => setFailure(new Error("The glass has lost its context."));
    const opening = createGlassRenderer(
      host.current,
      tiles,
      GLASS_MATERIAL,
      { background: GROUNDS[ground], dark: ground === "dark" },
      onContextLost,
    );
    opening.then(setRenderer, setFailure);
    // Waits for the opening, so a renderer that arrives after the unmount is disposed of too. The
    // method is taken off its object before the call and so mustn't rely on this. Passing
    // setFailure here as well keeps a failed opening from becoming an unhandled rejection.
    return () => void opening.then(({ dispose }) => dispose(), setFailure);
  }, [ground]);

  // Runs once before there is a renderer, when the optional calls do nothing, and again when it
  // arrives.
  useEffect(() => {
    const { width, height } = STAGE;
    // The size on the page stays 402 by 330, and the ratio changes the pixels alone: at 2 they are
    // 804 by 660.
    renderer?.resize({ width, height, pixelWidth: width * ratio, pixelHeight: height * ratio }, 0);
    // Turns degrees into radians. The starting values of 8 up and -10 across give an rx of about
    // -0.14 and an ry of about -0.17.
    const tilt = { rx: (-up * Math.PI) / 180, ry: (across * Math.PI) / 180 };
    // The lean is spread after the pose, so the tiles share it whatever their own rx and ry.
    // Dividing by 25, the limit of the sliders, keeps the light between -1 and 1. Change the two
    // together.
    renderer?.render(ARRANGEMENT.map(([, pose]) => ({ ...pose, ...tilt, light: [across / 25, -up / 25] })));
  }, [renderer, ratio, across, up]);

  return <div ref={host} style={{ ...STAGE, background: GROUNDS[ground] }} />;
}

/**
 * Paints the Card tile. The corner is 0.28 of the size, the same figure as the radius given for it
 * in ARRANGEMENT, so change both together.
 */
async function openCard(size: number) {
  return {
    paint(context: CanvasRenderingContext2D, [x]: readonly [number, number]) {
      const sheen = context.createLinearGradient(0, 0, size, size);
      for (const [index, color] of ["#ffd9a0", "#fff4e2", "#c08be0"].entries()) {
        // The outer colours stay at 0 and 1, and x shifts the middle one: 0 puts it at 0.5, 1 at
        // 0.8 and -1 at 0.2. A stop outside 0 to 1 makes addColorStop throw, which x would cause
        // beyond about 1.67 either way.
        sheen.addColorStop((index + (index === 1 ? 0.6 * x : 0)) / 2, color);
      }
      context.fillStyle = sheen;
      context.roundRect(0, 0, size, size, 0.28 * size);
      context.fill();
    },
    release() {},
  };
}
