import { resolve } from "node:path";
import { type Plugin, runnerImport } from "vite";

const NAME = "virtual:bridge-operations";
const MODULE = `\0${NAME}`;

/**
 * Gives pages the names of the bridge's operations. In the contract itself they come with the schemas of all that
 * crosses the bridge, and to make those takes longer than everything else that a page does before it first paints.
 */
export function bridgeOperations({ root }: Readonly<{ root: string }>): Plugin {
  return {
    name: "vesk:bridge-operations",
    resolveId: (source) => (source === NAME ? MODULE : undefined),
    async load(id) {
      if (id !== MODULE) return undefined;
      const contract = resolve(root, "packages/desktop-contract/contract.ts");
      const { module, dependencies } = await runnerImport<
        typeof import("@/packages/desktop-contract/contract")
      >(contract, { configFile: false, root, resolve: { alias: { "@": resolve(root) } } });
      for (const file of [contract, ...dependencies]) this.addWatchFile(file);

      const presence = Object.entries(module.desktopContract).map(([name, operation]) => {
        const isEverywhere = operation.access === "session" && !("capability" in operation);
        return [name, isEverywhere ? "required" : "optional"];
      });
      return `export const bridgeOperations = ${JSON.stringify(Object.fromEntries(presence))};`;
    },
  };
}
