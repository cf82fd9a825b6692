/*
 * Puts a V of aircraft, its sky and all that passes by into one scene, and hands back the room
 * that moves them. The files load first; then the camera is made, because its axes place the sun
 * and the clouds. Aircraft and companion share one kit of models and textures, and an event clock
 * sets off rolls, flocks, the ship and the train. In each frame the squadron moves first, then the
 * companion, then the camera, then the surroundings. The distance travelled is the shared state
 * that moves land, clouds and train together.
 */
import { DirectionalLight, HemisphereLight, type Scene, Vector3 } from "three";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import type { FilmSettings, Room, RoomBuildOptions, RoomCompanion } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { buildClouds } from "./clouds";
import { buildCompanion } from "./companion";
import { createEventClock } from "./event-clock";
import cloudsUrl from "./files/clouds.webp?url";
import countrysideUrl from "./files/countryside.webp?url";
import { buildFlocks } from "./flocks";
import { createFormationCamera, VIEW_SPREAD } from "./formation-camera";
import { createFormationOrder, SLOT_SPACING } from "./formation-order";
import { loadHangar } from "./hangar";
import type { FormationKit, Plane } from "./plane";
import { paintGlintStar, paintPropellerBlur } from "./plane-textures";
import { buildShip } from "./ship";
import { buildSky } from "./sky";
import { buildSmoke } from "./smoke";
import { createSquadron } from "./squadron";
import { buildStreaks } from "./streaks";
import { buildTrain } from "./train";

const FORMATION_FILM: FilmSettings = {
  bloom: { threshold: 0.95, intensity: 0.42, radius: 0.72 },
  toneMapping: "neutral",
  exposure: 1.02,
  grade: { brightness: 0, contrast: 0.08, hue: 0, saturation: 0.14 },
  vignette: { offset: 0.42, darkness: 0.2 },
  grain: 0.07,
};

/** From the middle of a pilot's head to its edge, before it grows with the distance. */
const HEAD_REACH = 0.27;
/** Between a head and its name. */
const LABEL_GAP = 0.12;
/** How fast land, clouds and smoke stay behind, in units a second. */
const AIR_SPEED = 14;

/** Between the arms of the V, as a rank and from there. */
const COMPANION_PLACE = { rank: 2.2, uprightRank: 1.2, lift: 0.6, depth: -0.3 } as const;

