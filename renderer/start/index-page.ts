import type { Plugin } from "vite";

type Sources = Readonly<{
  /** Where the service answers. */
  api: string;
  /** Where people sign in. */
  identity: readonly string[];
  /** Where the service's pictures and clips come from. */
  media: readonly string[];
  gifs: Readonly<{ service: string; media: string }>;
  /** What link cards embed. */
  players: readonly string[];
  /** Further scripts than the page's own. */
  scripts: readonly string[];
  /** The media server of calls that the service stand-in plays. Only a development build has one. */
  playedCalls: readonly string[];
}>;

/** Hot reload starts with an inline script. Only the dev server lets it through. */
const DEVELOPMENT_NONCE = "hot-reload";

/** Writes into the index page what the build decides: its security policy, and where to connect ahead. */
export function indexPage({
  identity,
  mediaNetwork,
  gifs,
  players,
}: Pick<Sources, "identity" | "gifs" | "players"> & Readonly<{ mediaNetwork: string }>): Plugin {
  let sources: Sources;
  return {
    name: "vesk:index-page",
    config: (_, { command }) => (command === "serve" ? { html: { cspNonce: DEVELOPMENT_NONCE } } : undefined),
    configResolved({ command, env }) {
      sources = {
        api: new URL(env.VESK_API_BASE_URL).origin,
        identity,
        media: [mediaNetwork, ...(env.VESK_MEDIA_ORIGINS?.split(",") ?? [])],
        gifs,
        players,
        scripts: command === "serve" ? [`'nonce-${DEVELOPMENT_NONCE}'`] : [],
        playedCalls: env.VESK_OUTSIDE_STAND_IN
          ? [new URL(env.VESK_OUTSIDE_STAND_IN).origin.replace("http", "ws")]
          : [],
      };
    },
    transformIndexHtml: {
      order: "pre",
      handler: (html) =>
        html.replace("%PAGE_POLICY%", contentSecurityPolicy(sources)).replace("%API_ORIGIN%", sources.api),
    },
  };
}

const CALL_SERVICE = ["wss://*.livekit.cloud", "https://*.livekit.cloud", "https://integrations.livekit.io"];
const PHONE_SIGNALS = "https://*.prelude.dev";
const ANALYTICS_INTAKE = "https://api2.amplitude.com";
const MONITORING_INTAKE = "https://browser-intake-datadoghq.com";

/**
 * What the pages may load. The host adds a developer's service behind the names of the directives, so each name
 * stands here once.
 */
function contentSecurityPolicy(sources: Sources): string {
  const { api, identity, media, gifs, players, scripts, playedCalls } = sources;
  const directives = {
    "default-src": ["'self'"],
    "script-src": ["'self'", "'wasm-unsafe-eval'", "blob:", ...scripts],
    "style-src": ["'self'", "'unsafe-inline'"],
    "img-src": ["'self'", "data:", "blob:", "https:", api, ...media],
    "media-src": ["'self'", "blob:", api, ...media, gifs.media],
    "connect-src": [
      "'self'",
      "data:",
      api,
      ...media,
      ...identity,
      ...CALL_SERVICE,
      ...playedCalls,
      ANALYTICS_INTAKE,
      MONITORING_INTAKE,
      PHONE_SIGNALS,
      gifs.service,
    ],
    "object-src": ["'none'"],
    "frame-src": ["blob:", `${api}/document.html`, ...players],
    "base-uri": ["'none'"],
    "form-action": ["'none'"],
  };
  return Object.entries(directives)
    .map(([directive, allowed]) => `${directive} ${allowed.join(" ")}`)
    .join("; ");
}
