import { app } from "electron";

const SWITCH = "disable-features";

/** Switches off what the engine has on by itself, before the runtime is ready. It heeds only the last such switch. */
export function disableFeature(name: string): void {
  const earlier = app.commandLine.getSwitchValue(SWITCH);
  app.commandLine.appendSwitch(SWITCH, earlier ? `${earlier},${name}` : name);
}
