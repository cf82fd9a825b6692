import { Color, DoubleSide, type IUniform, type Scene, ShaderMaterial, type Texture, Vector4 } from "three";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import type { LandmarkKit } from "./landmark-kit";
import { LANDMARK_FRAGMENT, LANDMARK_VERTEX } from "./landmark-shader";
import { releaseGeometryAfterUpload } from "./release-after-upload";

/** What changes about a landmark. A feature may set all but the times itself. */
export type LandmarkUniforms = Readonly<{
  /** Which moment of their lights' show lattices play, in seconds. */
  showTime: IUniform<number>;
  clockHours: IUniform<number>;
  /** A picture that lattices show, from 0 to 1, and which part of it: its scale, then its offset. */
  face: IUniform<Texture | null>;
  faceMix: IUniform<number>;
  faceCrop: IUniform<Vector4>;
  /** Where it shows, in art pixels of the whole city's view: its lower left corner, its width and its height. */
  faceRect: IUniform<Vector4>;
  /** The floodlights' colour. */
  uplight: IUniform<Color>;
}>;

export type LandmarkMesh = Readonly<{
  uniforms: LandmarkUniforms;
  /** `time` in seconds since the room opened. */
  frame(time: number): void;
  dispose(): void;
}>;

/** A warm white. */
export const DEFAULT_UPLIGHT: Readonly<Color> = new Color().setRGB(1, 0.86, 0.62);

/** The moment that the light show stands still at. */
const STILL_S = 30;
const MINUTE_MS = 60_000;

export function createLandmarkMesh(
  scene: Scene,
  kit: LandmarkKit,
  light: CityLight,
  reducedMotion: boolean,
): LandmarkMesh {
  const uniforms: LandmarkUniforms = {
    showTime: { value: 0 },
    clockHours: { value: 0 },
    face: { value: null },
    faceMix: { value: 0 },
    faceCrop: { value: new Vector4(1, 1, 0, 0) },
    faceRect: { value: new Vector4(0, 0, 1, 1) },
    uplight: { value: DEFAULT_UPLIGHT.clone() },
  };
  const { dispose } = addSceneMesh(
    scene,
    releaseGeometryAfterUpload(kit.geometry()),
    createLandmarkMaterial(light, uniforms),
  );
  let minute = Number.NaN;
  return {
    uniforms,
    frame(time) {
      uniforms.showTime.value = reducedMotion ? STILL_S : time;
      const now = Math.floor(Date.now() / MINUTE_MS);
      if (now === minute) return;
      minute = now;
      const clock = new Date(now * MINUTE_MS);
      uniforms.clockHours.value = (clock.getHours() % 12) + clock.getMinutes() / 60;
    },
    dispose,
  };
}

function createLandmarkMaterial(light: CityLight, uniforms: LandmarkUniforms): ShaderMaterial {
  return new ShaderMaterial({
    uniforms: { ...light.uniforms, ...uniforms },
    vertexShader: LANDMARK_VERTEX,
    fragmentShader: LANDMARK_FRAGMENT,
    side: DoubleSide,
  });
}
