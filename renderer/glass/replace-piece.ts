/** Puts something in the place of a piece of the scene graph's own shader. */
export function replacePiece(shader: string, piece: string, replacement: string): string {
  if (!shader.includes(piece)) {
    throw new Error(`The glass shader no longer matches the scene graph's at "${piece.slice(0, 48)}".`);
  }
  return shader.replace(piece, () => replacement);
}
