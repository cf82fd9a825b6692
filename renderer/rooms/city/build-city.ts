/*
 * Assembles the city step by step and returns the room that draws it. The map data becomes a plan,
 * the plan gives streets, ground, heights and buildings, and the features, cars and camera are
 * built on these. Between steps the build awaits `nextStage`, which is made from the abort signal.
 * Parts that need releasing go through `owned`, so a build that fails and a room that is closed
 * clean up by the same list. Afterwards `frame` moves the camera first, then light and features,
 * then the cars, and the companion's bird last.
 */
import { Vector3 } from "three";
import { releaseAll } from "@/renderer/rooms/engine/release-all";
import type { FilmSettings, Room, RoomBuildOptions, RoomPerson } from "@/renderer/rooms/engine/room";
import { createStages, doInStages, type StagedWork } from "./build-stages";
import { buildBuildingMesh } from "./buildings/building-mesh";
import { deriveBuildingsInStages, stampBuildings } from "./buildings/derive-buildings";
import { createCallMood } from "./call-mood";
import { createCameraShake } from "./camera-shake";
import { loadCityData } from "./city-data";
import type { CityFeature } from "./city-feature";
import { CITY_FEATURES } from "./city-features";
import { createFleets } from "./city-fleets";
import { CITY_BOUNDS, cityPoint } from "./city-places";
import { type CityPlan, planCityInStages } from "./city-plan";
import { createFeatureRunner } from "./feature-runner";
import { buildFoliage } from "./foliage/build-foliage";
import { buildGround } from "./ground/build-ground";
import { CityKit } from "./kit/city-kit";
import { buildKitMesh } from "./kit/kit-mesh";
import { buildCompanionBird } from "./life/companion-bird";
import { createStreetGraph } from "./street-graph";
import { NEIGHBOURHOOD, ParticipantCars } from "./traffic/participant-cars";
import { TrafficDrivers } from "./traffic/traffic-drivers";
import { TrafficGrid } from "./traffic/traffic-grid";
import { PARTICIPANT_CAR_SCALE, TRAFFIC_CAR_SCALE, XRAY_FLEET_SIZE } from "./traffic/vehicle-kinds";
import { createCameraDirector } from "./view/camera-director";
import { createCityLight, HEIGHT_MAP_SIDE, streetGlow } from "./view/city-light";
import { attachCityPointer } from "./view/city-pointer";
import { homeView } from "./view/home-view";
import { createPixelCamera, worldHeight } from "./view/pixel-camera";

const HOME_POINT = cityPoint(37.7958, -122.4178);

/** The city paints its whole look itself. */
const CITY_FILM: FilmSettings = {
  bloom: { threshold: 1, intensity: 0, radius: 0 },
  toneMapping: "neutral",
  exposure: 1,
  grade: { brightness: 0, contrast: 0, hue: 0, saturation: 0 },
  vignette: { offset: 0, darkness: 0 },
  grain: 0,
  pixel: { size: 1, painted: true },
};

