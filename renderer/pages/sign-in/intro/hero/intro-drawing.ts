/*
 * Draws a frame of the intro in two passes. Orbs and then the glow are blended into an offscreen
 * texture of the canvas's size, and the glass program then brings that texture to the canvas, bent
 * where the lens is. The helpers share the context's bindings and leave them set, so the order of
 * calls in `draw` matters. Orbs appear only after pictures were set; the rest is drawn without
 * them.
 */
import { compileProgram, createTexture } from "@/renderer/gpu/kit/webgl";
import type { LensGlow, Point } from "./intro-lens";
import { GLASS_FRAGMENTS, GLOW_FRAGMENTS, ORB_FRAGMENTS, ORB_VERTICES, VIEW_VERTICES } from "./intro-shaders";
import type { PlacedOrb } from "./orb-emitter";

/** In CSS pixels. */
export type IntroFrame = Readonly<{
  width: number;
  height: number;
  pixelRatio: number;
  /** From back to front. */
  orbs: readonly PlacedOrb[];
  lens: Readonly<{ center: Point; radius: number; glow: LensGlow }>;
  /** Whether the lens bends what is behind it. */
  refracts: boolean;
  /** How far it bends, to the sides and in height. */
  refractionScale: Point;
}>;

export type IntroDrawing = Readonly<{
  setPictures(pictures: readonly ImageBitmap[]): void;
  draw(frame: IntroFrame): void;
}>;

type Uniforms = Readonly<Record<string, number | Point>>;

/**
 * The four corners of a square of side 1 around the origin, in the order a triangle strip needs.
 */
const CORNERS = new Float32Array([-0.5, -0.5, 0.5, -0.5, -0.5, 0.5, 0.5, 0.5]);
/**
 * x, y, size and image, in the order in which `draw` of the orb array packs them.
 */
const FLOATS_PER_ORB = 4;

/** All that one life of a WebGL context holds for the intro. It goes with the context. */
export function createIntroDrawing(gl: WebGL2RenderingContext): IntroDrawing {
  const orbProgram = createProgram(gl, ORB_VERTICES, ORB_FRAGMENTS);
  const glowProgram = createProgram(gl, VIEW_VERTICES, GLOW_FRAGMENTS);
  const glassProgram = createProgram(gl, VIEW_VERTICES, GLASS_FRAGMENTS);
  const orbs = createOrbArray(gl);
  // Has no attributes, so the passes over the whole view read none of the orbs' buffers.
  const view = gl.createVertexArray();
  const layer = createLayer(gl);
  let hasPictures = false;

  return {
    setPictures(bitmaps) {
      hasPictures = uploadPictures(gl, bitmaps);
    },
    draw({ width, height, pixelRatio, orbs: placed, lens, refracts, refractionScale }) {
      // Device pixels: 375 wide at a ratio of 1.5 gives 562.5, rounded to 563. A height of 0 gives
      // 1, since a framebuffer needs a texture with some area.
      const size = {
        x: Math.max(1, Math.round(width * pixelRatio)),
        y: Math.max(1, Math.round(height * pixelRatio)),
      };
      const { canvas } = gl;
      // Setting a canvas's size clears it and makes a new buffer, even if the number is the same.
      if (canvas.width !== size.x) canvas.width = size.x;
      if (canvas.height !== size.y) canvas.height = size.y;
      gl.viewport(0, 0, size.x, size.y);
      const viewSize = { x: width, y: height };
      const { center, radius, glow } = lens;

      layer.drawInto(size);
      gl.clear(gl.COLOR_BUFFER_BIT);
      gl.enable(gl.BLEND);
      // Expects colours already multiplied by their alpha. Later orbs cover earlier ones, hence
      // the order from back to front.
      gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA);
      if (hasPictures && placed.length > 0) {
        orbProgram.use({ viewSize });
        orbs.draw(placed);
      }
      gl.bindVertexArray(view);
      if (glow.opacity > 0) {
        // The fields of `glow` become uniforms under their own names, so renaming one means
        // renaming it in the shader.
        glowProgram.use({ pixelSize: size, pixelRatio, center, radius, ...glow });
        gl.drawArrays(gl.TRIANGLES, 0, 3);
      }

      // Has to come before the glass, which reads the layer's texture: a texture cannot be read
      // while it is being drawn into.
      gl.bindFramebuffer(gl.FRAMEBUFFER, null);
      gl.disable(gl.BLEND);
      // Runs without refraction too, with a radius of 0, as nothing else puts the layer on the
      // canvas.
      glassProgram.use({
        pixelSize: size,
        pixelRatio,
        viewSize,
        center,
        radius: refracts ? radius : 0,
        refractionScale,
      });
      gl.drawArrays(gl.TRIANGLES, 0, 3);
    },
  };
}

