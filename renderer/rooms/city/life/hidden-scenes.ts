/*
 * Gathers the small scenes into one city feature. Building it raises the tall house, finds a place
 * for each scene and binds the scenes to one shared stage. Each frame then plays them in turn
 * between the stage's `begin` and `end`, which reset and hand over the count of sprites.
 */
import type { CityFeature, CitySite } from "@/renderer/rooms/city/city-feature";
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { showStage } from "@/renderer/rooms/city/show-stage";
import { addTallHouse, HOUSE_SITE } from "./hidden-house";
import {
  flyingBurrito,
  grazingLlama,
  LLAMA_WALK,
  stairSlides,
  strollingGentleman,
  wavingPicnic,
} from "./hidden-on-ground";
import { hoveringJewel, newsBoard, risingMoney, roofCat, roofDisco, wavingWindow } from "./hidden-on-roofs";
import { findSecretPlaces, SECRET_PLACES, type SecretSpot } from "./hidden-places";
import { createSecretStage, type SecretScene } from "./hidden-stage";

/**
 * `reach` is half a side: 0.2 claims a square of 0.4 by 0.4 around the point.
 */
const lawn = ({ x, z }: CityPoint, reach: number): CitySite => ({
  x0: x - reach,
  z0: z - reach,
  x1: x + reach,
  z1: z + reach,
  ground: GroundKind.Grass,
});

/** Small scenes for those who look closely. */
export const hiddenScenes: CityFeature = {
  // Trees would hide what plays on the ground.
  sites: [
    HOUSE_SITE,
    lawn(SECRET_PLACES.llama, LLAMA_WALK.across + 0.15),
    lawn(SECRET_PLACES.picnic, 0.2),
    lawn(SECRET_PLACES.slides, 0.2),
    lawn(SECRET_PLACES.heart, 0.15),
  ],
  build(context) {
    const { scene, plan, streets, focus, reducedMotion } = context;
    const places = findSecretPlaces(context, addTallHouse(context));
    const stage = createSecretStage(context);
    // Leaves a scene out when its place was not found, and the filter below drops the gap.
    const at = (
      spot: SecretSpot | undefined,
      play: (...scene: [typeof stage, SecretSpot, boolean]) => SecretScene,
    ): SecretScene | undefined => spot && play(stage, spot, reducedMotion);

    // Scenes draw in this order. The burrito takes a copy of the focus, so later moves of the
    // focus do not shift its spot, and it is absent under reduced motion.
    const scenes = [
      grazingLlama(stage, plan, reducedMotion),
      at(places.bob, hoveringJewel),
      places.sign && newsBoard(stage, places.sign, showStage(scene), reducedMotion),
      risingMoney(stage, places.money, reducedMotion),
      at(places.picnic, wavingPicnic),
      at(places.cat, roofCat),
      at(places.window, wavingWindow),
      strollingGentleman(stage, plan, streets, reducedMotion),
      at(places.heart, (_, heart) => () => stage.draw("heart", heart)),
      at(places.slides, stairSlides),
      at(places.scooters, (_, scooters) => () => stage.draw("scooters", scooters)),
      at(places.disco, roofDisco),
      reducedMotion ? undefined : flyingBurrito(stage, plan, { x: focus.x, z: focus.z, height: 0 }),
    ].filter((play) => play !== undefined);
    return {
      frame({ time, night, zoom }) {
        // Has to come before the first scene: it sets the zoom that offsets are divided by and
        // starts the count at 0 again.
        stage.begin(zoom);
        for (const play of scenes) play(time, night);
        stage.end();
      },
      setResolution: stage.setResolution,
      dispose: stage.dispose,
    };
  },
};