/** San Francisco in pixels, where the people of a call drive cars. */
export async function buildCity(
  { signal, renderer, scene, reducedMotion, faces, reopen }: RoomBuildOptions,
  features: readonly CityFeature[] = CITY_FEATURES,
): Promise<Room> {
  const releases: (() => void)[] = [];
  const release = () => releaseAll(releases);
  // Registers a part as soon as it exists, so a failure in any later step still releases it.
  const owned = <Part extends Readonly<{ dispose(): void }>>(part: Part): Part => {
    releases.push(() => part.dispose());
    return part;
  };
  try {
    // The `await` matters: returning the bare promise would leave the `try` before it rejects, and
    // nothing would be released.
    return await build();
  } catch (error) {
    release();
    throw error;
  }

  async function build(): Promise<Room> {
    const light = owned(createCityLight());
    light.setClearOfFog(features.flatMap((feature) => feature.clearOfFog ?? []));
    const data = await loadCityData(signal);
    const nextStage = createStages(signal);
    const inStages = <Result>(work: StagedWork<Result>) => doInStages(work, nextStage);
    await nextStage();
    const sites = features.flatMap((feature) => feature.sites ?? []);
    const plan = await inStages(planCityInStages(data));
    await nextStage();
    const streets = createStreetGraph(plan);
    await nextStage();
    const living = owned(createFeatureRunner(features));
    const ground = owned(
      await inStages(
        buildGround(scene, renderer, plan, light, streets, sites, living.painters(plan, streets)),
      ),
    );
    await nextStage();
    // One array gathers the heights in order: the ground, then the buildings, then whatever the
    // features do with it, then the kit's shadows. The light receives it only after that.
    const heights = await inStages(measureHeights(plan));
    const buildings = await inStages(deriveBuildingsInStages(plan, sites));
    await nextStage();
    stampBuildings(heights, buildings);
    await nextStage();

    const camera = createPixelCamera();
    const home = new Vector3(
      HOME_POINT.x,
      worldHeight(plan.heightAt(HOME_POINT.x, HOME_POINT.z)),
      HOME_POINT.z,
    );
    const shake = createCameraShake((across, up) => camera.shake(across, up));
    // Handed empty to the features. Its mesh is built after they are done, so what they add has to
    // be in the kit by then.
    const kit = new CityKit();
    await living.build(
      {
        scene,
        plan,
        light,
        streets,
        buildings,
        heights,
        kit,
        reducedMotion,
        faces,
        focus: home,
        // With reduced motion the shake never begins, so features may ask for one without
        // checking.
        shake: (pixels, seconds) => void (reducedMotion || shake.begin(pixels, seconds)),
      },
      nextStage,
    );
    owned(buildKitMesh(scene, kit, light));
    await nextStage();
    kit.stampShadows(heights);
    light.setHeights(heights);
    await nextStage();
    light.setGlow(await inStages(streetGlow(plan)));
    await nextStage();
    owned(buildBuildingMesh(scene, buildings, light));
    await nextStage();

    const trees = owned(buildFoliage(scene, plan, light, heights, sites));
    await nextStage();
    const bird = owned(buildCompanionBird(scene, plan, light, heights, reducedMotion));
    const traffic = new TrafficDrivers(plan, streets);
    const trafficFleets = owned(
      createFleets(scene, light, (kind) => Math.max(1, traffic.count(kind)), { scale: TRAFFIC_CAR_SCALE }),
    );
    // Nothing hides the call's people.
    const peopleFleets = owned(
      createFleets(scene, light, () => XRAY_FLEET_SIZE, { scale: PARTICIPANT_CAR_SCALE, xray: true }),
    );
    await nextStage();
    const cars = owned(new ParticipantCars(scene, plan, streets, faces, reducedMotion));

    // Changed in place by `resize` and read anew by each `showEverybody`. Until the first `resize`
    // it is only a stand-by size of 1 by 1.
    const free = { width: 1, height: 1 };
    const showEverybody = () => homeView(home, cars.neighbourhoods(), NEIGHBOURHOOD, free);
    const director = createCameraDirector({ home: showEverybody(), bounds: CITY_BOUNDS, reducedMotion });
    camera.look(director.focus, director.zoom);
    const canvas = renderer.domElement;
    owned(
      attachCityPointer({
        canvas,
        director,
        groundAt: (x, y, out) => camera.groundAt(x, y, director.focus.y, out),
      }),
    );
    // A restored context is not repaired here: the room asks through `reopen` to be built again.
    // The same function is needed to remove the listener.
    canvas.addEventListener("webglcontextrestored", reopen);
    releases.push(() => canvas.removeEventListener("webglcontextrestored", reopen));

    const grid = new TrafficGrid();
    const ahead = (driver: Parameters<TrafficGrid["ahead"]>[0]) => grid.ahead(driver);
    const carAt = (id: string, out: Vector3) => cars.at(id, out);
    const mood = createCallMood();
    // Scratch space shared by `frame`, `labelAt` and `companionAt`. Its content lasts only until
    // the next use, so callers get their answer in `out`.
    const point = new Vector3();
    let people: readonly RoomPerson[] = [];
    const start = { time: 0, dt: 0, floor: [], reacted: [] };
    // The light gets a first frame before the rehearsal, which reads `light.night`.
    light.frame(0, 0);
    await living.rehearse(
      { ...start, night: light.night, mood: mood.frame(start), people, zoom: director.zoom },
      nextStage,
    );

    return {
      camera: camera.camera,
      film: CITY_FILM,
      resize(width, height, insets) {
        camera.frame(width, height, insets);
        // Only the height between the insets counts: 600 with 40 above and 60 below leaves 500.
        // This comes before `setHome`, whose view is worked out from it.
        Object.assign(free, { width, height: height - insets.top - insets.bottom });
        // In an empty call the camera keeps the home it has.
        if (people.length > 0) director.setHome(showEverybody());
        for (const part of [cars, trees, bird, living]) {
          // Read after `camera.frame`, which is given the new size first.
          part.setResolution(camera.artColumns, camera.artRows);
        }
      },
      frame({ time, dt, floor, reacted, level }) {
        // The director moves first, since the camera looks where it points, and the ground is then
        // painted for what that camera sees.
        director.frame(dt, floor, carAt);
        camera.look(director.focus, director.zoom);
        ground.paintSeen(camera);
        light.frame(time, time / 60);
        living.frame({
          time,
          dt,
          night: light.night,
          mood: mood.frame({ time, dt, floor, reacted }),
          people,
          floor,
          zoom: camera.zoom,
        });
        shake.frame(dt);

        // Both kinds of car are filed before either moves, because both look up who is ahead
        // through this grid.
        grid.file(cars.drivers, traffic.drivers);
        trafficFleets.begin();
        peopleFleets.begin();
        traffic.frame(dt, ahead, trafficFleets.byKind, reducedMotion, camera);
        cars.frame({ time, dt, floor, level, ahead, fleets: peopleFleets.byKind, zoom: camera.zoom });
        // Closes what `begin` opened, once both kinds have been moved; a car written after this
        // would miss the frame's fleets.
        trafficFleets.end();
        peopleFleets.end();
        // Comes after the cars, so the bird gets their middle of this frame, or nothing when there
        // is none.
        bird.frame(time, dt, cars.middle(point) ? point : undefined);
      },
      labelAt(id, out) {
        // `point` holds a place in the world until `overlay` turns it into one on the picture.
        // False means that `out` was left alone.
        if (!cars.labelAt(id, point) || !camera.shows(point)) return false;
        camera.overlay(point, out);
        return true;
      },
      headHeight: (id) => cars.headHeight(id),
      companionAt(out) {
        if (!bird.middle(point)) return false;
        camera.overlay(point, out);
        return true;
      },
      setPeople(next) {
        people = next;
        mood.setPeople(next);
        cars.setPeople(next);
        // Has to follow `cars.setPeople`, because the new home is worked out from the cars'
        // neighbourhoods.
        if (next.length > 0) director.setHome(showEverybody());
      },
      setCompanion: (companion) => bird.set(companion),
      dispose: release,
    };
  }
}

/** How high the ground lies, in art pixels, eight times a map unit each way. Houses and landmarks are added later. */
function* measureHeights(plan: CityPlan): StagedWork<Uint8Array> {
  const heights = new Uint8Array(HEIGHT_MAP_SIDE * HEIGHT_MAP_SIDE);
  const measureRow = (row: number): void => {
    for (let column = 0; column < HEIGHT_MAP_SIDE; column++) {
      // The half measures at the middle of a cell: column 8 is read at 8.5 / 8 = 1.0625 map units.
      const height = Math.round(plan.heightAt((column + 0.5) / 8, (row + 0.5) / 8));
      // A byte array wraps around instead of stopping, so without the limits a height of 256 would
      // become 0 and -1 would become 255.
      heights[row * HEIGHT_MAP_SIDE + column] = Math.min(255, Math.max(0, height));
    }
  };
  for (let row = 0; row < HEIGHT_MAP_SIDE; row++) {
    measureRow(row);
    // Pauses after each row, so the work can be spread out instead of blocking until the whole map
    // is measured.
    yield;
  }
  return heights;
}
