// Looks at a model from four sides: node scripts/view-model.mjs MODEL.glb PICTURE.png [NODE]
import { writeFileSync } from "node:fs";
import { resolve } from "node:path";
import { chromium } from "playwright-core";
import { createServer } from "vite";
import { findBrowser } from "./browser.mjs";
import { ROOT } from "./setup.mjs";

const [model, picture, node = ""] = process.argv.slice(2);
if (!model || !picture) throw new Error("Name the model and the picture to write");

/**
 * The four views share one canvas as quarters of 600 pixels: index 3 starts at (600, 600), the
 * upper right, since WebGL counts from the bottom. The scissor keeps each render's clearing inside
 * its quarter, so the earlier views survive. At four radii and a 30° field of view, the bounding
 * sphere just fits: 4 × sin 15° ≈ 1.04 radii. The triangle count is that of the last view alone,
 * as three resets it with each render.
 */
const PAGE = `<canvas width="1200" height="1200"></canvas><script type="module">
import * as THREE from "three";
import { GLTFLoader } from "three/examples/jsm/loaders/GLTFLoader.js";
const renderer = new THREE.WebGLRenderer({ canvas: document.querySelector("canvas"), antialias: true, preserveDrawingBuffer: true });
renderer.setScissorTest(true);
const { scene } = await new GLTFLoader().loadAsync("/@fs${resolve(model)}");
const shown = ${JSON.stringify(node)} ? scene.getObjectByName(${JSON.stringify(node)}) : scene;
const stage = new THREE.Scene();
stage.background = new THREE.Color("#8a94a0");
stage.add(shown, new THREE.HemisphereLight("#fff", "#556", 1.6));
const sun = new THREE.DirectionalLight("#fff", 2.4);
sun.position.set(2, 4, 3);
stage.add(sun);
const box = new THREE.Box3().setFromObject(shown);
const { center, radius } = box.getBoundingSphere(new THREE.Sphere());
const camera = new THREE.PerspectiveCamera(30, 1, radius / 50, radius * 20);
[[0.5, 0.35], [1.6, 0.1], [3.6, 0.35], [0.4, 1.3]].forEach(([turn, rise], index) => {
  const away = new THREE.Vector3(Math.sin(turn) * Math.cos(rise), Math.sin(rise), Math.cos(turn) * Math.cos(rise));
  camera.position.copy(center).addScaledVector(away, radius * 4);
  camera.lookAt(center);
  const place = [(index % 2) * 600, Math.floor(index / 2) * 600, 600, 600];
  renderer.setViewport(...place);
  renderer.setScissor(...place);
  renderer.render(stage, camera);
});
const { triangles } = renderer.info.render;
document.title = "Drawn: " + box.getSize(new THREE.Vector3()).toArray().map((part) => part.toFixed(2)).join(" × ") + ", " + triangles + " triangles";
</script>`;

const server = await createServer({
  root: ROOT,
  configFile: false,
  logLevel: "error",
  server: { port: 0, fs: { strict: false } },
  optimizeDeps: { noDiscovery: true, include: ["three", "three/examples/jsm/loaders/GLTFLoader.js"] },
  cacheDir: `${ROOT}node_modules/.vite-models`,
  plugins: [
    {
      name: "model-page",
      // Vite has to transform the page, or the browser couldn't resolve the bare import of
      // "three".
      configureServer: ({ middlewares, transformIndexHtml }) => {
        middlewares.use("/model", async (_request, response) => {
          response.setHeader("content-type", "text/html");
          response.end(await transformIndexHtml("/model", PAGE));
        });
      },
    },
  ],
});
await server.listen();
const browser = await chromium.launch({
  executablePath: findBrowser(),
  args: ["--use-angle=swiftshader", "--enable-unsafe-swiftshader"],
});
try {
  const page = await browser.newPage({ viewport: { width: 1200, height: 1200 } });
  page.on("console", (message) => console.error(message.text()));
  page.on("pageerror", (error) => console.error(error));
  await page.goto(`${server.resolvedUrls?.local[0]}model`);
  // The title is set after the last render, so the screenshot has all four views. If loading
  // fails, it never changes: the handlers above print the error, and this wait throws at its
  // timeout.
  await page.waitForFunction(() => document.title.startsWith("Drawn"));
  console.log(await page.title());
  writeFileSync(picture, await page.locator("canvas").screenshot());
} finally {
  await browser.close();
  await server.close();
}
