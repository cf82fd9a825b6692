import type { Plugin } from "vite";

/** Each takes its entries with all that they import, unless an earlier one has it. */
const SCRIPTS = [
  { name: "start", tags: ["$initial" as const] },
  // Or a toast, or the phone's sign-in, would need the scripts below for the controls that it shares with them.
  // Without the palettes and the emoji picker, which only what loads on demand shares.
  {
    name: "controls",
    test: /[\\/](?:renderer[\\/]design|node_modules[\\/]@base-ui)[\\/](?!.*(?:command-|emoji|autocomplete|combobox))/,
    minShareCount: 2,
  },
  {
    name: "signed-in",
    test: /[\\/](?:account-services|chat-codec|account-layouts|workspace-shell|workspace-index-page|thread-route-error)\.tsx?$/,
  },
  { name: "conversation", test: /[\\/]thread-page\.tsx$/ },
];

/**
 * The browser then compiles all functions of the script beside the page's work, and keeps them for the next start.
 * Otherwise each is compiled when it is first called, in the page's own time and at every start anew.
 */
const COMPILE_AT_ONCE = "//# allFunctionsCalledOnLoad\n";

/**
 * Makes one script and one style sheet for each step of a start: what every start needs, the shared controls, the
 * signed-in window, and the open chat. Left alone they fall into dozens, one for each set of later screens that share a
 * module, and each costs a request to a host that is busy starting.
 */
export function startScript(): Plugin {
  return {
    name: "vesk:start-script",
    apply: "build",
    config: () => ({
      build: {
        rolldownOptions: { output: { codeSplitting: { groups: SCRIPTS } } },
      },
    }),
    // The hint counts only in the first line, and the bundler puts code of its own before a banner.
    generateBundle: {
      order: "post",
      handler(_, bundle) {
        for (const file of Object.values(bundle)) {
          if (file.type === "chunk" && SCRIPTS.some(({ name }) => name === file.name))
            file.code = COMPILE_AT_ONCE + file.code;
        }
      },
    },
  };
}
