/** What this machine runs on, whatever platform the client is shown as. */
export const machinePlatform = process.platform;