/** People fly old aircraft over a painted countryside, in a V that the speaker leads. */
export async function buildFormation({
  renderer,
  scene,
  reducedMotion,
  faces,
  signal,
}: RoomBuildOptions): Promise<Room> {
  const [hangar, cloudSheet, countryside] = await loadAll(signal, [
    loadHangar(signal),
    loadPicture(cloudsUrl, signal),
    loadPicture(countrysideUrl, signal),
  ]);
  const springs = springMaker(reducedMotion);
  const order = createFormationOrder();
  const view = createFormationCamera(order, springs, reducedMotion);
  const { camera, forward, right } = view;

  // Ahead of the camera, nearly as far to its left, and somewhat up. The sum is not scaled to a
  // length of 1.
  const sunDirection = forward
    .clone()
    .addScaledVector(right, -0.95)
    .add(new Vector3(0, 0.5, 0));
  const sky = buildSky(scene, renderer, countryside, sunDirection);
  // The position is a copy, since the camera moves later while the clouds' lanes are worked out
  // from one fixed viewpoint.
  const cloudView = { position: camera.position.clone(), forward, right, spread: VIEW_SPREAD };
  const clouds = buildClouds(scene, renderer, cloudSheet, cloudView, reducedMotion);
  const streaks = buildStreaks(scene, reducedMotion);
  const { sun, dispose: putOut } = lightScene(scene);

  const blur = paintPropellerBlur();
  const star = paintGlintStar();
  const kit: FormationKit = { hangar, blur, star, faces, reducedMotion };
  const companionCraft = buildCompanion(scene, camera, kit);
  const flocks = buildFlocks(scene, camera, reducedMotion);
  const train = buildTrain(scene, camera);
  const smoke = buildSmoke(scene, camera);
  const ship = buildShip(scene, camera);
  const events = createEventClock(
    {
      // The squadron is made further down, as it needs the state of these events in turn. The
      // arrow looks it up when a roll is due, so no roll may start before the squadron exists.
      roll: (id, time) => squadron.roll(id, time),
      launch: flocks.launch,
      sail: ship.sail,
      // Takes the distance travelled at the moment of sending, not the one at the build.
      sendTrain: () => train.send(travel),
    },
    reducedMotion,
  );
  const squadron = createSquadron({ scene, camera, kit, order, events: events.state, smoke, springs });

  const { rank, uprightRank, lift, depth } = COMPANION_PLACE;
  const { back, up, down } = SLOT_SPACING;
  // Half the difference of up and down is the height midway between an arm that climbs and one
  // that sinks, for each rank. The lift is added to that.
  const companionAnchor = new Vector3(-rank * back, (rank * (up - down)) / 2 + lift, depth);
  let companion: RoomCompanion | undefined;
  let travel = 0;
  let isPeopled = false;

  return {
    camera,
    film: FORMATION_FILM,
    resize(width, height, insets) {
      // The insets count as lost height: 600 by 780 with insets of 64 and 124 leaves 592, so that
      // window is not upright.
      const isUpright = width < height - insets.top - insets.bottom;
      order.setUpright(isUpright);
      companionAnchor.x = -(isUpright ? uprightRank : rank) * back;
      view.resize(width, height, insets);
      hangar.setResolution(width, height, renderer.getPixelRatio());
    },
    frame(frame) {
      const { time, dt, floor, reacted } = frame;
      squadron.follow(floor, time);
      // With reduced motion this stays at 0, so whatever depends on it gets the same distance in
      // every frame. Otherwise a step of 0.05 seconds adds 0.7 units.
      if (!reducedMotion) travel += AIR_SPEED * dt;
      events.tick({
        time,
        dt,
        reacted,
        voices: floor.length,
        fliers: squadron.count(),
        companionSpeaks: companion?.isSpeaking === true,
        centre: view.centre(),
      });
      squadron.fly(frame);
      // Comes after the squadron has flown, so that it gets the positions of this frame.
      companionCraft.fly(frame, companionAnchor, squadron.positions());
      view.follow(time, dt, sun);
      // Needs the camera where view.follow has just put it. Called earlier, the sky would trail by
      // a frame.
      sky.follow(camera, travel);
      clouds.drift(travel);
      streaks.blow(time);
      flocks.fly(time, dt);
      train.run(travel, dt);
      ship.drift(dt);
      smoke.drift(AIR_SPEED, dt);
    },
    labelAt(id, point) {
      const plane = squadron.planeOf(id);
      // The seat is in the aircraft's own space. It is copied first, because localToWorld changes
      // the vector it is given, and the name is then raised in the room's units. For an unknown id
      // the point stays untouched.
      if (plane) plane.root.localToWorld(point.copy(plane.seat)).y += headReach(plane) + LABEL_GAP;
      return plane !== undefined;
    },
    headHeight(id) {
      const plane = squadron.planeOf(id);
      // A whole head and the gap to its name: with both scales at 1, that is 2 * 0.27 + 0.12 =
      // 0.66.
      return plane ? 2 * headReach(plane) + LABEL_GAP : 0;
    },
    setPeople(people) {
      squadron.setPeople(people);
      // Only the first list of people makes the camera jump. Later ones leave it to view.follow.
      if (!isPeopled) view.jump();
      isPeopled = true;
    },
    setCompanion(next) {
      companion = next;
      companionCraft.set(next);
      // Without a companion this passes undefined, so the camera no longer has its place to keep
      // in view.
      view.keepInView(next && companionAnchor);
    },
    companionAt: companionCraft.at,
    dispose() {
      const pieces = [squadron, companionCraft, flocks, train, smoke, ship, sky, clouds, streaks];
      // The pieces go before the textures and models that they share.
      for (const each of [...pieces, blur, star, hangar]) each.dispose();
      putOut();
    },
  };
}

/**
 * Both scales count, so a name keeps clear of a head that grows alone or with its aircraft: a head
 * scaled by 1.5 reaches 0.405.
 */
const headReach = ({ head, root }: Plane): number => HEAD_REACH * head.scale.y * root.scale.y;

function lightScene(scene: Scene) {
  const sky = new HemisphereLight("#D3E8F6", "#B7B98F", 2.3);
  const sun = new DirectionalLight("#FFF0D6", 2.6);
  sun.castShadow = true;
  sun.shadow.mapSize.set(2048, 2048);
  Object.assign(sun.shadow, { bias: -0.0004, normalBias: 0.02 });
  Object.assign(sun.shadow.camera, { near: 10, far: 120 });
  // The target has to be in the scene too, since three.js takes the light's direction from the
  // target's world matrix, which is updated along with the scene.
  scene.add(sky, sun, sun.target);
  return {
    sun,
    dispose() {
      scene.remove(sky, sun, sun.target);
      sky.dispose();
      // Frees the shadow map, which leaving the scene doesn't do.
      sun.dispose();
    },
  };
}
