import type { OrbLook } from "./orb-material-frame";

/** Each look as its motion begins and ends. `npm run art` draws them with the orb's own shader. */
export const ORB_REST_PICTURES: Readonly<Record<OrbLook, string>> = {
  esfera: new URL("./pictures/rest-esfera.webp?no-inline", import.meta.url).href,
  original: new URL("./pictures/rest-original.webp?no-inline", import.meta.url).href,
  pink: new URL("./pictures/rest-pink.webp?no-inline", import.meta.url).href,
  coral: new URL("./pictures/rest-coral.webp?no-inline", import.meta.url).href,
  amber: new URL("./pictures/rest-amber.webp?no-inline", import.meta.url).href,
  lime: new URL("./pictures/rest-lime.webp?no-inline", import.meta.url).href,
  cyan: new URL("./pictures/rest-cyan.webp?no-inline", import.meta.url).href,
  violet: new URL("./pictures/rest-violet.webp?no-inline", import.meta.url).href,
  yellow: new URL("./pictures/rest-yellow.webp?no-inline", import.meta.url).href,
  teal: new URL("./pictures/rest-teal.webp?no-inline", import.meta.url).href,
  blue: new URL("./pictures/rest-blue.webp?no-inline", import.meta.url).href,
  sand: new URL("./pictures/rest-sand.webp?no-inline", import.meta.url).href,
  stone: new URL("./pictures/rest-stone.webp?no-inline", import.meta.url).href,
  slate: new URL("./pictures/rest-slate.webp?no-inline", import.meta.url).href,
};
