import { AmbientLight, Color, MathUtils, PerspectiveCamera, PlaneGeometry, Scene, Vector2 } from "three";
import type { ElementSize } from "@/renderer/gpu/kit/watch-size";
import { createGlassBodies } from "./bodies/glass-bodies";
import type { Card, Workshop } from "./cards/card";
import { loadPaintedCard } from "./cards/painted-card";
import { loadTileCard } from "./cards/tile-card";
import { createCompositor } from "./compositor/create-compositor";
import { type DrawingSize, drawingSizeFor } from "./compositor/drawing-size";
import { createTargets } from "./compositor/targets";
import type { GlassMaterialSettings } from "./glass-material";
import { CAMERA_Z, type GlassPose } from "./glass-pose";
import type { GlassAppearance, GlassTile } from "./glass-tile";
import { openRenderer } from "./open-renderer";
import { writeGlassShaders } from "./optics/glass-body-material";
import { buildStudio } from "./optics/studio";
import { createOwnership } from "./ownership";

export type GlassRenderer = Readonly<{
  /** From the next frame on. The insets tell how far the canvas reaches beyond the scene's frame, in CSS pixels. */
  resize(size: ElementSize, topInset: number, sideInset?: number): void;
  /** Draws one frame, with a pose for each entry of the catalogue. */
  render(poses: readonly GlassPose[]): void;
  dispose(): void;
}>;

/** In the units of the scene, at z = 0. */
const FRAME_HEIGHT = 10;
const MOST_ANISOTROPY = 8;

/**
 * Draws tiles of glass over the page, in a canvas of its own inside `host`. Whoever calls moves them. A renderer that has
 * lost its context draws nothing more, and waits to be disposed of.
 */
export async function createGlassRenderer(
  host: Element,
  catalog: readonly GlassTile[],
  settings: GlassMaterialSettings,
  appearance: GlassAppearance,
  onContextLost: () => void,
): Promise<GlassRenderer> {
  const shaders = writeGlassShaders();
  const { renderer, close } = openRenderer(host, onContextLost);
  const ownership = createOwnership();
  let isDisposed = false;
  const dispose = () => {
    if (isDisposed) return;
    isDisposed = true;
    ownership.release();
    close();
  };

  try {
    const targets = createTargets(renderer, ownership);
    const targetSize = new Vector2(1, 1);
    const background = {
      transmissionSamplerMap: { value: targets.composed.texture },
      transmissionSamplerSize: { value: targetSize },
    };
    const studio = buildStudio(renderer, settings, ownership);
    const workshop: Workshop = {
      bodyOf: createGlassBodies({ settings, shaders, studio, background, ownership }),
      plane: ownership.own(new PlaneGeometry(1, 1)),
      settings,
      appearance,
      studio,
      anisotropy: Math.min(MOST_ANISOTROPY, renderer.capabilities.getMaxAnisotropy()),
      ownership,
    };
    const cards = await Promise.all(catalog.map((tile) => loadCard(tile, workshop)));
    const scene = new Scene().add(new AmbientLight("#ffffff", 0.7 * (1 - settings.transmission)));
    const camera = createCamera();
    // The first frame would otherwise hold up the page until all shaders are compiled.
    if (renderer.extensions.has("KHR_parallel_shader_compile")) {
      const parts = cards.flatMap(({ group, shadow }) => [group, shadow]);
      renderer.setRenderTarget(targets.layer);
      await renderer.compileAsync(scene.add(...parts), camera);
      scene.remove(...parts);
    }
    const compose = createCompositor({
      renderer,
      targets,
      scene,
      camera,
      cards,
      page: new Color(appearance.background),
      hasShadows: settings.shadowOpacity > 0,
      ownership,
    });

    const takeSize = ({ width, height }: DrawingSize) => {
      if (targetSize.equals({ x: width, y: height })) return;
      renderer.setSize(width, height, false);
      for (const target of Object.values(targets)) target.setSize(width, height);
      targetSize.set(width, height);
    };
    let drawingSize: DrawingSize = { width: 1, height: 1 };

    return {
      resize(size, topInset, sideInset = 0) {
        frameCamera(camera, size, topInset, sideInset);
        drawingSize = drawingSizeFor(size, renderer.capabilities.maxTextureSize);
      },
      render(poses) {
        if (isDisposed) return;
        // A new size empties the canvas, which would flash before the next frame.
        takeSize(drawingSize);
        compose(poses);
      },
      dispose,
    };
  } catch (error) {
    dispose();
    throw error;
  }
}

function loadCard(tile: GlassTile, workshop: Workshop): Promise<Card> {
  return tile.painted ? loadPaintedCard(tile.painted, workshop) : loadTileCard(tile, workshop);
}

function createCamera(): PerspectiveCamera {
  const fieldOfView = 2 * MathUtils.radToDeg(Math.atan(FRAME_HEIGHT / 2 / CAMERA_Z));
  const camera = new PerspectiveCamera(fieldOfView, 1, 0.1, 80);
  camera.position.z = CAMERA_Z;
  camera.updateMatrixWorld();
  return camera;
}

/** The frame keeps its place on the page, and the canvas shows what lies around it as well. */
function frameCamera(
  camera: PerspectiveCamera,
  size: ElementSize,
  topInset: number,
  sideInset: number,
): void {
  const [width, height] = [Math.max(1, size.width), Math.max(1, size.height)];
  const frameWidth = Math.max(1, width - 2 * sideInset);
  const frameHeight = Math.max(1, height - 2 * topInset);
  camera.aspect = frameWidth / frameHeight;
  camera.setViewOffset(frameWidth, frameHeight, -sideInset, -topInset, width, height);
}
