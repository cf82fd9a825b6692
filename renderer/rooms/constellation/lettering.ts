import { CanvasTexture, Mesh, MeshBasicMaterial, PlaneGeometry, type Scene, SRGBColorSpace } from "three";
import { hashKey } from "@/renderer/rooms/engine/outfits";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import type { Spot } from "./star-spots";

/** The translated names that a figure can get, and the language they are in. */
export type FigureNames = Readonly<{ names: readonly string[]; locale: string }>;

const FADES = { in: 1.4, hold: 4.5, out: 2 };
const TALL = 66;
/** Farther than this from every star, a place isn't any better. */
const CLEARANCE = 70;
/** Somebody's own name hangs so far over their star. */
const LABEL_UP = 34;
const HAIR_SPACE = "\u200a";
/** Their letters are joined, and a space between them would tear a word apart. */
const JOINED_SCRIPTS =
  /[\p{Script=Arabic}\p{Script=Syriac}\p{Script=Mongolian}\p{Script=Nko}\p{Script=Mandaic}\p{Script=Devanagari}\p{Script=Bengali}\p{Script=Gurmukhi}]/u;

/** Letters the name of a figure into the sky for a moment. */
export function createLettering(scene: Scene, { names, locale }: FigureNames) {
  const material = new MeshBasicMaterial({ transparent: true, depthTest: false, depthWrite: false });
  const mesh = new Mesh(new PlaneGeometry(), material);
  mesh.renderOrder = LAYER_ORDER.lines;
  mesh.frustumCulled = false;
  mesh.visible = false;
  scene.add(mesh);
  let age = 0;
  return {
    show(keys: readonly string[], points: readonly Spot[], layout: ConstellationLayout): void {
      const canvas = letter(spaceLetters(figureName(keys, names), locale));
      if (!canvas) return;
      material.map?.dispose();
      material.map = new CanvasTexture(canvas);
      material.map.colorSpace = SRGBColorSpace;
      material.needsUpdate = true;
      material.opacity = 0;
      const [width, height] = [canvas.width / 2, canvas.height / 2];
      const { x, y } = findClearPlace(points, width, height, layout);
      mesh.position.set(x, y, 0);
      mesh.scale.set(width, height, 1);
      mesh.visible = true;
      age = 0;
    },
    frame(dt: number): void {
      if (!mesh.visible) return;
      age += dt;
      const ending = age - FADES.in - FADES.hold;
      material.opacity = Math.min(1, age / FADES.in, Math.max(0, 1 - ending / FADES.out));
      mesh.visible = ending < FADES.out;
    },
    dispose(): void {
      scene.remove(mesh);
      mesh.geometry.dispose();
      material.map?.dispose();
      material.dispose();
    },
  };
}

/** The same people always make the same figure. */
export function figureName(keys: readonly string[], names: readonly string[]): string {
  return names[hashKey(keys.toSorted().join("")) % names.length] ?? names[0] ?? "";
}

export function spaceLetters(name: string, locale: string): string {
  if (JOINED_SCRIPTS.test(name)) return name;
  const letters = new Intl.Segmenter(locale, { granularity: "grapheme" }).segment(name);
  return Array.from(letters, ({ segment }) => segment).join(HAIR_SPACE);
}

function letter(text: string): HTMLCanvasElement | undefined {
  const canvas = document.createElement("canvas");
  const context = canvas.getContext("2d");
  if (!context || !text) return undefined;
  const font = 'italic 400 34px "Iowan Old Style", "Palatino", Georgia, serif';
  context.font = font;
  canvas.width = Math.ceil(context.measureText(text).width) + 48;
  canvas.height = TALL;
  // A canvas forgets everything with its size.
  context.font = font;
  context.textAlign = "center";
  context.textBaseline = "middle";
  context.fillStyle = "rgba(226, 234, 255, 0.92)";
  context.shadowColor = "rgba(190, 210, 255, 0.7)";
  context.shadowBlur = 12;
  context.fillText(text, canvas.width / 2, canvas.height / 2);
  return canvas;
}

/** As near to the figure as it stays clear of its stars and their names. */
export function findClearPlace(
  points: readonly Spot[],
  width: number,
  height: number,
  { sky }: Pick<ConstellationLayout, "sky">,
): Spot {
  const share = 1 / Math.max(1, points.length);
  const middle = points.reduce((sum, { x, y }) => ({ x: sum.x + x * share, y: sum.y + y * share }), {
    x: 0,
    y: 0,
  });
  let best: Spot = { x: (sky.left + sky.right) / 2, y: sky.bottom + 10 };
  let bestScore = Number.NEGATIVE_INFINITY;
  for (let x = sky.left + width / 2; x <= sky.right - width / 2; x += 16) {
    for (let y = sky.bottom; y <= sky.top; y += 12) {
      let clear = CLEARANCE;
      for (const point of points) {
        const across = Math.max(0, Math.abs(x - point.x) - width / 2);
        const up = y - point.y;
        const along = Math.max(0, Math.min(Math.abs(up), Math.abs(up - LABEL_UP)) - height / 2);
        clear = Math.min(clear, Math.hypot(across, along));
      }
      const score = clear - 0.12 * Math.hypot(x - middle.x, y - middle.y);
      if (score <= bestScore) continue;
      best = { x, y };
      bestScore = score;
    }
  }
  return best;
}
