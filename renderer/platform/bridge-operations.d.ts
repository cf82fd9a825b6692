/** From the contract between host and pages, by the build. */
declare module "virtual:bridge-operations" {
  /** Every page has the required operations. The others depend on its window and on the run. */
  export const bridgeOperations: Readonly<Record<string, "required" | "optional">>;
}
