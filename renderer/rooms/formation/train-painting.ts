/** Three carriages, a tender and an engine that faces right, in the top of a picture 512 pixels wide. */
export function paintTrain(context: CanvasRenderingContext2D): void {
  const box = (x: number, y: number, width: number, height: number, corner: number, color: string) => {
    context.fillStyle = color;
    context.beginPath();
    context.roundRect(x, y, width, height, corner);
    context.fill();
  };
  // The centre height is fixed at 54, so wheels of different sizes share an axle line and not a
  // lower edge.
  const disc = (x: number, radius: number, color: string) => {
    context.fillStyle = color;
    context.beginPath();
    context.arc(x, 54, radius, 0, 2 * Math.PI);
    context.fill();
  };
  const wheel = (x: number, radius = 7) => {
    disc(x, radius, "#3A2A22");
    disc(x, 0.55 * radius, "#A8473A");
  };

  for (let carriage = 0; carriage < 3; carriage++) {
    // Bodies start at 4, 108 and 212. At 98 wide they leave gaps of 6, which the roofs, 2 wider on
    // either side, narrow to 2.
    const x = 4 + 104 * carriage;
    box(x, 18, 98, 32, 5, "#3F5E4A");
    box(x - 2, 14, 102, 7, 3, "#6E6A62");
    for (let pane = 0; pane < 6; pane++) box(x + 8 + 15 * pane, 24, 10, 10, 2, "#F2E6CB");
    // Painted after the body, whose lower edge at 50 the wheel overlaps from 47 down.
    wheel(x + 16);
    wheel(x + 82);
  }
  box(320, 26, 46, 24, 4, "#2E3530");
  box(323, 20, 40, 9, 4, "#1F1F22");
  wheel(332);
  wheel(356);
  box(370, 12, 34, 38, 4, "#5A2A20");
  box(374, 17, 12, 11, 2, "#F2E6CB");
  box(400, 22, 98, 28, 12, "#2B3A31");
  box(440, 22, 4, 28, 0, "#C79A45");
  box(476, 6, 12, 18, 2, "#1E1E1E");
  box(452, 14, 14, 10, 5, "#C79A45");
  wheel(414, 9);
  wheel(440, 11);
  wheel(466, 11);
  wheel(490);
}

/** Four soft balls in one, 64 pixels wide. */
export function paintTrainPuff(context: CanvasRenderingContext2D): void {
  // The balls stay between 8 and 57 on both axes, so the puff has faded out before the edge of its
  // card.
  for (const [x, y, radius] of [
    [32, 34, 22],
    [22, 30, 14],
    [42, 28, 15],
    [32, 22, 13],
  ] as const) {
    // Beyond its radius a gradient keeps its last colour, here fully transparent, so filling the
    // whole square adds nothing outside the ball. Where balls overlap, their alphas build up.
    const ball = context.createRadialGradient(x, y, 0, x, y, radius);
    ball.addColorStop(0, "rgba(255, 255, 255, 0.75)");
    ball.addColorStop(1, "rgba(255, 255, 255, 0)");
    context.fillStyle = ball;
    context.fillRect(0, 0, 64, 64);
  }
}
