import { app } from "electron";
import { nameDevelopmentRun } from "./application-name";
import { composeHost } from "./composition";
import { setUpProcess } from "./process-setup";

nameDevelopmentRun();
const parts = setUpProcess();
// The running client gets this one's command line from the runtime, and comes forward.
if (app.requestSingleInstanceLock()) composeHost(parts);
else app.quit();
