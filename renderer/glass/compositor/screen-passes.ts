import {
  type Color,
  ConstantAlphaFactor,
  CustomBlending,
  type Material,
  Mesh,
  NoBlending,
  OneMinusConstantAlphaFactor,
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
  /** Mixes a picture into what the target holds, up to taking its place. */
  copy(source: Texture, target: WebGLRenderTarget, share?: number): void;
  /** Fills the canvas, see-through where nothing covers the page. */
  present(source: Texture): void;
}>;

export function createScreenPasses(renderer: WebGLRenderer, page: Color, { own }: Ownership): ScreenPasses {
  const camera = new OrthographicCamera(-0.5, 0.5, 0.5, -0.5, -1, 1);
  const source = { value: null as Texture | null };
  const createPass = (fragmentShader: string) =>
    own(
      new ShaderMaterial({
        uniforms: { source, page: { value: page } },
        vertexShader: VERTEX,
        fragmentShader,
        blending: NoBlending,
        depthTest: false,
        depthWrite: false,
      }),
    );
  const copying = createPass(COPY);
  copying.setValues({
    blending: CustomBlending,
    blendSrc: ConstantAlphaFactor,
    blendDst: OneMinusConstantAlphaFactor,
  });
  const presenting = createPass(PRESENT);
  const screen = new Mesh<PlaneGeometry, Material>(own(new PlaneGeometry(1, 1)), copying);

  const draw = (picture: Texture, material: Material, target: WebGLRenderTarget | null) => {
    source.value = picture;
    screen.material = material;
    renderer.setRenderTarget(target);
    renderer.render(screen, camera);
  };
  return {
    copy(picture, target, share = 1) {
      copying.blendAlpha = share;
      draw(picture, copying, target);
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

const COPY = /* glsl */ `
uniform sampler2D source;
varying vec2 vUv;

void main() {
  gl_FragColor = texture2D(source, vUv);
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
