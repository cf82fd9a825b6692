import { PMREMGenerator, type Scene, Vector3, type WebGLRenderer } from "three";
import { LightProbeGridWebGL } from "three/examples/jsm/lighting/LightProbeGridWebGL.js";
import { isMesh } from "@/renderer/rooms/engine/disposables";

const SURROUNDINGS = { size: 256, position: new Vector3(1.5, 3.2, 1.5) };
const SURROUNDINGS_BLUR = 0.035;

/** Each takes six pictures of the chamber, and the call goes on meanwhile. */
const PROBES_A_FRAME = 14;

/** Catches the light that the standing chamber gives back, once. What comes later is lit by it as well. */
export async function bakeChamberLight(
  renderer: WebGLRenderer,
  scene: Scene,
  signal: AbortSignal,
): Promise<{ dispose(): void }> {
  const { shadowMap } = renderer;
  // Hundreds of captures follow, and nothing moves.
  shadowMap.autoUpdate = false;
  shadowMap.needsUpdate = true;
  const grid = new LightProbeGridWebGL(29, 12, 29, 7, 4, 7);
  grid.position.set(0, 5.6, 0);
  const surroundings = captureSurroundings(renderer, scene);
  const tools = lendRenderer(renderer, scene, grid);
  scene.environment = surroundings.texture;
  scene.environmentIntensity = 0.85;
  // Empty as yet, it adds no light. But everything already gets the programs that it needs afterwards.
  scene.add(grid);

  function dispose(): void {
    scene.remove(grid);
    scene.environment = null;
    grid.dispose();
    surroundings.dispose();
  }

  try {
    const probes = grid.resolution.x * grid.resolution.y * grid.resolution.z;
    for (let start = 0; start < probes; start += PROBES_A_FRAME) {
      const count = Math.min(PROBES_A_FRAME, probes - start);
      grid.bake(tools.renderer, scene, { cubemapSize: 16, near: 0.05, far: 40, start, count });
      await new Promise(requestAnimationFrame);
      signal.throwIfAborted();
    }
  } catch (error) {
    dispose();
    throw error;
  } finally {
    tools.release();
    shadowMap.autoUpdate = true;
  }
  return { dispose };
}

function captureSurroundings(renderer: WebGLRenderer, scene: Scene) {
  const generator = new PMREMGenerator(renderer);
  try {
    return generator.fromScene(scene, SURROUNDINGS_BLUR, 0.1, 80, SURROUNDINGS);
  } finally {
    generator.dispose();
  }
}

/**
 * The grid shares its tools with all grids of the page and never releases them. They would hold on to this renderer, and
 * work as well with the next one after they were released.
 */
function lendRenderer(renderer: WebGLRenderer, scene: Scene, grid: LightProbeGridWebGL) {
  const tools = new Set<{ dispose(): void }>();
  const render: WebGLRenderer["render"] = (drawn, camera) => {
    if (drawn === scene) {
      if (grid.texture) tools.add(grid.texture);
    } else {
      drawn.traverse((object) => {
        if (isMesh(object)) for (const tool of [object.geometry, object.material].flat()) tools.add(tool);
      });
    }
    renderer.render(drawn, camera);
  };
  const setRenderTarget: WebGLRenderer["setRenderTarget"] = (target, ...face) => {
    if (target) tools.add(target);
    renderer.setRenderTarget(target, ...face);
  };
  const lent = { render, setRenderTarget };
  return {
    renderer: new Proxy(renderer, {
      get: (target, name) => Reflect.get(name in lent ? lent : target, name),
    }),
    release() {
      for (const tool of tools) {
        const isOwn = "texture" in tool && tool.texture === grid.texture;
        if (!isOwn) tool.dispose();
      }
    },
  };
}
