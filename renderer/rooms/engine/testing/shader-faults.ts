import type { WebGLRenderer } from "three";

/** Tells of every shader that doesn't compile, which would otherwise only be a thing that is missing. */
export function watchShaders(renderer: WebGLRenderer, onFault: (fault: Error) => void): WebGLRenderer {
  renderer.debug.onShaderError = (gl, program, vertex, fragment) => {
    const logs = [gl.getProgramInfoLog(program), gl.getShaderInfoLog(vertex), gl.getShaderInfoLog(fragment)];
    onFault(new Error(`A shader did not compile:\n${logs.filter(Boolean).join("\n")}`));
  };
  return renderer;
}
