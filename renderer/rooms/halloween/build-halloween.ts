/*
 * Builds the night scene once its pictures have loaded and ties the pieces together through
 * resize, frame, setPeople and setCompanion. setPeople deals out places and makes figures or calls
 * them back; frame moves them and is also where those who have left are disposed of. The lanterns,
 * the reach of the gusts and the camera's framing all follow from the places, so takePlaces has to
 * run before frameEverybody. In frame, the speaker, moods and wind are worked out before the
 * pieces that depend on them.
 */
import { MathUtils, Vector3 } from "three";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import type { FilmSettings, RoomBuilder, RoomCompanion } from "@/renderer/rooms/engine/room";
import { createBats } from "./bats";
import { createBonfire } from "./bonfire";
import { createCompanionBat } from "./companion-bat";
import { pickCostume } from "./costumes/wardrobe";
import { createFigure, type Figure } from "./figure";
import { createFireflies, FIREFLIES, PERCHES, WISPS } from "./fireflies";
import { createGrassTufts } from "./grass-tufts";
import { createGroundClutter } from "./ground-clutter";
import { createHalloweenCamera } from "./halloween-camera";
import { createInkKit } from "./ink-kit";
import { createLanternSet } from "./lanterns";
import { createLeafGusts } from "./leaf-gusts";
import { createMeadow, loadGroundLayers } from "./meadow";
import { createMistBanks } from "./mist-banks";
import { createMoodWatch } from "./mood-watch";
import { createNightSky } from "./night-sky";
import { loadPaintings } from "./paintings";
import { assignPlaces, FIRE_SPOT, placesFor, type RoomPlace } from "./places";
import { createSmokePuffs } from "./smoke-puffs";
import { createVillageBackdrop } from "./village-backdrop";
import { createWatchingEyes } from "./watching-eyes";

const HALLOWEEN_FILM: FilmSettings = {
  occlusion: { radius: 0.25, intensity: 0.9, color: "#0A0E26" },
  bloom: { threshold: 0.9, intensity: 0.7, radius: 0.7 },
  toneMapping: "neutral",
  exposure: 1.02,
  grade: { brightness: 0, contrast: 0.06, hue: 0, saturation: 0.06 },
  vignette: { offset: 0.38, darkness: 0.36 },
  grain: 0.06,
};

/** How far around each place stays in view. */
const FRAMING_MARGINS = { side: 0.7, over: 2.85, under: 0.15 };
/** For whoever has no place. */
const NOWHERE: RoomPlace = { x: 0, y: 0, z: -40 };

