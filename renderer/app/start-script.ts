import type { Plugin } from "vite";

const NAME = "start";

/**
 * The browser then compiles all functions of the script beside the page's work, and keeps them for the next start.
 * Otherwise each is compiled when it is first called, in the page's own time and at every start anew.
 */
const COMPILE_AT_ONCE = "//# allFunctionsCalledOnLoad\n";

/**
 * Makes one script and one style sheet of what every start needs. Left alone it falls into dozens, one for each
 * set of later screens that share a module, and each costs a request to a host that is busy starting.
 */
export function startScript(): Plugin {
  return {
    name: "vesk:start-script",
    apply: "build",
    config: () => ({
      build: {
        rolldownOptions: { output: { codeSplitting: { groups: [{ name: NAME, tags: ["$initial"] }] } } },
      },
    }),
    // The hint counts only in the first line, and the bundler puts code of its own before a banner.
    generateBundle: {
      order: "post",
      handler(_, bundle) {
        for (const file of Object.values(bundle)) {
          if (file.type === "chunk" && file.name === NAME) file.code = COMPILE_AT_ONCE + file.code;
        }
      },
    },
  };
}
