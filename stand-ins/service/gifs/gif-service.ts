/// <reference types="vite/types/importMeta.d.ts" />
import { GIF_MEDIA_ORIGIN } from "@/packages/app-config/service-addresses";
import { readInlineFile } from "@/stand-ins/service/inline-file";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";

const files = import.meta.glob<string>("./clips/*", { query: "?inline", import: "default", eager: true });

const CLIPS = {
  "happy-dance": "Happy dance",
  "thumbs-up": "Thumbs up",
  "on-my-way": "On my way",
  "hello-there": "Hello there",
  "thank-you": "Thank you",
  "good-night": "Good night",
};
const SIZE = { width: 160, height: 120 };
/** Each clip comes so often, under other names: enough for three of a client's pages. */
const COPIES = 10;

const GIFS = Array.from({ length: COPIES }, (_, index) =>
  Object.entries(CLIPS).map(([clip, title]) => {
    const renditions = { mp4: rendition(`${clip}.mp4`), jpg: rendition(`${clip}.jpg`) };
    return {
      slug: `${clip}-${index + 1}`,
      title: `${title} ${index + 1}`,
      type: "gif",
      file: { hd: renditions, xs: renditions },
    };
  }),
).flat();

/** Plays the outside service that GIFs come from. The desktop stand-in leads the pages' requests here. */
export function addGifService(routes: Routes): void {
  routes.on("GET gifs/api/v1/:key/gifs/trending", (request) => pageOf(GIFS, request, 1));
  routes.on("GET gifs/api/v1/:key/gifs/search", (request) =>
    pageOf(find(request.query.get("q") ?? ""), request, 8),
  );
  routes.on("GET gifs/api/v1/:key/gifs/items", ({ query }) => {
    const slugs = query.get("slugs")?.split(",") ?? [];
    return answerWith(GIFS.filter(({ slug }) => slugs.includes(slug)));
  });
  routes.on("GET gifs/media/:file", ({ parameters }) =>
    readInlineFile(files[`./clips/${parameters.file}`] ?? refuse(404, "not_found")),
  );
}

/** As a message holds it. */
export function gifBlock(clip: keyof typeof CLIPS) {
  return { type: "gif", provider: "klipy", id: `${clip}-1`, ...SIZE, title: CLIPS[clip] };
}

/** First what has the most of the words, then all that has none. Nothing at all when no title has any. */
function find(term: string) {
  const words = term.toLowerCase().split(/\s+/).filter(Boolean);
  const hitsIn = ({ title }: (typeof GIFS)[0]) =>
    words.filter((word) => title.toLowerCase().includes(word)).length;
  return GIFS.some(hitsIn) ? GIFS.toSorted((one, other) => hitsIn(other) - hitsIn(one)) : [];
}

function pageOf(gifs: typeof GIFS, { query }: ServiceRequest, leastSize: number) {
  const [page, size] = [Number(query.get("page")), Number(query.get("per_page"))];
  if (!(page >= 1 && size >= leastSize && size <= 50 && query.has("customer_id")))
    refuse(422, "invalid_request");
  return answerWith(gifs.slice((page - 1) * size, page * size), page * size < gifs.length);
}

function answerWith(data: typeof GIFS, has_next?: boolean) {
  return { result: true, data: { data, has_next } };
}

function rendition(file: string) {
  return { url: `${GIF_MEDIA_ORIGIN}/${file}`, ...SIZE };
}
