/** What this machine runs on, whatever platform the client is shown as. */
export const machinePlatform = process.platform;
/** What really runs the client here. */
export const machineProgram = process.execPath;
