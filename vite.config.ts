import { fileURLToPath } from "node:url";
import react from "@vitejs/plugin-react";
import typegpu from "unplugin-typegpu/vite";
import { defineConfig } from "vite";
import {
  GIF_MEDIA_ORIGIN,
  GIF_SERVICE_ORIGIN,
  IDENTITY_SIGN_IN_ORIGIN,
  IDENTITY_TOKEN_ORIGIN,
  LINK_PLAYER_ORIGINS,
  MEDIA_CDN_ORIGIN,
} from "./packages/app-config/service-addresses.ts";
import { bridgeOperations } from "./renderer/start/bridge-operations.ts";
import { importedLibraries } from "./renderer/start/imported-libraries.ts";
import { indexPage } from "./renderer/start/index-page.ts";
import { joinedTexts } from "./renderer/start/joined-texts.ts";
import { pictureCredits } from "./renderer/start/picture-credits.ts";
import { segmentationFiles } from "./renderer/start/segmentation-files.ts";
import { startScript } from "./renderer/start/start-script.ts";

const root = fileURLToPath(new URL(".", import.meta.url));

/** Whoever installs the client also gets the licences of what it is made of. */
const LICENCES = "licenses.md";

/** What turns the pages' sources into modules, also for tests. */
export const modulePlugins = () => [
  react(),
  // Turns functions that are marked "use gpu" into shaders.
  typegpu(),
  bridgeOperations({ root }),
  joinedTexts(),
];

/** The pages. `scripts/build.mjs` builds the host's side. */
export default defineConfig({
  root: `${root}renderer/start`,
  envDir: root,
  envPrefix: "VESK_",
  resolve: { alias: { "@": root.slice(0, -1) } },
  plugins: [
    ...modulePlugins(),
    importedLibraries({ root }),
    segmentationFiles({ root }),
    pictureCredits({ licences: LICENCES }),
    startScript(),
    indexPage({
      identity: [IDENTITY_SIGN_IN_ORIGIN, IDENTITY_TOKEN_ORIGIN],
      mediaNetwork: MEDIA_CDN_ORIGIN,
      gifs: { service: GIF_SERVICE_ORIGIN, media: GIF_MEDIA_ORIGIN },
      players: LINK_PLAYER_ORIGINS,
    }),
  ],
  build: {
    outDir: `${root}dist/pages`,
    emptyOutDir: true,
    target: "chrome140",
    modulePreload: { polyfill: false },
    reportCompressedSize: false,
    license: { fileName: LICENCES },
    // `npm run bench -- page-bytes` weighs what a first screen loads. The largest chunks are data that none does.
    chunkSizeWarningLimit: 1000,
  },
});
