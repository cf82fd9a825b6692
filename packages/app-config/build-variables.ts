/// <reference types="vite/types/importMeta.d.ts" />
import * as z from "zod/mini";
import { hasCredentials } from "./has-credentials";

declare global {
  interface ViteTypeOptions {
    /**
     * The presence of this key makes Vite drop its catch-all signature for `import.meta.env`, so
     * reading a variable that isn't declared below is a type error and not an `any`.
     */
    strictImportMetaEnv: unknown;
  }

  /** What the `.env` files may set. */
  interface ImportMetaEnv {
    /**
     * Optional in the type even where a build can't do without it: the schema decides that when
     * the configuration is read.
     */
    readonly VESK_ENVIRONMENT?: string;
    readonly VESK_API_BASE_URL?: string;
    readonly VESK_FIREBASE_PRODUCTION_API_KEY?: string;
    readonly VESK_FIREBASE_PRODUCTION_PROJECT_ID?: string;
    readonly VESK_FIREBASE_DEVELOPMENT_API_KEY?: string;
    readonly VESK_FIREBASE_DEVELOPMENT_PROJECT_ID?: string;
    /** Separated by commas. */
    readonly VESK_MEDIA_ORIGINS?: string;
    readonly VESK_PHONE_SIGNALS_KEY?: string;
    readonly VESK_ANALYTICS_KEY?: string;
    readonly VESK_MONITORING_APPLICATION_ID?: string;
    readonly VESK_MONITORING_CLIENT_TOKEN?: string;
    readonly VESK_KLIPY_APP_KEY?: string;
    /** Where a page in a browser finds the outside services that a development run plays. */
    readonly VESK_OUTSIDE_STAND_IN?: string;
    /** For the host alone. */
    readonly VESK_UPDATE_TOKEN?: string;
  }
}

/**
 * The type of the parsed result, not of the variables: `apiBaseUrl` is a `URL`, `mediaOrigins` a
 * list, and the required settings are no longer optional.
 */
export type BuildConfiguration = Readonly<z.infer<typeof buildConfigurationSchema>>;

/**
 * Reads what this build was made for. Host and pages are built with the same values, so they agree.
 *
 * The build replaces each variable by its value. Naming them one by one keeps the others out of the pages.
 */
export function readBuildConfiguration(): BuildConfiguration {
  // Throws a `ZodError` that gathers the issues of all failing fields, so a build with several
  // mistakes shows them together.
  return buildConfigurationSchema.parse({
    environment: import.meta.env.VESK_ENVIRONMENT,
    apiBaseUrl: import.meta.env.VESK_API_BASE_URL,
    firebase: {
      production: {
        apiKey: import.meta.env.VESK_FIREBASE_PRODUCTION_API_KEY,
        projectId: import.meta.env.VESK_FIREBASE_PRODUCTION_PROJECT_ID,
      },
      development: {
        apiKey: import.meta.env.VESK_FIREBASE_DEVELOPMENT_API_KEY,
        projectId: import.meta.env.VESK_FIREBASE_DEVELOPMENT_PROJECT_ID,
      },
    },
    mediaOrigins: import.meta.env.VESK_MEDIA_ORIGINS,
    phoneSignalsKey: import.meta.env.VESK_PHONE_SIGNALS_KEY,
    analyticsKey: import.meta.env.VESK_ANALYTICS_KEY,
    monitoring: unlessAbsent({
      applicationId: import.meta.env.VESK_MONITORING_APPLICATION_ID,
      clientToken: import.meta.env.VESK_MONITORING_CLIENT_TOKEN,
    }),
    klipy: unlessAbsent({ appKey: import.meta.env.VESK_KLIPY_APP_KEY }),
  });
}

/** A service that the build may go without, but not with half of its settings. */
function unlessAbsent<Settings extends Record<string, string | undefined>>(settings: Settings) {
  // With both monitoring variables unset the result is undefined, which the optional schema
  // accepts. With the token alone the object stays, and its missing application ID is refused. An
  // empty string counts as set, so it is refused too.
  return Object.values(settings).some((value) => value !== undefined) ? settings : undefined;
}

