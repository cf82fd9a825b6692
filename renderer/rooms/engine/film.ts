import { N8AOPostPass } from "n8ao";
import {
  BlendFunction,
  BloomEffect,
  BrightnessContrastEffect,
  ChromaticAberrationEffect,
  Effect,
  EffectComposer,
  EffectPass,
  HueSaturationEffect,
  NoiseEffect,
  type Pass,
  RenderPass,
  SMAAEffect,
  SMAAPreset,
  ToneMappingEffect,
  ToneMappingMode,
  VignetteEffect,
} from "postprocessing";
import {
  type Camera,
  Color,
  type ColorSpace,
  HalfFloatType,
  LinearSRGBColorSpace,
  NoToneMapping,
  PCFShadowMap,
  type Scene,
  SRGBColorSpace,
  Vector2,
  WebGLRenderer,
} from "three";
import type { ElementSize } from "@/renderer/gpu/kit/watch-size";
import type { FilmSettings } from "./room";

/** What makes a picture of a room's scene, in the room's look. */
export type RoomFilm = Readonly<{
  setSize(size: ElementSize): void;
  /** Every program of the scene, so that none has to be made in the middle of a frame. */
  compile(): Promise<void>;
  /** `dt` in seconds. */
  render(dt: number): void;
  dispose(): void;
}>;

const MAX_PIXEL_RATIO = 2;

export function createRenderer(exposure: number): WebGLRenderer {
  const renderer = new WebGLRenderer({
    antialias: false,
    stencil: false,
    powerPreference: "high-performance",
  });
  renderer.setPixelRatio(Math.min(displayRatio(), MAX_PIXEL_RATIO));
  renderer.outputColorSpace = SRGBColorSpace;
  // The film does that, after all that adds light.
  renderer.toneMapping = NoToneMapping;
  renderer.toneMappingExposure = exposure;
  renderer.shadowMap.enabled = true;
  renderer.shadowMap.type = PCFShadowMap;
  Object.assign(renderer.domElement.style, { display: "block", width: "100%", height: "100%" });
  return renderer;
}

export function createFilm(
  renderer: WebGLRenderer,
  scene: Scene,
  camera: Camera,
  settings: FilmSettings,
): RoomFilm {
  const { pixel, exposure } = settings;
  renderer.toneMappingExposure = exposure;
  const composer = new EffectComposer(renderer, { frameBufferType: HalfFloatType });
  const effects = pixel?.painted ? [] : effectPasses(scene, camera, settings);
  for (const pass of [new RenderPass(scene, camera), ...effects]) composer.addPass(pass);
  if (pixel) renderer.domElement.style.imageRendering = "pixelated";

  return {
    setSize: (size) => (pixel ? fillWithPixels(composer, size, pixel.size) : fill(composer, size)),
    async compile() {
      // A program also depends on what it draws into.
      renderer.setRenderTarget(effects.length > 0 ? composer.inputBuffer : null);
      const compiled = renderer.compileAsync(scene, camera);
      renderer.setRenderTarget(null);
      await compiled;
    },
    render: (dt) => composer.render(dt),
    dispose: () => composer.dispose(),
  };
}

function effectPasses(scene: Scene, camera: Camera, settings: FilmSettings): Pass[] {
  const { occlusion, bloom, fringe, toneMapping, grade, vignette, grain, pixel } = settings;
  const { brightness, contrast, hue, saturation } = grade;
  return [
    ...(occlusion ? [occlusionPass(scene, camera, occlusion)] : []),
    new EffectPass(camera, new FiniteEffect()),
    new EffectPass(
      camera,
      new BloomEffect({
        mipmapBlur: true,
        luminanceThreshold: bloom.threshold,
        luminanceSmoothing: 0.3,
        intensity: bloom.intensity,
        radius: bloom.radius,
      }),
      ...(fringe
        ? [
            new ChromaticAberrationEffect({
              offset: new Vector2(fringe, fringe),
              radialModulation: true,
              modulationOffset: 0.35,
            }),
          ]
        : []),
      new ToneMappingEffect({ mode: TONE_MAPPINGS[toneMapping] }),
      new BrightnessContrastEffect({ brightness, contrast }),
      new DisplayRangeEffect(SRGBColorSpace),
      new HueSaturationEffect({ hue, saturation }),
      // A colour that becomes too colourful for the display would otherwise turn black.
      new DisplayRangeEffect(LinearSRGBColorSpace),
    ),
    new EffectPass(
      camera,
      ...(pixel ? [] : [new SMAAEffect({ preset: SMAAPreset.HIGH })]),
      new VignetteEffect(vignette),
      ...(grain > 0 && !pixel ? [filmGrain(grain)] : []),
    ),
  ];
}