/** A night on a meadow, where everybody stands in a costume around a fire. */
export const buildHalloween: RoomBuilder = async ({ renderer, scene, reducedMotion, signal }) => {
  // Nothing joins the scene before both loads are done, so a load that rejects leaves no
  // half-built room behind.
  const [paintings, ground] = await loadAll(signal, [
    loadPaintings(signal),
    loadGroundLayers(renderer, signal),
  ]);
  const ink = createInkKit();
  const sky = createNightSky(scene, paintings, reducedMotion);
  const { moonward } = sky;
  const meadow = createMeadow(scene, ground);
  const bonfire = createBonfire(scene, ink, reducedMotion);
  bonfire.root.position.set(FIRE_SPOT.x, 0, FIRE_SPOT.z);
  const view = createHalloweenCamera(reducedMotion);
  const { camera } = view;
  const backdrop = createVillageBackdrop(scene, paintings, reducedMotion);
  const fireflies = createFireflies(scene, reducedMotion, FIREFLIES);
  const wisps = createFireflies(scene, reducedMotion, WISPS);
  const gusts = createLeafGusts(scene, ink, reducedMotion);
  const eyes = createWatchingEyes(scene, reducedMotion);
  const moodWatch = createMoodWatch();
  const lanterns = createLanternSet(scene, ink, reducedMotion);
  const grass = createGrassTufts(scene, ink);
  const clutter = createGroundClutter(scene, ink);
  const mist = createMistBanks(scene, reducedMotion);
  const bats = createBats(scene, backdrop, reducedMotion);
  const bat = createCompanionBat(scene, ink, reducedMotion);
  const puffs = createSmokePuffs(scene, reducedMotion);

  const figures = new Map<string, Figure>();
  const placeOf = new Map<string, RoomPlace>();
  let places: readonly RoomPlace[] = [];
  let isNarrow = false;
  let roostSpot = { x: 0, z: 0, top: 0 };
  let gustReach = 6;
  let companion: RoomCompanion | undefined;
  // setPeople is not given a time, so its smoke puffs start at that of the last frame.
  let lastTime = 0;
  const feet: { x: number; z: number; size: number }[] = [];
  const perches: Vector3[] = [];
  const perchSlots = Array.from({ length: PERCHES }, () => new Vector3());
  const roost = new Vector3();

  // Hands the camera what must stay in view: the foot of the fire, the post from the ground to its
  // top, and four corners around each place. A place at x 1 and y 0 gives corners from 0.3 to 1.7
  // across and from -0.15 to 2.85 up. snap is true only if the room held no figures.
  function frameEverybody(snap: boolean): void {
    const { side, over, under } = FRAMING_MARGINS;
    const points = [-0.6, 0.6].map((x) => new Vector3(FIRE_SPOT.x + x, 0, FIRE_SPOT.z + 0.5));
    for (const up of [0, roostSpot.top]) points.push(new Vector3(roostSpot.x, up, roostSpot.z));
    for (const { x, y, z } of places) {
      for (const aside of [-side, side]) {
        points.push(new Vector3(x + aside, y - under, z + 0.4), new Vector3(x + aside, y + over, z));
      }
    }
    view.fit(points, snap);
  }

  // Entries of placeOf are overwritten but not removed here, so somebody on the way out keeps
  // their last place until frame drops them.
  function takePlaces(ids: readonly string[], standing: ReadonlyMap<string, Vector3>): void {
    places = placesFor(ids.length, isNarrow);
    for (const [id, place] of assignPlaces(ids, places, standing)) placeOf.set(id, place);
    roostSpot = lanterns.arrange(places);
    // Three units beyond the outermost place or the post: places at -4 and 2 with the post at 3
    // give 7.
    gustReach = Math.max(roostSpot.x, ...places.map(({ x }) => Math.abs(x))) + 3;
  }

  const whoStands = () =>
    new Map([...figures].flatMap(([id, figure]) => (figure.isLeaving() ? [] : [[id, figure.root.position]])));

  /** How far right of straight ahead a spot of the screen lies. */
  function bearingAt(across: number): number {
    const { x, z } = view.directionAt(across, 0.5);
    // Straight ahead is negative z, hence the sign: a direction with x 1 and z -1 gives an eighth
    // of a turn to the right.
    return Math.atan2(x, -z);
  }

  function castShadows(): void {
    for (const pool of lanterns.pools) {
      if (pool.standing) feet.push({ x: pool.x, z: pool.z - 0.1, size: 0.26 });
    }
    meadow.shadows(feet);
  }

  // Gathers the hands that fireflies may sit on. The next slot is the count of perches so far, so
  // a slot whose figure offers no hand is tried again with the next figure, and the search ends
  // when the slots are full.
  function findPerches(): void {
    perches.length = 0;
    for (const figure of figures.values()) {
      const slot = perchSlots[perches.length];
      if (!slot) return;
      if (figure.handAt(slot)) perches.push(slot);
    }
  }

  function countVoices(): number {
    let voices = companion?.isSpeaking && !companion.isSilenced ? 1 : 0;
    for (const figure of figures.values()) if (figure.person().isSpeaking) voices++;
    return voices;
  }

  return {
    camera,
    film: HALLOWEEN_FILM,
    resize(width, height, insets) {
      view.resize(width, height, insets);
      ink.resize(width, height);
      for (const piece of [sky, bonfire, fireflies, wisps]) piece.resize(renderer.getPixelRatio());
      // The view has to be resized before this, as eyes, sky and backdrop are all aimed through
      // its directions.
      eyes.aim(view.directionAt);
      sky.hang(view.directionAt(0.42, 0.1), (across, up) => {
        // Gives a vector of length 1: bearing 0 and height 0 make (0, 0, -1).
        const bearing = bearingAt(across);
        return new Vector3(Math.sin(bearing) * Math.cos(up), Math.sin(up), -Math.cos(bearing) * Math.cos(up));
      });
      backdrop.aim(bearingAt);
      const wasNarrow = isNarrow;
      isNarrow = width < height;
      const standing = whoStands();
      // People change places only when the call turns from wide to tall or back. With nobody
      // standing, the next setPeople deals the places with the new isNarrow.
      if (isNarrow !== wasNarrow && standing.size > 0) takePlaces([...standing.keys()], standing);
      frameEverybody(figures.size === 0);
    },
    frame(frame) {
      const { time, dt, floor, level } = frame;
      lastTime = time;
      view.frame(time, dt);
      const { fright, scare } = bats.frame(camera, moonward, time);
      // The first on the floor who has a figure counts as the speaker; ids without one are passed
      // over.
      const speakerId = floor.find((id) => figures.has(id));
      const speakerAt = speakerId === undefined ? undefined : figures.get(speakerId)?.root.position;
      // While somebody speaks the flare does not drop below 0.45, even in a pause; level 0.5 gives
      // 0.725.
      const flare = speakerId === undefined ? 0 : 0.45 + 0.55 * level(speakerId);

      const moods = moodWatch.frame(frame, countVoices());
      if (moods.chorus) bonfire.whoosh(time);
      if (moods.cheer) fireflies.gather(time, bonfire.root.position);
      if (moods.strike) {
        backdrop.strike(time);
        bats.flock(time);
      }
      gusts.frame(time, gustReach);
      // Read once the gusts have moved, so that fire and lanterns get the same wind in this frame.
      const wind = gusts.wind();
      bonfire.frame(camera, time, dt, flare, speakerAt, wind);

      // Filled by the loop and then by castShadows, which adds the lanterns. Without emptying it,
      // the shadows would pile up from frame to frame.
      feet.length = 0;
      for (const [id, figure] of figures) {
        const talking = floor.includes(id);
        // Whoever has the floor gets no speaker, or the first of them would be handed their own
        // spot.
        const speaker = talking ? undefined : speakerAt;
        figure.frame(placeOf.get(id) ?? NOWHERE, {
          time,
          dt,
          talking,
          level: level(id),
          camera: camera.position,
          speaker,
          scare,
          fright,
        });
        const { position, scale } = figure.root;
        feet.push({ x: position.x, z: position.z, size: figure.costume.footprint * scale.x });
        // The one place where a figure that has left is dropped. Deleting from a Map while walking
        // through it skips nobody.
        if (!figure.isGone()) continue;
        figure.dispose();
        figures.delete(id);
        placeOf.delete(id);
      }
      puffs.frame(time);
      lanterns.frame(camera, time, dt, speakerAt, wind);
      // A speaker at x 3 gives 0, one at -2 or further left gives -1, and one from 8 on gives 1.
      backdrop.frame(time, dt, view.resting, speakerAt ? MathUtils.clamp(speakerAt.x / 5 - 0.6, -1, 1) : 0);
      mist.frame(time, view.resting);
      // Comes after the figures' own frames, so that the perches are where the hands are now.
      findPerches();
      fireflies.frame(time, dt, perches);
      wisps.frame(time, dt);
      eyes.frame(camera, time, dt, moods.quiet);
      const companionLevel = companion ? level(companion.id) : 0;
      bat.frame(lanterns.roost(roost), camera.position, moonward, time, dt, companionLevel);

      castShadows();
      meadow.pools(lanterns.pools);
      meadow.light(bonfire.root.position, bonfire.brightness(), moonward);
      ink.light(bonfire.root.position, bonfire.brightness(), moonward);
      sky.follow(camera, time);
    },
    labelAt(id, point) {
      const figure = figures.get(id);
      if (!figure || figure.isLeaving()) return false;
      figure.labelAt(point);
      return true;
    },
    headHeight: (id) => figures.get(id)?.headHeight() ?? 0,
    setPeople(people) {
      const ids = new Set(people.map(({ id }) => id));
      const isFirst = figures.size === 0;
      for (const [id, figure] of figures) {
        const isAbsent = !ids.has(id);
        // A leaving figure stays in the map for a while, so without the second check each further
        // call would puff again.
        if (isAbsent && !figure.isLeaving()) puffs.puff(figure.root.position, lastTime);
        // Those who are present get leave(false), which calls back anybody who was on the way out.
        figure.leave(isAbsent);
      }

      const present = [...figures].filter(([, figure]) => !figure.isLeaving());
      // The same group stands the same way at every opening.
      const ordered = isFirst ? people.toSorted((a, b) => a.key.localeCompare(b.key)) : people;
      takePlaces(
        ordered.map(({ id }) => id),
        whoStands(),
      );
      frameEverybody(isFirst);

      // Starts with the costumes of those who stay and grows with each newcomer, so pickCostume
      // also knows what was given out earlier in the same call.
      const taken = new Set(present.map(([, { kind }]) => kind));
      for (const person of ordered) {
        const { id, key } = person;
        const known = figures.get(id);
        if (known) {
          known.update(person);
          continue;
        }
        const costume = pickCostume(key, taken);
        taken.add(costume.name);
        const place = placeOf.get(id) ?? NOWHERE;
        const figure = createFigure({ ink, reducedMotion }, person, costume, place, !isFirst);
        // The first group simply stands there; only those who join later come in smoke.
        if (!isFirst) puffs.puff(figure.root.position, lastTime);
        scene.add(figure.root);
        figures.set(id, figure);
      }
    },
    setCompanion(next) {
      companion = next;
      bat.setCompanion(next);
    },
    companionAt: bat.at,
    dispose() {
      for (const figure of figures.values()) figure.dispose();
      figures.clear();
      // The ink goes last, because other pieces still hand their parts back to it while they are
      // disposed of.
      const pieces = [bat, puffs, bats, mist, lanterns, grass, clutter, fireflies, wisps, gusts, eyes];
      for (const piece of [...pieces, backdrop, bonfire, meadow, sky, paintings, ink]) piece.dispose();
    },
  };
};
