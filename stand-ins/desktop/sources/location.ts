/*
 * Answers where this Mac is with one fixed place, as JSON text. locationAccess just reports the
 * present access, while locationFix requests it first and gives null as the fix unless the answer
 * is "allowed".
 */
import { accessTo, requestAccess } from "@/stand-ins/desktop/privacy";

const HERE = {
  latitude: 52.0907,
  longitude: 5.1214,
  accuracy: 35,
  thoroughfare: "Oudegracht",
  subLocality: "Binnenstad",
  locality: "Utrecht",
  subdivision: "Utrecht",
  countryCode: "NL",
};

/** The client's own module asks the system where this Mac is. */
export const location = {
  locationAccess: () => JSON.stringify(stateOf(accessTo("location"))),
  async locationFix(_timeoutMs: number): Promise<string> {
    const access = await requestAccess("location");
    // The place is fixed but its time is that of the call, so each fix is a fresh one.
    const fix = access === "allowed" ? { ...HERE, capturedAt: Date.now() } : null;
    return JSON.stringify({ ...stateOf(access), fix });
  },
};

const stateOf = (access: string) => ({ access, reducedAccuracy: false });
