import { type DirectionalLight, MathUtils, PerspectiveCamera, Vector3 } from "three";
import { cameraBasis, fitPoints } from "@/renderer/rooms/engine/framing";
import type { RoomInsets } from "@/renderer/rooms/engine/room";
import type { SpringMaker } from "@/renderer/rooms/engine/spring-maker";
import { SUN_LIGHT } from "./flight";
import type { FormationOrder } from "./formation-order";

const CAMERA_VIEW = { azimuth: 0.16, elevation: 0.1, fov: 28 } as const;
/** What is kept in view around each place of the V. */
const FRAME_BOX = { behind: 1.6, before: 1.3, aside: 1.8, below: 0.7, top: 1.6 } as const;
/** It darts about, and the camera sways. */
const COMPANION_REACH = 1.2;
const CLOSEST = 12;
const FRAME_SPRING = { duration: 1.6, bounce: 0 } as const;
const FIRST_VIEW = { centre: new Vector3(-5, 0, 0), distance: 42 } as const;
const SUN_DISTANCE = 60;

export type FormationCamera = Readonly<{
  camera: PerspectiveCamera;
  forward: Vector3;
  right: Vector3;
  resize(width: number, height: number, insets: RoomInsets): void;
  /** Where the companion flies, while there is one. */
  keepInView(companion: Vector3 | undefined): void;
  /** Shows everybody without a way there. */
  jump(): void;
  /** The middle of everybody's places. */
  centre(): Vector3;
  /** The light's shadows reach as far as the view. */
  follow(time: number, dt: number, sun: DirectionalLight): void;
}>;

type Framing = Readonly<{ centre: Vector3; distance: number }>;

/** Looks at the V from its side, and from as far as everybody needs. */
export function createFormationCamera(
  order: FormationOrder,
  { spring, vector }: SpringMaker,
  reducedMotion: boolean,
): FormationCamera {
  const basis = cameraBasis(CAMERA_VIEW.azimuth, CAMERA_VIEW.elevation);
  const { forward, right, up } = basis;
  const camera = new PerspectiveCamera(CAMERA_VIEW.fov, 1, 0.5, 4000);
  const middle = vector(FRAME_SPRING);
  const away = spring(FRAME_SPRING, FIRST_VIEW.distance);
  middle.value.copy(FIRST_VIEW.centre);
  camera.position.copy(middle.value).addScaledVector(forward, -away.value);
  camera.lookAt(middle.value);
  const [sway, ahead] = [new Vector3(), new Vector3()];

  const view = { width: 1, height: 1, insets: { top: 0, bottom: 0 } as RoomInsets };
  let companion: Vector3 | undefined;
  let known: (Framing & Readonly<{ hasLead: boolean; near: number; far: number }>) | undefined;

  /** Worked out again only when it may have changed. */
  function framing(): Framing {
    const [hasLead, near, far] = [order.lead() !== undefined, order.arm(0).length, order.arm(1).length];
    if (known?.hasLead === hasLead && known.near === near && known.far === far) return known;
    const ids = [order.lead(), ...order.arm(0), ...order.arm(1)];
    const slots = ids.flatMap((id) => (id === undefined ? [] : (order.slotOf(id)?.position ?? [])));
    const points = slots.length > 0 ? slots.flatMap(boxAround) : [new Vector3()];
    // It flies where a third rank would be, which the view of few people wouldn't reach.
    if (companion) points.push(...companionBox(companion));
    const fill = { up: 0.9, across: 0.9 };
    const { centre, distance } = fitPoints(points, basis, { fov: CAMERA_VIEW.fov, ...view, fill });
    known = { hasLead, near, far, centre, distance: Math.max(CLOSEST, distance) };
    return known;
  }

  return {
    camera,
    forward,
    right,
    resize(width, height, insets) {
      Object.assign(view, { width, height, insets });
      known = undefined;
      camera.aspect = width / height;
      camera.setViewOffset(width, height, 0, (insets.bottom - insets.top) / 2, width, height);
    },
    keepInView(next) {
      if (next === companion) return;
      companion = next;
      known = undefined;
    },
    jump() {
      const { centre, distance } = framing();
      middle.value.copy(centre);
      middle.velocity.set(0, 0, 0);
      away.value = distance;
      away.velocity = 0;
    },
    centre: () => framing().centre,
    follow(time, dt, sun) {
      const { centre, distance } = framing();
      middle.step(centre, dt);
      away.step(distance, dt);
      sway.set(0, 0, 0);
      if (!reducedMotion) {
        sway.addScaledVector(right, 0.9 * Math.sin(0.11 * time));
        sway.addScaledVector(up, 0.45 * Math.sin(0.17 * time + 1));
      }
      camera.position.copy(middle.value).addScaledVector(forward, -away.value).add(sway);
      camera.lookAt(ahead.copy(middle.value).addScaledVector(sway, 0.6));
      camera.updateMatrixWorld();

      sun.target.position.copy(centre);
      sun.position.copy(centre).addScaledVector(SUN_LIGHT, SUN_DISTANCE);
      const reach = 0.5 * away.value + 6;
      const { camera: shadow } = sun.shadow;
      Object.assign(shadow, { left: -reach, right: reach, top: reach, bottom: -reach });
      shadow.updateProjectionMatrix();
    },
  };
}

/** Half the width of a view that is up to 2.4 times as wide as high, for each unit of depth. */
export const VIEW_SPREAD = Math.tan(MathUtils.degToRad(CAMERA_VIEW.fov / 2)) * 2.4;

function companionBox(place: Vector3): Vector3[] {
  return [-COMPANION_REACH, COMPANION_REACH].map((reach) => place.clone().addScalar(reach));
}

function boxAround(slot: Vector3): Vector3[] {
  const { behind, before, aside, below, top } = FRAME_BOX;
  const corner = (x: number, y: number, z: number) => slot.clone().add(new Vector3(x, y, z));
  return [
    ...[-behind, before].flatMap((x) => [-aside, aside].map((z) => corner(x, -below, z))),
    corner(0, top, 0),
  ];
}
