import type { IUniform, Material } from "three";

/** Pieces of the scene graph's own shader, and what takes their place. */
export type Replacements = readonly (readonly [piece: string, replacement: string])[];

export type ShaderChange = Readonly<{
  /** Materials with the same changes share a program. */
  name: string;
  uniforms?: Readonly<Record<string, IUniform>>;
  vertex?: Replacements;
  fragment?: Replacements;
}>;

export function changeShader<Changed extends Material>(
  material: Changed,
  ...changes: readonly ShaderChange[]
): Changed {
  material.customProgramCacheKey = () => changes.map(({ name }) => name).join();
  material.onBeforeCompile = (shader) => {
    for (const { uniforms, vertex = [], fragment = [] } of changes) {
      Object.assign(shader.uniforms, uniforms);
      shader.vertexShader = replacePieces(shader.vertexShader, vertex);
      shader.fragmentShader = replacePieces(shader.fragmentShader, fragment);
    }
  };
  return material;
}

export function replacePieces(shader: string, replacements: Replacements): string {
  return replacements.reduce((text, [piece, replacement]) => {
    if (!text.includes(piece)) {
      throw new Error(`The glass shader no longer matches the scene graph's at "${piece.slice(0, 48)}".`);
    }
    return text.replace(piece, () => replacement);
  }, shader);
}

/** For what a change needs at the shader's start. */
export function declare(declarations: string): Replacements[number] {
  return ["#include <common>", `#include <common>\n${declarations}`];
}
