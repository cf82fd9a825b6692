import type { CitySite } from "@/renderer/rooms/city/city-feature";
import type { CityBox, CityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";

/** Where a model stands that is drawn in coordinates of its own. */
export class DesignPlacement {
  readonly #cos: number;
  readonly #sin: number;

  /** `from` in the model lands on `to` in the city. It is turned to the left, as the map shows it. */
  constructor(
    readonly from: CityPoint,
    readonly to: CityPoint,
    readonly scale = 1,
    rotationDegrees = 0,
  ) {
    const angle = (rotationDegrees * Math.PI) / 180;
    this.#cos = Math.cos(angle);
    this.#sin = Math.sin(angle);
  }

  point(x: number, z: number): CityPoint {
    const [a, b] = [(x - this.from.x) * this.scale, (z - this.from.z) * this.scale];
    return { x: this.to.x + a * this.#cos + b * this.#sin, z: this.to.z - a * this.#sin + b * this.#cos };
  }

  /** The model's point that stands at a place of the city. */
  design(x: number, z: number): CityPoint {
    const [a, b] = [x - this.to.x, z - this.to.z];
    return {
      x: this.from.x + (a * this.#cos - b * this.#sin) / this.scale,
      z: this.from.z + (a * this.#sin + b * this.#cos) / this.scale,
    };
  }

  /** The city's box round a box of the model. */
  rect(x0: number, z0: number, x1: number, z1: number): CityBox {
    const corners = [this.point(x0, z0), this.point(x1, z0), this.point(x1, z1), this.point(x0, z1)];
    const [xs, zs] = [corners.map(({ x }) => x), corners.map(({ z }) => z)];
    return { x0: Math.min(...xs), z0: Math.min(...zs), x1: Math.max(...xs), z1: Math.max(...zs) };
  }

  /** How high the ground lies there, in the model's heights. */
  ground(plan: Pick<CityPlan, "heightAt">, x: number, z: number): number {
    const place = this.point(x, z);
    return plan.heightAt(place.x, place.z) / this.scale;
  }

  site(x0: number, z0: number, x1: number, z1: number): CitySite {
    return { ...this.rect(x0, z0, x1, z1), ground: GroundKind.Plaza };
  }
}

/** For what is drawn in the city's own coordinates. */
export const IDENTITY_PLACEMENT = new DesignPlacement({ x: 0, z: 0 }, { x: 0, z: 0 });
