import { fileURLToPath } from "node:url";
import react from "@vitejs/plugin-react";
import { defineConfig } from "vite";

const root = fileURLToPath(new URL(".", import.meta.url));

/** The pages. `scripts/build.mjs` builds the host's side. */
export default defineConfig({
  root: `${root}renderer/app`,
  envDir: root,
  envPrefix: "VESK_",
  resolve: { alias: { "@": root.slice(0, -1) } },
  plugins: [react()],
  build: {
    outDir: `${root}dist/pages`,
    emptyOutDir: true,
    target: "chrome140",
    modulePreload: { polyfill: false },
    reportCompressedSize: false,
  },
});
