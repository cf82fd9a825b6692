// What the host gets for "electron" where the real runtime is missing.
// The platform comes first: the modules below look at it as they load.
import "./runtime-process";
import { startRuntime } from "./runtime";
import { obeySystemControl } from "./system-control";

export * from "./electron";

// Only a test starts the client with a channel to itself.
if (process.send) obeySystemControl();
void startRuntime(process.argv[1] ?? "");
