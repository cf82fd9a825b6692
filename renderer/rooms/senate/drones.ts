import {
  ConeGeometry,
  CylinderGeometry,
  Group,
  Mesh,
  type MeshBasicMaterial,
  type MeshStandardMaterial,
  type Scene,
  SphereGeometry,
  type Texture,
  Vector3,
} from "three";
import { VectorSpring } from "@/renderer/rooms/engine/vector-spring";
import { lightMaterial } from "./light-in-air";
import { createBeacon, type MaintenanceMetals } from "./maintenance-metals";

type Drone = {
  readonly body: Group;
  readonly beacon: MeshStandardMaterial;
  readonly beam: Mesh<ConeGeometry, MeshBasicMaterial>;
  readonly place: VectorSpring;
  readonly phase: number;
  seat: Vector3;
  spot: Vector3;
  /** When it may move on. */
  until: number;
};

/** Drones look after the seats above this height. */
const DRONE_SEAT_HEIGHT = 5.45;
const DRONE_REACH = 7;
const DRONE_SPRING = { duration: 3.2, bounce: 0 };
const DRONE_DWELL = { least: 2.5, most: 5 };
const DRONE_SPEED = 0.9;
const BEAM_OPACITY = 0.22;

/** Two drones that go from seat to seat in the upper tiers. */
export function createDrones(
  scene: Scene,
  seats: readonly Vector3[],
  metals: MaintenanceMetals,
  fall: Texture,
  reducedMotion: boolean,
) {
  const upper = seats.filter(({ y }) => y > DRONE_SEAT_HEIGHT);
  const drones = [
    { phase: 0, until: 2 },
    { phase: 2.1, until: 5 },
  ].map(({ phase, until }, index): Drone => {
    const seat = upper[(7 * index + 3) % Math.max(1, upper.length)] ?? new Vector3(0, 8, -8);
    const spot = hoverSpot(seat);
    const place = new VectorSpring(DRONE_SPRING);
    place.value.copy(spot);
    const drone = { ...createBody(metals, fall), place, phase };
    scene.add(drone.body);
    return { ...drone, seat, spot, until };
  });

  function moveOn(drone: Drone, time: number): void {
    drone.seat = nextSeat(upper, drone.seat);
    drone.spot = hoverSpot(drone.seat);
    const { least, most } = DRONE_DWELL;
    const flight = drone.spot.distanceTo(drone.body.position) / DRONE_SPEED;
    drone.until = time + flight + least + Math.random() * (most - least);
  }

  return {
    frame(time: number, dt: number) {
      for (const drone of drones) {
        const { body, beacon, beam, place, phase, spot } = drone;
        body.position.copy(place.step(spot, dt));
        const hasArrived = body.position.distanceTo(spot) < 0.15;
        if (hasArrived && time > drone.until && !reducedMotion) moveOn(drone, time);
        if (!reducedMotion) {
          body.position.y += 0.05 * Math.sin(1.7 * time + phase);
          body.rotation.z = 0.08 * Math.sin(1.1 * time + phase);
        }
        beacon.emissiveIntensity = (time + phase) % 1.6 < 0.14 ? 3.5 : 0.6;
        const { material } = beam;
        material.opacity += ((hasArrived ? BEAM_OPACITY : 0) - material.opacity) * Math.min(1, 3 * dt);
        beam.visible = material.opacity > 0.002;
      }
    },
    bodies: drones.map(({ body }) => body),
  };
}

/** In front of a seat, and above it. */
function hoverSpot({ x, y, z }: Vector3): Vector3 {
  const share = 1 - 1.1 / Math.hypot(x, z);
  return new Vector3(x * share, y + 1.35, z * share);
}

function nextSeat(upper: readonly Vector3[], current: Vector3): Vector3 {
  const near = upper.filter((seat) => seat !== current && seat.distanceTo(current) <= DRONE_REACH);
  const choice = near.length > 0 ? near : upper;
  return choice[Math.floor(Math.random() * choice.length)] ?? current;
}

function createBody({ dark, light }: MaintenanceMetals, fall: Texture) {
  const hull = new Mesh(new SphereGeometry(0.2, 20, 12).scale(1, 0.62, 1), dark);
  hull.castShadow = true;
  const band = new Mesh(new CylinderGeometry(0.205, 0.205, 0.05, 20, 1, true), light);
  const beacon = createBeacon();
  const lamp = new Mesh(new SphereGeometry(0.045, 10, 6), beacon);
  lamp.position.y = 0.13;
  const beam = new Mesh(new ConeGeometry(0.42, 1.1, 20, 1, true), lightMaterial("#BFD3FF", fall));
  beam.position.y = -0.65;
  beam.renderOrder = 1;
  return { body: new Group().add(hull, band, lamp, beam), beacon, beam };
}
