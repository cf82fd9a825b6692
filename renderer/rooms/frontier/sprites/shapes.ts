export type Point = readonly [x: number, y: number];

/** Whether a point lies inside. */
export type Shape = (x: number, y: number) => boolean;

export function insideEllipse(centreX: number, centreY: number, radiusX: number, radiusY: number): Shape {
  return (x, y) => ((x - centreX) / radiusX) ** 2 + ((y - centreY) / radiusY) ** 2 <= 1;
}

export function insidePolygon(points: readonly Point[]): Shape {
  return (x, y) => {
    let isInside = false;
    let previous = points[points.length - 1] as Point;
    for (const corner of points) {
      const rises = corner[1] > y;
      if (rises !== previous[1] > y) {
        const crossing =
          ((previous[0] - corner[0]) * (y - corner[1])) / (previous[1] - corner[1]) + corner[0];
        if (x < crossing) isInside = !isInside;
      }
      previous = corner;
    }
    return isInside;
  };
}

/** A line with round ends. */
export function nearSegment(x0: number, y0: number, x1: number, y1: number, radius: number): Shape {
  const [alongX, alongY] = [x1 - x0, y1 - y0];
  const length = alongX ** 2 + alongY ** 2 || 1;
  return (x, y) => {
    const part = Math.min(1, Math.max(0, ((x - x0) * alongX + (y - y0) * alongY) / length));
    return (x - x0 - alongX * part) ** 2 + (y - y0 - alongY * part) ** 2 <= radius ** 2;
  };
}

export function insideAny(...shapes: readonly Shape[]): Shape {
  return (x, y) => {
    for (const shape of shapes) if (shape(x, y)) return true;
    return false;
  };
}

/** Whether a shape ends above one of its pixels, where the evening's light falls. */
export function endsAbove(shape: Shape, x: number, y: number): boolean {
  return !shape(x + 0.5, y + 1.5);
}

/** Whether a shape ends to the right of one of its pixels, toward the sun. */
export function endsSunward(shape: Shape, x: number, y: number): boolean {
  return !shape(x + 1.5, y + 0.5);
}
