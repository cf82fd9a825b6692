/*
 * Compiles real shaders in a browser's WebGL 2 context: one sound pair, one with a mistake in the
 * fragment shader and one whose stages do not link. The two failures must carry the label and the
 * name at fault. Each case then loses its context and compiles again, which must not throw.
 */
import { expect, onTestFinished, test } from "vitest";
import { compileProgram } from "./webgl";

const VERTEX = "#version 300 es\nvoid main() { gl_Position = vec4(0.0); }";
const FRAGMENT = "#version 300 es\nout highp vec4 color;\nvoid main() { color = vec4(1.0); }";

test.each([
  ["draws", VERTEX, FRAGMENT, undefined],
  ["has a mistake", VERTEX, "#version 300 es\nvoid main() { sky }", /^A lens shader did not compile: .*sky/s],
  [
    "misses an input",
    VERTEX,
    FRAGMENT.replace("void", "in highp vec4 light;\nvoid").replace("vec4(1.0)", "light"),
    /^The lens shaders did not link: .*light/s,
  ],
])("a program that %s says so, and a lost context only gives one", (_, vertex, fragment, failure) => {
  const gl = openContext();
  const compile = () => compileProgram(gl, vertex, fragment, "lens");
  if (failure) expect(compile).toThrow(failure);
  else expect(compile()).toBeInstanceOf(WebGLProgram);

  gl.getExtension("WEBGL_lose_context")?.loseContext();
  expect(compile).not.toThrow();
});

function openContext(): WebGL2RenderingContext {
  const gl = document.createElement("canvas").getContext("webgl2");
  if (!gl) throw new Error("The browser has no WebGL 2");
  // Browsers limit how many contexts may live at once, so a case that failed before its own loss
  // still gives its context up.
  onTestFinished(() => {
    if (!gl.isContextLost()) gl.getExtension("WEBGL_lose_context")?.loseContext();
  });
  return gl;
}
