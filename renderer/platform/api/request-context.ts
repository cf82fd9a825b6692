/** Where the service answers, and what this installation tells it with every request. */
export type ConnectionOptions = Readonly<{
  baseUrl: string;
  fetch?: typeof fetch;
  /** People travel. */
  timeZone?(): string;
  locale?: string;
  appLanguage?: string;
  deviceType?: string;
  deviceId?: string;
  clientFeatures?: readonly string[];
  onboardingVersion?: number;
}>;

export type RequestContextHeaders = Readonly<Record<string, string>>;

export function requestContextHeaders(options: ConnectionOptions): RequestContextHeaders {
  const headers = {
    "X-Time-Zone": options.timeZone?.(),
    "X-Locale": options.locale,
    "X-App-Language": options.appLanguage,
    "X-Device-Type": options.deviceType,
    "X-Device-Id": options.deviceId,
    "X-Client-Features": options.clientFeatures?.join(","),
    "X-Onboarding-Version": options.onboardingVersion?.toString(),
  };
  return Object.fromEntries(Object.entries(headers).filter((entry): entry is [string, string] => !!entry[1]));
}

/** With its final slash, so that relative paths land under the base's path instead of replacing its end. */
export function normalizeBaseUrl(baseUrl: string): string {
  const url = new URL(baseUrl);
  if (!url.pathname.endsWith("/")) url.pathname += "/";
  return url.href;
}

/**
 * The token is the only credential, and it must not follow a redirect to somewhere else. The browser's cache would
 * keep the answers, and so the chats, of an account that has left this device.
 */
export const PRIVATELY = { credentials: "omit", redirect: "error", cache: "no-store" } as const;
