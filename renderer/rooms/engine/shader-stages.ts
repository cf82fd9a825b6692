/** Adds to what one of `three`'s shaders does, after each of these stages. */
export function extendStages(shader: string, additions: Readonly<Record<string, string>>): string {
  return Object.entries(additions).reduce((text, [stage, addition]) => {
    const anchor = `#include <${stage}>`;
    if (!text.includes(anchor)) throw new Error(`The shader has no stage ${stage}`);
    return text.replace(anchor, `${anchor}\n${addition}`);
  }, shader);
}
