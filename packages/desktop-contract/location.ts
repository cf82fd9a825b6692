import * as z from "zod/mini";
import { invokeOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";
import { integerSchema, recordSchema, regionSchema, trimmedTextSchema, type ValueOf } from "./value-schemas";

/** "restricted" when a management profile, not the person, turned location off. */
const locationAccessSchema = z.enum(["undetermined", "allowed", "denied", "restricted"]);
export type LocationAccess = z.infer<typeof locationAccessSchema>;

/** How long the host waits for one fix, in milliseconds. */
export const locationFixTimeout = 10_000;

const placeNameSchema = z.optional(trimmedTextSchema(1, 120));

/** At full precision: a page rounds it before anything leaves the computer. */
const locationFixSchema = recordSchema(() => ({
  latitude: z.number().check(z.gte(-90), z.lte(90)),
  longitude: z.number().check(z.gte(-180), z.lte(180)),
  /** In metres. */
  accuracy: z.number().check(z.gte(0)),
  capturedAt: integerSchema(0),
  thoroughfare: placeNameSchema,
  subLocality: placeNameSchema,
  locality: placeNameSchema,
  subdivision: placeNameSchema,
  countryCode: z.optional(regionSchema),
}));
export type LocationFix = ValueOf<typeof locationFixSchema>;

const stateFields = () => ({
  access: locationAccessSchema,
  /** The person allows only an approximate location. */
  reducedAccuracy: z.boolean(),
});
export const locationStateSchema = recordSchema(stateFields);
export type LocationState = ValueOf<typeof locationStateSchema>;

export const locationReadingSchema = recordSchema(() => ({
  ...stateFields(),
  fix: z.nullable(locationFixSchema),
}));
export type LocationReading = ValueOf<typeof locationReadingSchema>;

export const locationOperations = {
  getLocationAccess: invokeOp({
    channel: "duvo:location-access",
    access: "main",
    capability: "location",
    input: emptyRequestSchema,
    output: locationStateSchema,
  }),
  readLocation: invokeOp({
    channel: "duvo:location-fix",
    access: "main",
    capability: "location",
    input: emptyRequestSchema,
    output: locationReadingSchema,
  }),
  openLocationSettings: invokeOp({
    channel: "duvo:location-settings",
    access: "main",
    capability: "location",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
};
