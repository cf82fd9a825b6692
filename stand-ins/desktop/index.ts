// What the host gets for "electron" where the real runtime is missing.
export * from "./electron";
