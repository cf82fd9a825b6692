// What the host gets for "electron" where the real runtime is missing.
// The platform comes first: the modules below look at it as they load.
import "./runtime-process";
import { startRuntime } from "./runtime";

export * from "./electron";

void startRuntime(process.argv[1] ?? "");
