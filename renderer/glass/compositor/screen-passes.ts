import {
  type Color,
  CustomBlending,
  type Material,
  Mesh,
  NoBlending,
  OneFactor,
  OneMinusSrcAlphaFactor,
  OrthographicCamera,
  PlaneGeometry,
  ShaderMaterial,
  type Texture,
  type WebGLRenderer,
  type WebGLRenderTarget,
} from "three";
import type { Ownership } from "@/renderer/glass/ownership";

/** Draws whole pictures onto one another. */
export type ScreenPasses = Readonly<{
  /** Lays a picture over what the target holds. */
  lay(source: Texture, target: WebGLRenderTarget, opacity: number): void;
  /** Fills the canvas, see-through where nothing covers the page. */
  present(source: Texture): void;
}>;

export function createScreenPasses(renderer: WebGLRenderer, page: Color, { own }: Ownership): ScreenPasses {
  const camera = new OrthographicCamera(-0.5, 0.5, 0.5, -0.5, -1, 1);
  const source = { value: null as Texture | null };
  const opacity = { value: 1 };
  const createPass = (fragmentShader: string) =>
    own(
      new ShaderMaterial({
        uniforms: { source, opacity, page: { value: page } },
        vertexShader: VERTEX,
        fragmentShader,
        blending: NoBlending,
        depthTest: false,
        depthWrite: false,
      }),
    );
  const laying = createPass(LAY);
  laying.setValues({ blending: CustomBlending, blendSrc: OneFactor, blendDst: OneMinusSrcAlphaFactor });
  const presenting = createPass(PRESENT);
  const screen = new Mesh<PlaneGeometry, Material>(own(new PlaneGeometry(1, 1)), laying);

  const draw = (picture: Texture, material: Material, target: WebGLRenderTarget | null) => {
    source.value = picture;
    screen.material = material;
    renderer.setRenderTarget(target);
    renderer.render(screen, camera);
  };
  return {
    lay(picture, target, strength) {
      opacity.value = strength;
      draw(picture, laying, target);
    },
    present: (picture) => draw(picture, presenting, null),
  };
}

const VERTEX = /* glsl */ `
varying vec2 vUv;

void main() {
  vUv = uv;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/** Where a card covers a pixel in part, its colour is there in part as well. */
const LAY = /* glsl */ `
uniform sampler2D source;
uniform float opacity;
varying vec2 vUv;

void main() {
  gl_FragColor = opacity * texture2D(source, vUv);
}
`;

/** Takes the page's colour out again where it shows through the glass's edges and shadows: the page itself lies there. */
const PRESENT = /* glsl */ `
uniform sampler2D source;
uniform vec3 page;
varying vec2 vUv;

void main() {
  vec4 composed = texture2D(source, vUv);
  float alpha = composed.a;
  vec3 glass = alpha > 0.002 ? max(composed.rgb - page * (1.0 - alpha), 0.0) / alpha : vec3(0.0);
  gl_FragColor = vec4(glass, 1.0);
  #include <colorspace_fragment>
  gl_FragColor = vec4(gl_FragColor.rgb * alpha, alpha);
}
`;
