/*
 * Hands one Telemetry to the components below through a React context; with no provider above,
 * useTelemetry gives NO_TELEMETRY, whose calls reach no sink.
 */
import { createContext, type ReactNode, use } from "react";
import { NO_TELEMETRY, type Telemetry } from "./telemetry";

type Props = Readonly<{ telemetry: Telemetry; children: ReactNode }>;

export function TelemetryProvider({ telemetry, children }: Props) {
  return <TelemetryContext value={telemetry}>{children}</TelemetryContext>;
}

export function useTelemetry(): Telemetry {
  return use(TelemetryContext);
}

const TelemetryContext = createContext(NO_TELEMETRY);
