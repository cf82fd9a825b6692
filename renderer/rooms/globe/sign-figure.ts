/*
 * Builds the meshes of the signs and gives their owner handles to move, light and dispose them.
 * The workshop holds the geometries, two drawn textures and the materials of panels and struts
 * once for all signs, while each call of make adds five materials of its own, since colour,
 * picture and glow differ from person to person. A figure starts with both its stick and its wings
 * visible and without a picture, so settle and showFace have to follow. Figures draw on the
 * workshop's shapes, so the workshop is disposed after them.
 */
import {
  AdditiveBlending,
  BoxGeometry,
  BufferAttribute,
  BufferGeometry,
  CylinderGeometry,
  Group,
  type Material,
  Mesh,
  MeshBasicMaterial,
  MeshStandardMaterial,
  PlaneGeometry,
  SphereGeometry,
  type Texture,
  TorusGeometry,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { keepDarkTones } from "@/renderer/rooms/engine/keep-dark-tones";
import { lightenColor } from "@/renderer/rooms/engine/lighten-color";

/** One person's sign: a round face on a stick, or between the wings of a little satellite. */
export type SignFigure = Readonly<{
  /**
   * Never moved here. The badge and the parts of the stand are placed separately within it.
   */
  root: Group;
  /** Faces the viewer. */
  badge: Group;
  stick: Mesh;
  base: Mesh;
  porch: Mesh;
  showFace(texture: Texture): void;
  /** On its stick, or on wings. */
  settle(isPlaced: boolean): void;
  /** `stage` while the person holds the floor, and how loud they speak. */
  glow(stage: number, voice: number, lamp: number): void;
  dispose(): void;
}>;

export type SignWorkshop = Readonly<{ make(outfit: string): SignFigure; dispose(): void }>;

const ANTENNA_LEAN = 0.5;
/** No tree or stick just before a face hides it. */
const BEFORE_OTHERS = { polygonOffset: true, polygonOffsetUnits: -5000 } as const;

/** Makes the signs, from shapes that all of them share. */
export function createSignWorkshop(): SignWorkshop {
  // Sizes are in the units of the scene. The stick is 1 long with its foot at the origin, so its
  // scale in y is its length. The antenna too starts at its foot, so that turning it leans it
  // instead of spinning it about its middle. The rim reaches from 0.0525 to 0.0755 and so covers
  // the edge of the face at 0.058.
  const shapes = {
    face: signFaceGeometry(0.058, 0.012),
    rim: new TorusGeometry(0.064, 0.0115, 14, 56),
    back: new SphereGeometry(0.07, 36, 18).scale(1, 1, 0.3).translate(0, 0, -0.02),
    stick: new CylinderGeometry(0.0072, 0.0072, 1, 12).translate(0, 0.5, 0),
    base: new SphereGeometry(0.02, 28, 12).scale(1, 0.45, 1),
    halo: new PlaneGeometry(0.3, 0.3),
    porch: new PlaneGeometry(0.13, 0.13).rotateX(-Math.PI / 2),
    panel: new BoxGeometry(0.075, 0.042, 0.005),
    strut: new CylinderGeometry(0.004, 0.004, 0.11, 8).rotateZ(Math.PI / 2),
    antenna: new CylinderGeometry(0.0025, 0.0025, 0.05, 6).translate(0, 0.025, 0),
    knob: new SphereGeometry(0.008, 12, 8),
  };
  const glowSprite = createCanvasTexture(128, drawGlow);
  const panelPicture = createCanvasTexture(64, drawPanel);
  const panelMaterial = new MeshStandardMaterial({ map: panelPicture, roughness: 0.45, metalness: 0.1 });
  const strutMaterial = new MeshStandardMaterial({ color: "#D9DDE6", roughness: 0.5 });

  function makeWings(outfit: Material): Group {
    const wings = new Group();
    for (const side of [-1, 1]) {
      const panel = new Mesh(shapes.panel, panelMaterial);
      // A panel is 0.075 wide, so it reaches from 0.0925 to 0.1675 on its side.
      panel.position.x = side * 0.13;
      panel.castShadow = true;
      wings.add(panel);
    }
    const strut = new Mesh(shapes.strut, strutMaterial);
    strut.position.z = -0.012;
    // 0.11 * 2.2 makes 0.242, so each end lies at 0.121, inside a panel.
    strut.scale.x = 2.2;
    const antenna = new Mesh(shapes.antenna, strutMaterial);
    antenna.position.set(0.03, 0.064, -0.008);
    antenna.rotation.z = -ANTENNA_LEAN;
    const knob = new Mesh(shapes.knob, outfit);
    // The tip of the antenna: its foot plus its length of 0.05 along the lean. That is about 0.024
    // to the right and 0.044 up. The 0.05 has to match the length of the antenna shape.
    knob.position
      .copy(antenna.position)
      .add({ x: 0.05 * Math.sin(ANTENNA_LEAN), y: 0.05 * Math.cos(ANTENNA_LEAN), z: 0 });
    return wings.add(strut, antenna, knob);
  }

  return {
    make(color) {
      // Shared by back, rim, base and knob, so one change of its emission lights them together.
      const outfit = new MeshStandardMaterial({
        color,
        emissive: color,
        emissiveIntensity: 0.1,
        roughness: 0.6,
        transparent: true,
        ...BEFORE_OTHERS,
      });
      const face = keepDarkTones(
        new MeshStandardMaterial({
          emissive: "#fff",
          emissiveIntensity: 0.22,
          roughness: 0.38,
          transparent: true,
          ...BEFORE_OTHERS,
        }),
      );
      const wood = new MeshStandardMaterial({
        color: lightenColor("#E9DCC6", 0.2),
        roughness: 0.7,
        transparent: true,
      });
      // Both start at opacity 0, so neither halo nor porch shows until glow is called.
      const [glow, lamp] = [color, "#FFC46E"].map(
        (light) =>
          new MeshBasicMaterial({
            color: light,
            map: glowSprite,
            opacity: 0,
            transparent: true,
            blending: AdditiveBlending,
            depthWrite: false,
          }),
      ) as [MeshBasicMaterial, MeshBasicMaterial];

      const halo = new Mesh(shapes.halo, glow);
      halo.position.z = -0.03;
      // Drawn after the face and its back, whose depth then cuts out the middle of the halo and
      // leaves a ring of light.
      halo.renderOrder = 1;
      const disc = new Mesh(shapes.face, face);
      disc.position.z = 0.004;
      const solid = [new Mesh(shapes.back, outfit), new Mesh(shapes.rim, outfit), disc];
      const wings = makeWings(outfit);
      const badge = new Group().add(halo, ...solid, wings);

      const stick = new Mesh(shapes.stick, wood);
      for (const mesh of [...solid, stick]) mesh.castShadow = true;
      const base = new Mesh(shapes.base, outfit);
      base.receiveShadow = true;
      const porch = new Mesh(shapes.porch, lamp);
      porch.renderOrder = 1;

      return {
        root: new Group().add(badge, stick, base, porch),
        badge,
        stick,
        base,
        porch,
        // The picture also serves as emissive map, so a face stays readable on the dark side. The
        // texture still belongs to the caller: dispose leaves it alone.
        showFace(texture) {
          face.map = texture;
          face.emissiveMap = texture;
          // A camera's picture is read by another program than a still one.
          face.needsUpdate = true;
        },
        settle(isPlaced) {
          wings.visible = !isPlaced;
          for (const part of [stick, base, porch]) part.visible = isPlaced;
        },
        // With stage 1 and voice 0.5 the outfit emits 0.1 + 0.55 + 0.45 = 1.1 and the halo has an
        // opacity of 0.47. With stage 0 the voice has no effect. The lamp follows neither of them.
        glow(stage, voice, brightness) {
          outfit.emissiveIntensity = 0.1 + stage * (0.55 + 0.9 * voice);
          glow.opacity = stage * (0.32 + 0.3 * voice);
          lamp.opacity = brightness * 0.8;
        },
        // Frees only what make created for this sign. Taking the root out of the scene is left to
        // the caller.
        dispose() {
          for (const material of [outfit, face, wood, glow, lamp]) material.dispose();
        },
      };
    },
    dispose() {
      for (const shape of Object.values(shapes)) shape.dispose();
      for (const made of [glowSprite, panelPicture, panelMaterial, strutMaterial]) made.dispose();
    },
  };
}

const RINGS = 10;
const AROUND = 48;

/** A shallow dome toward the viewer. */
function signFaceGeometry(radius: number, rise: number): BufferGeometry {
  const positions = [0, 0, rise];
  const normals = [0, 0, 1];
  const uvs = [0.5, 0.5];
  const corners: number[] = [];
  // The slope of that curve for each unit of distance. For a radius of 0.058 and a rise of 0.012
  // it is about 7.13, which makes a slope of 0.41 at the rim.
  const steepness = (2 * rise) / radius ** 2;
  for (let ring = 1; ring <= RINGS; ring++) {
    const share = ring / RINGS;
    for (let spoke = 0; spoke < AROUND; spoke++) {
      const angle = (2 * Math.PI * spoke) / AROUND;
      const [x, y] = [Math.cos(angle) * radius * share, Math.sin(angle) * radius * share];
      const length = Math.hypot(x * steepness, y * steepness, 1);
      positions.push(x, y, rise * (1 - share ** 2));
      normals.push((x * steepness) / length, (y * steepness) / length, 1 / length);
      // Lays the circle into the square picture so that it touches the sides. The picture's
      // corners are cut off.
      uvs.push(0.5 + x / (2 * radius), 0.5 + y / (2 * radius));

      const outer = 1 + (ring - 1) * AROUND;
      // The remainder joins the last spoke to the first one, so a ring needs no doubled corner.
      const [here, next] = [outer + spoke, outer + ((spoke + 1) % AROUND)];
      // The first ring closes to the middle with one triangle for each spoke, the others need two.
      // All run counterclockwise as seen by the viewer, which makes that the front.
      if (ring === 1) corners.push(0, here, next);
      else corners.push(here - AROUND, here, next, here - AROUND, next, next - AROUND);
    }
  }
  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(Float32Array.from(positions), 3));
  geometry.setAttribute("normal", new BufferAttribute(Float32Array.from(normals), 3));
  geometry.setAttribute("uv", new BufferAttribute(Float32Array.from(uvs), 2));
  geometry.setIndex(corners);
  return geometry;
}

function drawGlow(context: CanvasRenderingContext2D): void {
  // The circle touches the canvas edges with an opacity of 0, so the square plane shows no border.
  const glow = context.createRadialGradient(64, 64, 0, 64, 64, 64);
  glow.addColorStop(0, "rgb(255 255 255 / 1)");
  glow.addColorStop(0.35, "rgb(255 255 255 / 0.55)");
  glow.addColorStop(1, "rgb(255 255 255 / 0)");
  context.fillStyle = glow;
  context.fillRect(0, 0, 128, 128);
}

function drawPanel(context: CanvasRenderingContext2D): void {
  context.fillStyle = "#7FA9E0";
  context.fillRect(0, 0, 64, 64);
  context.strokeStyle = "#C9DEF7";
  context.lineWidth = 3;
  context.beginPath();
  for (const x of [0.5, 21.5, 42.5, 63.5]) {
    context.moveTo(x, 0);
    context.lineTo(x, 64);
  }
  context.moveTo(0, 32);
  context.lineTo(64, 32);
  context.stroke();
}
