import { app } from "electron";

/** With each, the engine shows whoever started it what its pages see, or writes down what they send and receive, or its keys. */
const EXPOSING_SWITCHES = [
  "remote-debugging-port",
  "remote-debugging-pipe",
  "log-net-log",
  "ssl-key-log-file",
];

/** By which switch the program that started this client could read it. Only a development build is there for that. */
export function findExposingSwitch(): string | undefined {
  if (import.meta.env.VESK_ENVIRONMENT === "development") return undefined;
  return EXPOSING_SWITCHES.find((name) => app.commandLine.hasSwitch(name));
}
