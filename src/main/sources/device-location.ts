/*
 * Reads the computer's location through the native module. An answer is first tidied by
 * answerSchema, which repairs or drops odd details, and then has to meet the stricter reading of
 * the contract.
 */
import * as z from "zod/mini";
import {
  type LocationReading,
  type LocationState,
  locationFixTimeout,
  locationReadingSchema,
  locationStateSchema,
} from "@/packages/desktop-contract/location";
import type { NativePart } from "@/src/main/native/native-module";
import { readAnswer } from "@/src/main/native/read-answer";

export type DeviceLocation = Readonly<{
  access(): Promise<LocationState>;
  read(): Promise<LocationReading>;
}>;

const REFUSAL = "Location did not answer";

export function createDeviceLocation(native: NativePart<"location">): DeviceLocation {
  return {
    access: async () => readAnswer(REFUSAL, locationStateSchema, await native.locationAccess()),
    async read() {
      const answer = await native.locationFix(locationFixTimeout);
      return locationReadingSchema.parse(readAnswer(REFUSAL, answerSchema, answer));
    },
  };
}

/** The system's names of places come in any form. One that says nothing costs only itself. */
const placeNameSchema = z.catch(
  z.optional(z.string().check(z.trim(), z.overwrite(cutName), z.minLength(1))),
  undefined,
);
/**
 * "pt " becomes "PT" because trimming and capitals come before the pattern. "PRT" fails it and is
 * left undefined.
 */
const countryCodeSchema = z.catch(
  z.optional(z.string().check(z.trim(), z.toUpperCase(), z.regex(/^[A-Z]{2}$/))),
  undefined,
);

const answerSchema = z.object({
  access: z.string(),
  reducedAccuracy: z.boolean(),
  fix: z.nullable(
    z.object({
      latitude: z.number(),
      longitude: z.number(),
      accuracy: z.number().check(z.overwrite((metres) => Math.max(metres, 0))),
      capturedAt: z.number().check(z.overwrite(Math.round)),
      thoroughfare: placeNameSchema,
      subLocality: placeNameSchema,
      locality: placeNameSchema,
      subdivision: placeNameSchema,
      countryCode: countryCodeSchema,
    }),
  ),
});

/**
 * Trims again, as the cut can end on a space: 119 letters, a space and a "b" are cut to 120
 * characters and end up as 119. It has to be a hoisted function, since placeNameSchema uses it
 * while the module still loads.
 */
function cutName(name: string): string {
  return name.slice(0, 120).trim();
}