const API_BASE_URL_REQUIRED = "An API base URL is required";
/**
 * The order matters. `abort` stops at the first failure, which keeps `isBareAddress` from calling
 * `new URL` on an address that `hasPlainHost` has found unparsable. The transform runs only once
 * the checks have passed, so its own `new URL` can't throw.
 */
const apiBaseUrlSchema = z.pipe(
  z
    .string({ error: API_BASE_URL_REQUIRED })
    .check(
      z.minLength(1, { error: API_BASE_URL_REQUIRED, abort: true }),
      z.regex(/^https?:\/\//, { error: "Must be an absolute HTTP(S) URL", abort: true }),
      z.refine(hasPlainHost, { error: "Must be an absolute HTTP(S) URL with a valid host", abort: true }),
      z.refine(isBareAddress, { error: "Must not contain credentials, a query, or a fragment" }),
    ),
  z.transform((address: string) => new URL(address)),
);

const firebaseProjectSchema = z.object({
  apiKey: keySchema(/^[\w-]{20,}$/, "Must be a Firebase Web API key", "A Firebase Web API key is required"),
  projectId: keySchema(
    /^[a-z\d-]{4,}$/,
    "Must be a Firebase project ID",
    "A Firebase project ID is required",
  ),
});

/**
 * The check and the transform split the list in the same way, so what was checked is what is
 * returned. An empty string splits into one empty item and is refused; only an unset variable gets
 * the default.
 */
const mediaOriginsSchema = z.pipe(
  z
    .string()
    .check(
      z.refine((list) => splitList(list).every(isSecureOrigin), "Must be comma-separated HTTPS origins"),
    ),
  z.transform(splitList),
);

const buildConfigurationSchema = z.object({
  environment: z.enum(["development", "staging", "production"], {
    error: "Must be development, staging, or production",
  }),
  apiBaseUrl: apiBaseUrlSchema,
  firebase: z.object({ production: firebaseProjectSchema, development: firebaseProjectSchema }),
  mediaOrigins: z._default(mediaOriginsSchema, []),
  phoneSignalsKey: z.optional(keySchema(/^sdk_[a-z\d]+$/i, "Must be a public Prelude SDK key")),
  analyticsKey: z.optional(keySchema(/^[\da-f]{32}$/, "Must be an Amplitude API key")),
  monitoring: z.optional(
    z.object({
      applicationId: z.uuid({ error: "Must be a Datadog RUM application ID" }),
      clientToken: keySchema(/^pub[\da-f]{32}$/, "Must be a Datadog client token"),
    }),
  ),
  klipy: z.optional(z.object({ appKey: keySchema(/^[a-z\d]{32,}$/i, "Must be a KLIPY app key") })),
});

/**
 * `missing` answers for an unset or empty value, `invalid` for one of the wrong form: a project ID
 * of "" is "required", while "Vesk" "must be" one. Without `missing`, both cases get the same
 * message. Schemas above can call this because function declarations are hoisted.
 */
function keySchema(form: RegExp, invalid: string, missing = invalid) {
  return z
    .string({ error: missing })
    .check(z.minLength(1, { error: missing, abort: true }), z.regex(form, invalid));
}

/**
 * The parser accepts hosts such as `a_b.example`, which the pattern then refuses. It needs no
 * capitals, as the parser has lowercased the host; the second form is an IPv6 address in brackets.
 */
function hasPlainHost(address: string): boolean {
  return URL.canParse(address) && /^(?:[a-z\d.-]+|\[[a-f\d:.]+\])$/.test(new URL(address).hostname);
}

function isBareAddress(address: string): boolean {
  return !hasCredentials(new URL(address)) && !/[?#]/.test(address);
}

function splitList(list: string): string[] {
  return list.split(",").map((item) => item.trim());
}

function isSecureOrigin(origin: string): boolean {
  return origin.startsWith("https://") && URL.canParse(origin) && new URL(origin).origin === origin;
}
