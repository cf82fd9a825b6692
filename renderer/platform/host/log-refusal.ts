import { createLogger, type Logger } from "@/packages/log/logger";

const desktopLog = createLogger("desktop");

/** Handles the rejection of a request whose caller could do nothing about it. */
export function logRefusal(
  message: string,
  write: Logger["error"] = desktopLog.error,
): (error: unknown) => undefined {
  return (error) => void write(message, { error });
}

/** As `logRefusal`, where the person loses little. */
export function warnOfRefusal(message: string): (error: unknown) => undefined {
  return logRefusal(message, desktopLog.warning);
}
