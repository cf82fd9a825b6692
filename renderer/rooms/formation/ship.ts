/*
 * Shows a painted airship that crosses the far background once per `sail` and then hides until
 * asked again. `sail` fixes the start and end points, and `drift`, called with each frame's time,
 * moves it between them. `elapsed` carries the state: undefined means at rest, so a second `sail`
 * on the way is ignored and `drift` returns at once in between. The picture is painted once, on a
 * canvas, and drawn on a flat plane half mixed with haze.
 */
import { type Camera, Color, DoubleSide, PlaneGeometry, type Scene, ShaderMaterial, Vector3 } from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { UV_VERTEX } from "@/renderer/rooms/engine/shader-text";

export type Ship = Readonly<{
  /** Far behind `centre`, from right to left. Nothing happens while it is out. */
  sail(centre: Vector3): void;
  drift(dt: number): void;
  dispose(): void;
}>;

const SHIP = { width: 170, height: 42.5, behind: 1000, below: 10, seconds: 64 } as const;

/** A giant of the air with three times three wings. */
export function buildShip(scene: Scene, camera: Camera): Ship {
  const painting = createCanvasTexture(512, paintShip);
  const opacity = { value: 0 };
  const geometry = new PlaneGeometry(SHIP.width, SHIP.height);
  const uv = geometry.getAttribute("uv");
  // It lies in the painting's top quarter.
  for (let corner = 0; corner < uv.count; corner++) uv.setY(corner, 0.75 + 0.25 * uv.getY(corner));
  const material = new ShaderMaterial({
    uniforms: { painting: { value: painting }, haze: { value: new Color("#D6E6EC") }, opacity },
    vertexShader: UV_VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
    side: DoubleSide,
  });
  const { mesh, dispose } = addSceneMesh(scene, geometry, material);
  mesh.visible = false;
  const [from, to] = [new Vector3(), new Vector3()];
  let elapsed: number | undefined;

  return {
    sail({ x, y, z }) {
      if (elapsed !== undefined) return;
      elapsed = 0;
      // Grows with the distance to the camera, plus one ship's width. With the camera 40 in front
      // of the centre, it is 1040 * 0.62 + 170 = 814.8.
      const half = (camera.position.z - z + SHIP.behind) * 0.62 + SHIP.width;
      from.set(x + half, y - SHIP.below, z - SHIP.behind);
      to.copy(from).x = x - half;
    },
    drift(dt) {
      if (elapsed === undefined) return;
      elapsed += dt;
      const way = elapsed / SHIP.seconds;
      mesh.visible = way < 1;
      // `lerpVectors` sets the place afresh, so the bobbing of up to 1.6 doesn't add up.
      mesh.position.lerpVectors(from, to, way).y += 1.6 * Math.sin(0.6 * elapsed);
      // Fades in over the first tenth of the way and out over the last: after 3.2 of 64 seconds,
      // 10 * 0.05 gives 0.5.
      opacity.value = Math.min(1, 10 * way, 10 * (1 - way));
      if (way >= 1) elapsed = undefined;
    },
    dispose() {
      // The bare name is the function from `addSceneMesh`, not this method. The painting is ended
      // separately, as disposing of a material doesn't dispose of its textures.
      dispose();
      painting.dispose();
    },
  };
}

const INK = "#5E4B3C";

/** On a ground of 1024 × 1024. */
function paintShip(context: CanvasRenderingContext2D): void {
  context.scale(0.5, 0.5);
  context.lineWidth = 3;
  context.lineJoin = context.lineCap = "round";
  context.strokeStyle = INK;
  const shape = (color: string, draw: () => void) => {
    context.fillStyle = color;
    context.beginPath();
    draw();
    context.closePath();
    context.fill();
    context.stroke();
  };
  const pill = (x: number, y: number, width: number, height: number) =>
    shape("#EDE3CC", () => context.roundRect(x, y, width, height, height / 2));

  shape("#E6DBC2", () => {
    // On an empty path the first `lineTo` just sets the starting point.
    for (const [x, y] of [
      [112, 146],
      [70, 62],
      [104, 62],
      [168, 140],
    ] as const)
      context.lineTo(x, y);
  });
  pill(36, 116, 150, 9);
  shape("#F1E8D4", () => {
    // The bow is at the right although the ship slides left, so it looks as if the formation
    // overtakes it.
    context.moveTo(986, 150);
    context.quadraticCurveTo(992, 186, 930, 192);
    context.lineTo(260, 196);
    context.quadraticCurveTo(150, 194, 96, 150);
    context.lineTo(120, 138);
    context.lineTo(950, 134);
    context.quadraticCurveTo(984, 136, 986, 150);
  });
  context.strokeStyle = "#9A8670";
  line(context, 930, 186, 260, 190);
  context.strokeStyle = INK;
  context.fillStyle = "#7A8C98";
  for (let x = 300; x < 920; x += 22) context.fillRect(x, 152, 9, 8);

  for (const x of [330, 570, 810]) {
    // Struts come first, so that the wings drawn next cover their crossings.
    for (const aside of [-70, -24, 24, 70]) line(context, x + aside, 46, x + aside, 136);
    for (const y of [40, 76, 112]) pill(x - 96, y, 192, 9);
    for (const y of [58, 94]) {
      ellipse(context, "#6B5A4A", x, y, 16, 7);
      ellipse(context, "rgba(255, 255, 255, 0.45)", x + 18, y, 3, 14);
    }
  }
}

function line(
  context: CanvasRenderingContext2D,
  fromX: number,
  fromY: number,
  toX: number,
  toY: number,
): void {
  context.beginPath();
  context.moveTo(fromX, fromY);
  context.lineTo(toX, toY);
  context.stroke();
}

function ellipse(
  context: CanvasRenderingContext2D,
  color: string,
  x: number,
  y: number,
  radiusX: number,
  radiusY: number,
): void {
  context.fillStyle = color;
  context.beginPath();
  context.ellipse(x, y, radiusX, radiusY, 0, 0, 2 * Math.PI);
  context.fill();
}

const FRAGMENT = /* glsl */ `
uniform sampler2D painting;
uniform vec3 haze;
uniform float opacity;
varying vec2 at;
void main() {
  vec4 paint = texture2D(painting, at);
  float alpha = paint.a * opacity;
  if (alpha < 0.004) discard;
  gl_FragColor = vec4(mix(paint.rgb, haze, 0.5), alpha);
}
`;
