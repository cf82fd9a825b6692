/*
 * Builds a small creature inside the chest and shows it according to how far the lid is open. The
 * body hangs from the chest, so its places are in the chest's own space. Each call of peek works
 * out the whole pose from the lid's angle and a clock that runs only while the creature is seen.
 * Nothing is eased between calls, so the lid's smooth movement is what makes the head rise
 * smoothly.
 */
import { BoxGeometry, Group, Mesh, type Object3D, SphereGeometry, Vector3 } from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { createTaperedTube } from "./tapered-tube";
import { createWetMaterial, type Water } from "./water";

/** The model's chest is made to these measures. */
const CHEST = { depth: 1.05, height: 0.72 } as const;
/**
 * Radius of the eyeball. Lid and pupil are measured from it, so they keep fitting when it changes.
 */
const EYE = 0.095;

/** Somebody lives in the treasure chest, and looks out when all is quiet. */
export function createChestPeeker(chest: Object3D, water: Water, reducedMotion: boolean) {
  // Multiplied into each swing and blink. At 0 the creature still comes up with the lid but holds
  // still.
  const lively = reducedMotion ? 0 : 1;
  const { holder, head, eyes, pupils, tentacle } = createPeekerBody(water);
  holder.position.set(-0.2, CHEST.height - 0.05, CHEST.depth / 2 - 0.2);
  holder.visible = false;
  chest.add(holder);
  let clock = 0;

  return {
    /** It needs the lid to be open, and comes only while it may show. */
    peek(lidAngle: number, mayShow: boolean, dt: number): void {
      // How high the lid's front edge stands above the chest. The lid opens towards negative
      // angles: -0.3 gives about 0.31, and a positive angle counts as shut.
      const open = Math.sin(Math.max(0, -lidAngle)) * CHEST.depth;
      holder.visible = mayShow && open > 0.06;
      if (!holder.visible) {
        // Each visit starts afresh, with the head facing forward.
        clock = 0;
        return;
      }
      clock += dt;
      // The head comes up from -0.2 to 0.08 and is fully up at a gap of 0.3. Halfway, at 0.15, it
      // is at -0.06.
      head.position.y = -0.2 + 0.28 * Math.min(1, open / 0.3);
      head.rotation.y = lively * 0.5 * Math.sin(0.9 * clock) * Math.min(1, clock / 1.5);
      // A blink lasts 0.2 seconds and comes every 3.6. The first is fullest at 2.5 on the clock,
      // where (2.5 + 1.2) % 3.6 is 0.1.
      const blink = lively * Math.max(0, 1 - Math.abs(((clock + 1.2) % 3.6) - 0.1) / 0.1);
      for (const pupil of pupils) pupil.position.x = lively * 0.02 * Math.sin(0.9 * clock + 0.4);
      for (const eye of eyes) eye.scale.y = 1 - 0.85 * blink;
      // The tentacle lies over the edge, so it needs a wider gap than the head or the lid would
      // cut through it.
      tentacle.visible = open > 0.18;
      tentacle.rotation.z = lively * 0.15 * Math.sin(1.4 * clock);
    },
    dispose() {
      holder.removeFromParent();
      collectDisposables(holder).dispose();
    },
  };
}

function createPeekerBody(water: Water) {
  const skin = createWetMaterial(water, { color: "#C4587A", roughness: 0.45 });
  const white = createWetMaterial(water, { color: "#F6F1E6", roughness: 0.2 });
  const black = createWetMaterial(water, { color: "#121015", roughness: 0.1 });

  const skull = new Mesh(new SphereGeometry(0.17, 20, 14), skin);
  skull.scale.set(1.25, 0.9, 1);
  skull.position.set(0, 0.02, -0.06);
  const pupils: Mesh[] = [];
  const eyes = [-1, 1].map((side) => {
    // A cap slightly larger than the eyeball, reaching about 76 degrees down from the top, so it
    // covers the upper part without touching the white.
    const lid = new SphereGeometry(1.08 * EYE, 20, 10, 0, 2 * Math.PI, 0, 0.42 * Math.PI);
    const pupil = new Mesh(new BoxGeometry(1.1 * EYE, 0.32 * EYE, 0.3 * EYE), black);
    pupil.position.z = 0.86 * EYE;
    pupils.push(pupil);
    const eye = new Group().add(new Mesh(new SphereGeometry(EYE, 20, 14), white), new Mesh(lid, skin), pupil);
    eye.position.set(0.085 * side, 0.09, 0.07);
    return eye;
  });
  const head = new Group().add(skull, ...eyes);
  const tentacle = new Mesh(createTaperedTube(TENTACLE, 0.045), skin);
  return { holder: new Group().add(head, tentacle), head, eyes, pupils, tentacle };
}

/** Over the chest's edge, with its tip curled up. */
const TENTACLE = [
  new Vector3(0.12, -0.02, 0.06),
  new Vector3(0.3, 0.02, 0.2),
  new Vector3(0.44, -0.06, 0.3),
  new Vector3(0.48, -0.2, 0.32),
  new Vector3(0.43, -0.27, 0.3),
  new Vector3(0.4, -0.22, 0.27),
];