const TONE_MAPPINGS = {
  agx: ToneMappingMode.AGX,
  neutral: ToneMappingMode.NEUTRAL,
  aces: ToneMappingMode.ACES_FILMIC,
};

function occlusionPass(
  scene: Scene,
  camera: Camera,
  { radius, intensity, color = "#04060A" }: NonNullable<FilmSettings["occlusion"]>,
): Pass {
  const pass = new N8AOPostPass(scene, camera, 1, 1);
  pass.setQualityMode("Medium");
  Object.assign(pass.configuration, {
    aoRadius: radius,
    distanceFalloff: 1.2,
    intensity,
    // The pass takes it for one that is still encoded.
    color: new Color(color).convertLinearToSRGB(),
    halfRes: true,
    gammaCorrection: false,
  });
  return pass;
}

/** One pixel without a number would otherwise spread over the whole picture with the bloom. */
class FiniteEffect extends Effect {
  constructor() {
    super("Finite", FINITE, { blendFunction: BlendFunction.SRC });
  }
}

// A shader's own tests for such numbers may be optimised away.
const FINITE = /* glsl */ `
bool isFinite(const in float value) {
  return (floatBitsToUint(value) & 0x7f800000u) != 0x7f800000u;
}
void mainImage(const in vec4 inputColor, const in vec2 uv, out vec4 outputColor) {
  bool finite = isFinite(inputColor.r) && isFinite(inputColor.g) && isFinite(inputColor.b) && isFinite(inputColor.a);
  outputColor = finite ? inputColor : vec4(0.0, 0.0, 0.0, 1.0);
}
`;

/** What follows works on colours as the display shows them. */
class DisplayRangeEffect extends Effect {
  constructor(colorSpace: ColorSpace) {
    super("DisplayRange", DISPLAY_RANGE, { blendFunction: BlendFunction.SRC });
    this.inputColorSpace = colorSpace;
  }
}

const DISPLAY_RANGE = /* glsl */ `
void mainImage(const in vec4 inputColor, const in vec2 uv, out vec4 outputColor) {
  outputColor = clamp(inputColor, 0.0, 1.0);
}
`;

function filmGrain(opacity: number): Effect {
  const grain = new NoiseEffect({ premultiply: true, blendFunction: BlendFunction.SOFT_LIGHT });
  grain.blendMode.opacity.value = opacity;
  return grain;
}

/** Covers the host's pixels one to one, unless the display has more of them than are drawn. */
function fill(composer: EffectComposer, { width, height, pixelWidth, pixelHeight }: ElementSize): void {
  const ratio = composer.getRenderer().getPixelRatio();
  const isExact = ratio >= displayRatio();
  // The renderer rounds down.
  composer.setSize(
    isExact ? (pixelWidth + 0.5) / ratio : width,
    isExact ? (pixelHeight + 0.5) / ratio : height,
    false,
  );
}

type PixelSize = NonNullable<FilmSettings["pixel"]>["size"];

function fillWithPixels(composer: EffectComposer, { width, height }: ElementSize, of: PixelSize): void {
  const size = typeof of === "number" ? of : of(width, height);
  const { columns, rows } = pixelGrid(width, height, size);
  const renderer = composer.getRenderer();
  renderer.setPixelRatio(1);
  composer.setSize(columns, rows, false);
  Object.assign(renderer.domElement.style, { width: `${columns * size}px`, height: `${rows * size}px` });
}

/** How many of a pixel room's large pixels cover an area. */
export function pixelGrid(width: number, height: number, size: number): { columns: number; rows: number } {
  return { columns: Math.ceil(width / size), rows: Math.ceil(height / size) };
}

const displayRatio = () => window.devicePixelRatio || 1;
