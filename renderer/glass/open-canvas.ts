/** A square canvas to paint on, or an error in the given words. */
export function openCanvas(side: number, failure: string): CanvasRenderingContext2D {
  const canvas = document.createElement("canvas");
  canvas.width = side;
  canvas.height = side;
  const context = canvas.getContext("2d");
  if (!context) throw new Error(failure);
  return context;
}

export function traceRoundedSquare(
  context: CanvasRenderingContext2D,
  start: number,
  side: number,
  radius: number,
): void {
  context.beginPath();
  context.roundRect(start, start, side, side, radius);
}