/** There is one texture of each kind, which stays bound, so a program finds its own without being told. */
function createProgram(gl: WebGL2RenderingContext, vertices: string, fragments: string) {
  const program = compileProgram(gl, vertices, fragments, "intro");
  const places = new Map<string, WebGLUniformLocation | null>();
  const placeOf = (name: string) => {
    const place = places.get(name) ?? gl.getUniformLocation(program, name);
    places.set(name, place);
    return place;
  };
  return {
    use(uniforms: Uniforms) {
      // biome-ignore lint/correctness/useHookAtTopLevel: WebGL has no hooks.
      gl.useProgram(program);
      // Numbers go to float uniforms and points to vec2, so a shader's integer uniform cannot be
      // set this way. A name the program does not use has a null place, which WebGL ignores.
      for (const [name, value] of Object.entries(uniforms)) {
        if (typeof value === "number") gl.uniform1f(placeOf(name), value);
        else gl.uniform2f(placeOf(name), value.x, value.y);
      }
    },
  };
}

/** Draws all orbs in one call. */
function createOrbArray(gl: WebGL2RenderingContext) {
  const array = gl.createVertexArray();
  gl.bindVertexArray(array);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  gl.bufferData(gl.ARRAY_BUFFER, CORNERS, gl.STATIC_DRAW);
  gl.enableVertexAttribArray(0);
  // Remembers the buffer bound at this moment, so the corners must be bound here and the orbs'
  // buffer only afterwards.
  gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0);
  const places = gl.createBuffer();
  gl.bindBuffer(gl.ARRAY_BUFFER, places);
  gl.enableVertexAttribArray(1);
  gl.vertexAttribPointer(1, FLOATS_PER_ORB, gl.FLOAT, false, 0, 0);
  // Moves on once per orb and not per corner, so the four corners share one orb's values.
  gl.vertexAttribDivisor(1, 1);

  return {
    draw(orbs: readonly PlacedOrb[]) {
      gl.bindVertexArray(array);
      gl.bindBuffer(gl.ARRAY_BUFFER, places);
      const values = new Float32Array(orbs.flatMap(({ x, y, size, image }) => [x, y, size, image]));
      gl.bufferData(gl.ARRAY_BUFFER, values, gl.DYNAMIC_DRAW);
      gl.drawArraysInstanced(gl.TRIANGLE_STRIP, 0, 4, orbs.length);
    },
  };
}

/** What the lens then bends. */
function createLayer(gl: WebGL2RenderingContext) {
  const texture = createTexture(gl);
  const framebuffer = gl.createFramebuffer();
  let size: Point = { x: 0, y: 0 };
  return {
    drawInto({ x, y }: Point) {
      gl.bindFramebuffer(gl.FRAMEBUFFER, framebuffer);
      // The size starts at 0 by 0 and `draw` asks for at least 1 by 1, so the first call gets past
      // this and allocates.
      if (x === size.x && y === size.y) return;
      size = { x, y };
      // Writes to whichever 2D texture is bound, so this layer's own has to stay bound.
      gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA8, x, y, 0, gl.RGBA, gl.UNSIGNED_BYTE, null);
      gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, texture, 0);
    },
  };
}

/** Answers whether there are any. */
function uploadPictures(gl: WebGL2RenderingContext, pictures: readonly ImageBitmap[]): boolean {
  // The first picture's width stands for all: each has to be a square of that side. With no
  // picture, or one of width 0, nothing is uploaded and the orbs are left out.
  const side = pictures[0]?.width;
  if (!side) return false;
  const target = gl.TEXTURE_2D_ARRAY;
  gl.bindTexture(target, gl.createTexture());
  // Room for every mipmap level down to one pixel: a side of 256 gives 8 + 1 = 9 levels, a side of
  // 100 gives 6 + 1 = 7. This storage cannot be resized, hence a new texture for each set.
  gl.texStorage3D(target, Math.floor(Math.log2(side)) + 1, gl.RGBA8, side, side, pictures.length);
  for (const [index, picture] of pictures.entries()) {
    gl.texSubImage3D(target, 0, 0, 0, index, side, side, 1, gl.RGBA, gl.UNSIGNED_BYTE, picture);
  }
  // Comes after the loop, as the smaller levels are made from the full-size pictures.
  gl.generateMipmap(target);
  gl.texParameteri(target, gl.TEXTURE_MIN_FILTER, gl.LINEAR_MIPMAP_LINEAR);
  for (const wrap of [gl.TEXTURE_WRAP_S, gl.TEXTURE_WRAP_T]) gl.texParameteri(target, wrap, gl.CLAMP_TO_EDGE);
  return true;
}
