import { MathUtils, Vector3 } from "three";
import type { CityBox } from "@/renderer/rooms/city/city-places";
import { Spring } from "@/renderer/rooms/engine/spring";
import type { HomeView } from "./home-view";

/** Decides where the camera looks: at whoever speaks, unless the person has just moved it themselves. */
export type CameraDirector = Readonly<{
  /** The same vector all along. */
  focus: Readonly<Vector3>;
  zoom: number;
  /** Whether it can't come any closer, or is on its way there. */
  nearest: boolean;
  /** `at` writes where somebody's car is, and answers whether they have one. */
  frame(dt: number, floor: readonly string[], at: (id: string, out: Vector3) => boolean): void;
  /** One step closer or farther. The point of the ground stays where it is on the screen. */
  zoomBy(step: 1 | -1, point: Readonly<Vector3>): void;
  pan(dx: number, dz: number): void;
  /** Changes the view that it has while it follows nobody. The first time it is there at once. */
  setHome(view: HomeView): void;
  /** Back to the whole view, and to directing. */
  home(): void;
}>;

const CAMERA_LIMITS = {
  leastZoom: 1,
  greatestZoom: 4,
  followZoom: 4,
  followAfterS: 3,
  giveUpAfterS: 6,
  /** How long the camera stays where the person moved it. */
  manualHoldS: 30,
  slow: { duration: 2.2, bounce: 0 },
  quick: { duration: 0.4, bounce: 0 },
} as const;

export function createCameraDirector({
  home: opening,
  bounds,
  reducedMotion,
}: Readonly<{ home: HomeView; bounds: CityBox; reducedMotion: boolean }>): CameraDirector {
  const limits = CAMERA_LIMITS;
  let home = opening;
  const { x, y, z } = home.focus;
  const target = { x, y, z, zoom: home.zoom };
  const eased = {
    x: new SpringChannel(x),
    y: new SpringChannel(y),
    z: new SpringChannel(z),
    // Each step of the zoom then takes as long as another.
    zoomLog: new SpringChannel(Math.log2(home.zoom)),
  };
  const focus = new Vector3().copy(home.focus);
  const car = new Vector3();
  let followed: string | undefined;
  let candidate: string | undefined;
  let heldS = 0;
  let unheardS = 0;
  let sinceManualS = Number.POSITIVE_INFINITY;

  const zoom = () => 2 ** eased.zoomLog.value;

  function aimHome(): void {
    followed = undefined;
    const { x, y, z } = home.focus;
    Object.assign(target, { x, y, z, zoom: home.zoom });
  }

  function takeOver(): void {
    sinceManualS = 0;
    followed = undefined;
  }

  function clampTarget(): void {
    target.x = MathUtils.clamp(target.x, bounds.x0, bounds.x1);
    target.z = MathUtils.clamp(target.z, bounds.z0, bounds.z1);
    target.zoom = MathUtils.clamp(target.zoom, limits.leastZoom, limits.greatestZoom);
  }

  function direct(at: (id: string, out: Vector3) => boolean): void {
    if (candidate !== undefined && heldS >= limits.followAfterS) followed = candidate;
    if (unheardS >= limits.giveUpAfterS) followed = undefined;
    if (followed === undefined || !at(followed, car)) {
      aimHome();
      return;
    }
    Object.assign(target, { x: car.x, y: car.y, z: car.z, zoom: limits.followZoom });
  }

  return {
    focus,
    get zoom() {
      return zoom();
    },
    get nearest() {
      return Math.round(target.zoom) >= limits.greatestZoom;
    },
    frame(dt, floor, at) {
      const speaker = floor.find((id) => at(id, car));
      if (speaker !== candidate) {
        candidate = speaker;
        heldS = 0;
      }
      heldS += dt;
      unheardS = speaker === undefined ? unheardS + dt : 0;
      sinceManualS += dt;
      const isDirecting = sinceManualS >= limits.manualHoldS;
      if (isDirecting) direct(at);

      const shape = isDirecting ? limits.slow : limits.quick;
      const move = (channel: SpringChannel, to: number) =>
        reducedMotion ? channel.set(to) : channel.step(to, shape, dt);
      move(eased.x, target.x);
      move(eased.y, target.y);
      move(eased.z, target.z);
      move(eased.zoomLog, Math.log2(target.zoom));
      focus.set(eased.x.value, eased.y.value, eased.z.value);
    },
    zoomBy(step, point) {
      takeOver();
      const from = zoom();
      target.zoom = Math.round(from) + step;
      clampTarget();
      const ratio = from / target.zoom;
      target.x = point.x + (eased.x.value - point.x) * ratio;
      target.y = eased.y.value;
      target.z = point.z + (eased.z.value - point.z) * ratio;
      clampTarget();
    },
    pan(dx, dz) {
      takeOver();
      target.x = eased.x.value + dx;
      target.y = eased.y.value;
      target.z = eased.z.value + dz;
      clampTarget();
      eased.x.set(target.x);
      eased.z.set(target.z);
    },
    setHome(view) {
      const isFirst = home === opening;
      home = view;
      if (!isFirst) return;
      aimHome();
      for (const axis of ["x", "y", "z"] as const) eased[axis].set(target[axis]);
      eased.zoomLog.set(Math.log2(target.zoom));
    },
    home() {
      sinceManualS = Number.POSITIVE_INFINITY;
      // Whoever speaks now isn't followed again: the person has just left them.
      heldS = Number.NEGATIVE_INFINITY;
      aimHome();
    },
  };
}

type SpringShape = ConstructorParameters<typeof Spring>[1];

/** A number that eases now slowly, now quickly, and never jerks in between. */
class SpringChannel {
  private shape: SpringShape = CAMERA_LIMITS.slow;
  private spring: Spring;

  constructor(value: number) {
    this.spring = new Spring(value, this.shape);
  }

  get value(): number {
    return this.spring.value;
  }

  step(target: number, shape: SpringShape, dt: number): void {
    if (shape !== this.shape) {
      const { value, velocity } = this.spring;
      this.shape = shape;
      this.spring = new Spring(value, shape);
      this.spring.velocity = velocity;
    }
    this.spring.step(target, dt);
  }

  set(value: number): void {
    this.spring.value = value;
    this.spring.velocity = 0;
  }
}
