import type { Plugin } from "vite";

/** What the signed-in window loads before it shows. */
const SIGNED_IN =
  /[\\/](?:account-services|chat-codec|account-layouts|workspace-shell|workspace-index-page|thread-route-error)\.tsx?$/;
/** Without the palettes and the emoji picker, which only what loads on demand shares. */
const CONTROL =
  /[\\/](?:renderer[\\/]design|node_modules[\\/]@base-ui)[\\/](?!.*(?:command-|emoji|autocomplete|combobox))/;

/** Each takes its entries with all that they import, unless an earlier one has it. */
const scripts = (isShownFirst: (module: string) => boolean) => [
  { name: "start", tags: ["$initial" as const] },
  // Or a toast, or the phone's sign-in, would need the scripts below for the controls that it shares with them.
  { name: "controls", test: (id: string) => CONTROL.test(id) && isShownFirst(id), minShareCount: 2 },
  { name: "later-controls", test: CONTROL, minShareCount: 2 },
  { name: "signed-in", test: SIGNED_IN },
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
  const shownFirst = new Set<string>();
  const groups = scripts((module) => shownFirst.has(module));
  return {
    name: "vesk:start-script",
    apply: "build",
    config: () => ({
      build: {
        rolldownOptions: { output: { codeSplitting: { groups } } },
      },
    }),
    buildEnd() {
      const add = (id: string) => {
        if (shownFirst.has(id)) return;
        shownFirst.add(id);
        this.getModuleInfo(id)?.importedIds.forEach(add);
      };
      for (const id of this.getModuleIds()) if (SIGNED_IN.test(id)) add(id);
    },
    // The hint counts only in the first line, and the bundler puts code of its own before a banner.
    generateBundle: {
      order: "post",
      handler(_, bundle) {
        for (const file of Object.values(bundle)) {
          if (file.type === "chunk" && groups.some(({ name }) => name === file.name))
            file.code = COMPILE_AT_ONCE + file.code;
        }
      },
    },
  };
}
