/*
 * Animates a canvas and hands it out as a video stream. The first element attached starts the
 * stream and a timer, further elements share both, and the timer stops with the last one detached,
 * while the stream is kept for the next. Each frame is worked out from the clock alone, so after a
 * pause the motion goes on from wherever the time has got to.
 */
import type { CallVideo } from "@/renderer/calls/records/call-media";

type Options = Readonly<{
  /** Of its colours, in degrees. */
  hue: number;
  width?: number;
  height?: number;
  /** Text in windows, rather than somebody in front of a wall. */
  isScreen?: boolean;
}>;

/**
 * About twelve frames a second.
 */
const FRAME_MS = 80;

/** A picture that moves, for looking at a call without one. It is drawn only while an element shows it. */
export function createMovingVideo({ hue, width = 320, height = 240, isScreen = false }: Options): CallVideo {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width, height });
  const context = canvas.getContext("2d");
  const shownBy = new Set<HTMLVideoElement>();
  let stream: MediaStream | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;

  const attach = (element: HTMLVideoElement) => {
    stream ??= canvas.captureStream();
    // One timer for all elements. A second would overwrite the first one's id, which could then no
    // longer be cleared.
    timer ??= setInterval(draw, FRAME_MS);
    // A set, so an element attached twice counts once and a single detach lets it go.
    shownBy.add(element);
    element.srcObject = stream;
    // Paints at once, so that a new element needn't wait up to 80 ms for the next tick.
    draw();
  };
  const detach = (element: HTMLVideoElement) => {
    shownBy.delete(element);
    element.srcObject = null;
    if (shownBy.size > 0) return;
    clearInterval(timer);
    // Has to be forgotten as well as cleared: `??=` in `attach` would otherwise see the old id and
    // never start drawing again.
    timer = undefined;
  };
  const attachElsewhere = (element: HTMLVideoElement) => {
    attach(element);
    return () => detach(element);
  };
  return {
    id: `moving-${hue}-${isScreen}`,
    attach,
    detach,
    attachDrawn: attachElsewhere,
    attachFloating: attachElsewhere,
  };

  function draw(): void {
    if (!context) return;
    // The hue shifts the time, so pictures of different hues don't sway in step.
    const time = performance.now() / 1000 + hue;
    if (isScreen) drawScreen(context, time);
    else drawPerson(context, time);
  }

  function drawPerson(context: CanvasRenderingContext2D, time: number): void {
    const wall = context.createLinearGradient(0, 0, width, height);
    wall.addColorStop(0, `hsl(${hue} 35% 62%)`);
    // May pass 360, which CSS takes as an angle and wraps: 330 + 40 is the same as 10.
    wall.addColorStop(1, `hsl(${hue + 40} 30% 34%)`);
    context.fillStyle = wall;
    // Covers the whole last frame; what follows is painted from back to front.
    context.fillRect(0, 0, width, height);
    // Sways by 3% of the width: 160 ± 9.6 px at the default size.
    const x = width / 2 + Math.sin(time * 0.9) * width * 0.03;
    const y = height * 0.46 + Math.sin(time * 1.7) * height * 0.015;
    context.fillStyle = `hsl(${hue + 180} 28% 30%)`;
    // The centre lies below the picture, so only the top shows, as shoulders: at a height of 240
    // the disc begins at about 168.
    disc(context, x, height * 1.12, height * 0.42);
    context.fillStyle = `hsl(24 45% ${48 + (hue % 30)}%)`;
    disc(context, x, y, height * 0.2);
    context.fillStyle = `hsl(${hue % 50} 35% 18%)`;
    context.beginPath();
    // From π to 0 clockwise runs over the top, which makes a half disc of hair. It is slightly
    // larger than the head, so it covers its edge.
    context.arc(x, y - height * 0.03, height * 0.21, Math.PI, 0);
    context.fill();
  }

  function drawScreen(context: CanvasRenderingContext2D, time: number): void {
    context.fillStyle = `hsl(${hue} 40% 78%)`;
    context.fillRect(0, 0, width, height);
    context.fillStyle = "#fdfdfb";
    context.fillRect(width * 0.06, height * 0.1, width * 0.62, height * 0.78);
    context.fillRect(width * 0.72, height * 0.1, width * 0.22, height * 0.4);
    context.fillStyle = "#4a4740";
    context.font = `600 ${height * 0.045}px system-ui`;
    context.fillText("Lisbon weekend", width * 0.1, height * 0.2);
    context.font = `${height * 0.028}px system-ui`;
    const lines = [
      "Friday: ferry at 9:40, lunch by the river",
      "Saturday: tram, castle, fado",
      "Sunday: market",
    ];
    // Baselines at 28%, 34% and 40% of the height: 224, 272 and 320 px in a picture 800 px high.
    for (const [place, line] of lines.entries())
      context.fillText(line, width * 0.1, height * (0.28 + place * 0.06));
    context.fillStyle = `hsl(${hue} 60% 45%)`;
    // A dot that circles once in about 6.3 s, so that a still page shows some motion.
    disc(context, width * (0.4 + 0.2 * Math.sin(time)), height * (0.6 + 0.1 * Math.cos(time)), height * 0.02);
  }
}

/**
 * Without `beginPath` the earlier shapes would stay in the path and be filled again in the new
 * colour.
 */
function disc(context: CanvasRenderingContext2D, x: number, y: number, radius: number): void {
  context.beginPath();
  context.arc(x, y, radius, 0, 2 * Math.PI);
  context.fill();
}
