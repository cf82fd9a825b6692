/*
 * Lights the tank with a sky, a sun that casts shadows and a point light that starts dark and is
 * handed out for the caller to steer.
 */
import { DirectionalLight, HemisphereLight, PointLight, type Scene, Vector3 } from "three";
import { SUN_DIRECTION } from "./tank-measures";

/** The sun aims between the middle and the back. */
const AIM = new Vector3(0, 0, -2);

export function createTankLights(scene: Scene) {
  const sky = new HemisphereLight("#8FE3EE", "#2F4A44", 1);
  const sun = new DirectionalLight("#E6FBFF", 2.7);
  // Offset by the aim as well, so the light falls exactly along `SUN_DIRECTION`.
  sun.position.copy(SUN_DIRECTION).multiplyScalar(30).add(AIM);
  sun.target.position.copy(AIM);
  sun.castShadow = true;
  sun.shadow.mapSize.set(2048, 2048);
  Object.assign(sun.shadow, { radius: 5, bias: -0.0005, normalBias: 0.04 });
  Object.assign(sun.shadow.camera, { left: -15, right: 15, top: 12, bottom: -12, near: 5, far: 60 });
  const speaker = new PointLight("#E2FAFF", 0, 6.5, 1.6);
  // The target must be in the scene for its world matrix to follow its position.
  scene.add(sky, sun, sun.target, speaker);
  return {
    /** Lights whoever speaks. */
    speaker,
    dispose() {
      scene.remove(sky, sun, sun.target, speaker);
      for (const light of [sky, sun, speaker]) light.dispose();
    },
  };
}
