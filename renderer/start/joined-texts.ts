import { readFileSync } from "node:fs";
import { resolve } from "node:path";
import type { Plugin } from "vite";

/** The modules that join the areas of a language. */
const LANGUAGE = /[\\/]renderer[\\/]locales[\\/](?!catalogue)[\w-]+\.ts$/;
const AREAS = /^import \{ \w+ \} from "(.+)";$/gm;
const SPREADS = /^ {2}\.\.\./gm;
/** What stands between the braces of an area's module. */
const TEXTS = /^export const .* = \{$([\s\S]*)^\}/m;

/**
 * Makes one object of a language's areas. A page that first has to copy their thousands of keys into one takes twice as
 * long for its texts, at every start.
 */
export function joinedTexts(): Plugin {
  return {
    name: "vesk:joined-texts",
    apply: "build",
    load: {
      filter: { id: LANGUAGE },
      handler(id) {
        const source = readFileSync(id, "utf8");
        const texts = [...source.matchAll(AREAS)].map(([, path = ""]) => {
          const area = resolve(id, "..", `${path}.ts`);
          const [, written] = TEXTS.exec(readFileSync(area, "utf8")) ?? this.error(`${area} has no texts`);
          return written;
        });
        // An area that is imported in another way would be missing without a word.
        if (texts.length !== source.match(SPREADS)?.length)
          this.error(`${id} joins areas that can't be read`);
        return `export ${id.endsWith("en.ts") ? "const en =" : "default"} {${texts.join("")}};`;
      },
    },
  };
}
