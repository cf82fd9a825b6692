/*
 * Paints two small see-through pictures on canvases, one for a spinning propeller and one for a
 * star of light. Each painter works in fixed pixel coordinates around the centre of its own
 * canvas, so sizes and centres have to change together. Both fade to nothing before the border,
 * which keeps the square of the canvas from showing.
 */
import type { Texture } from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";

/** A turning propeller: a pale disc with two smeared blades. */
export function paintPropellerBlur(): Texture {
  return createCanvasTexture(256, (context) => {
    const disc = context.createRadialGradient(128, 128, 8, 128, 128, 126);
    disc.addColorStop(0, "rgba(255, 248, 236, 0)");
    disc.addColorStop(0.25, "rgba(255, 248, 236, 0.08)");
    disc.addColorStop(0.8, "rgba(255, 248, 236, 0.2)");
    disc.addColorStop(0.95, "rgba(255, 252, 244, 0.42)");
    disc.addColorStop(1, "rgba(255, 252, 244, 0)");
    context.fillStyle = disc;
    context.fillRect(0, 0, 256, 256);
    context.lineCap = "round";
    for (const blade of [0, Math.PI]) {
      // Fourteen overlapping arcs, 0.07 radians apart, fade from an alpha of 0.22 to 0.016, so
      // each blade is dense at one end and trails off over about 1.1 radians.
      for (let step = 0; step < 14; step++) {
        const start = blade + 0.07 * step;
        context.strokeStyle = `rgba(170, 118, 72, ${(0.22 * (1 - step / 14)).toFixed(3)})`;
        strokeArc(context, 74, start, start + 0.18, 16);
        strokeArc(context, 108, start + 0.05, start + 0.2, 9);
      }
    }
  });
}

function strokeArc(
  context: CanvasRenderingContext2D,
  radius: number,
  from: number,
  to: number,
  width: number,
): void {
  context.lineWidth = width;
  context.beginPath();
  context.arc(128, 128, radius, from, to);
  context.stroke();
}

/**
 * Angle and half length of each ray. The longest reaches 62 of the 64 pixels from centre to
 * border.
 */
const RAYS = [
  [0, 62],
  [Math.PI / 2, 44],
  [Math.PI / 4, 18],
  [-Math.PI / 4, 18],
] as const;

/** The sun on polished metal. */
export function paintGlintStar(): Texture {
  return createCanvasTexture(128, (context) => {
    const glow = context.createRadialGradient(64, 64, 0, 64, 64, 30);
    glow.addColorStop(0, "rgba(255, 255, 255, 1)");
    glow.addColorStop(0.12, "rgba(255, 250, 236, 0.85)");
    glow.addColorStop(0.4, "rgba(255, 240, 214, 0.18)");
    glow.addColorStop(1, "rgba(255, 240, 214, 0)");
    context.fillStyle = glow;
    context.fillRect(0, 0, 128, 128);
    // Rays add their light to the glow and to each other where they cross.
    context.globalCompositeOperation = "lighter";
    for (const [angle, length] of RAYS) {
      // Each ray is drawn along x around the origin; restoring afterwards keeps its turn from
      // adding to the next one's.
      context.save();
      context.translate(64, 64);
      context.rotate(angle);
      const ray = context.createLinearGradient(-length, 0, length, 0);
      ray.addColorStop(0, "rgba(255, 250, 236, 0)");
      ray.addColorStop(0.5, "rgba(255, 252, 244, 0.95)");
      ray.addColorStop(1, "rgba(255, 250, 236, 0)");
      context.fillStyle = ray;
      context.beginPath();
      context.moveTo(-length, 0);
      context.lineTo(0, -1.6);
      context.lineTo(length, 0);
      context.lineTo(0, 1.6);
      context.fill();
      context.restore();
    }
  });
}
