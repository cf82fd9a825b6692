/*
 * Checks which renderer names count as software; an empty name counts as hardware.
 */
import { expect, test } from "vitest";
import { readRenderer } from "./hardware-rendering";

test.for<[renderer: string, isHardware: boolean]>([
  ["ANGLE (Google, Vulkan 1.3.0 (SwiftShader Device (Subzero)), SwiftShader driver)", false],
  ["llvmpipe (LLVM 15.0.7, 256 bits)", false],
  ["ANGLE (Microsoft, Microsoft Basic Render Driver Direct3D11 vs_5_0 ps_5_0, D3D11)", false],
  ["ANGLE (Apple, ANGLE Metal Renderer: Apple M4, Unspecified Version)", true],
  ["", true],
])("%s is hardware: %s", ([renderer, isHardware]) => {
  // The same object answers for both extensions, the one that names the card and the one that
  // releases the context.
  const gl = { getExtension: () => ({ loseContext() {} }), getParameter: () => renderer };
  expect(readRenderer(gl as unknown as WebGL2RenderingContext)).toBe(isHardware);
});
