import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { orAbsent, someText } from "@/renderer/platform/api/wire-schemas";
import { sha256Hex } from "@/renderer/platform/sha256-hex";
import type { GifClip } from "./gif-cache";
import type { GifCatalog, GifClipRecord, GifCustomer, GifPage, GifResult } from "./gif-catalog";

const MAX_PAGE = 50;
const MIN_SEARCH_PAGE = 8;
const MAX_TERM_CHARACTERS = 50;

/** The client of the service that GIFs come from. */
export function createKlipyCatalog(api: ApiClient, customer: GifCustomer): GifCatalog {
  const { appKey, accountId, region } = customer;
  let customerId: Promise<string> | undefined;

  async function page(path: string, { offset, size, signal, q }: Pages): Promise<GifPage> {
    customerId ??= anonymousId(accountId);
    const { items, hasNext } = await api.send({
      method: "GET",
      path,
      query: {
        q,
        page: String(Math.floor(Math.max(0, offset) / size) + 1),
        per_page: String(size),
        customer_id: await customerId,
        content_filter: "medium",
        locale: region?.toLowerCase(),
      },
      response: answerSchema,
      signal,
    });
    return { gifs: items.flatMap(readResult), nextOffset: offset + size, hasMore: hasNext };
  }

  return {
    trending: (offset, pageSize, signal) =>
      page(apiPath`api/v1/${appKey}/gifs/trending`, { offset, size: sizeOf(pageSize, 1), signal }),
    search(term, offset, pageSize, signal) {
      const q = term.trim().slice(0, MAX_TERM_CHARACTERS);
      const size = sizeOf(pageSize, MIN_SEARCH_PAGE);
      return page(apiPath`api/v1/${appKey}/gifs/search`, { offset, size, signal, q });
    },
    async gifs(ids, signal) {
      const { items } = await api.send({
        method: "GET",
        path: apiPath`api/v1/${appKey}/gifs/items`,
        query: { slugs: ids.join(",") },
        response: answerSchema,
        signal,
      });
      const clips = new Map(items.flatMap(readClip));
      return ids.flatMap((id): GifClipRecord[] => {
        const clip = clips.get(id) ?? clips.get(withoutSuffix(id));
        return clip ? [{ id, clip }] : [];
      });
    },
  };
}

type Pages = Readonly<{ offset: number; size: number; signal: AbortSignal; q?: string }>;

function sizeOf(pageSize: number, least: number): number {
  return Math.min(Math.max(pageSize, least), MAX_PAGE);
}

/** What the service tells its users apart by, instead of the account’s own id. */
async function anonymousId(accountId: string): Promise<string> {
  return (await sha256Hex(accountId)).slice(0, 32);
}

/** A GIF may be named with a mark of where it was found, as in `happy-dance--x1`. */
function withoutSuffix(id: string): string {
  const end = id.lastIndexOf("--");
  return end > 0 ? id.slice(0, end) : id;
}

type Sizes = Item["file"];
type Size = NonNullable<Sizes["hd"]>;
type Item = z.infer<typeof itemSchema>;

function readResult(item: Item): GifResult[] {
  const { hd, md, sm, xs } = item.file;
  const main = clipOf([hd, md]);
  const preview = clipOf([xs, sm, md, hd], [xs, sm, md]);
  if (!main?.width || !main.height || !preview) return [];
  return [
    {
      provider: "klipy",
      id: item.slug,
      ...(item.title?.trim() && { title: item.title.trim() }),
      width: main.width,
      height: main.height,
      preview: preview.clip,
      clip: main.clip,
    },
  ];
}

function readClip({ slug, file }: Item): [string, GifClip][] {
  const main = clipOf([file.hd, file.md]);
  return main ? [[slug, main.clip]] : [];
}

/** From the first sizes that have a moving and a still picture. */
function clipOf(sizes: readonly (Size | undefined)[], stills = sizes) {
  const video = sizes.find((size) => size?.mp4)?.mp4;
  const still = stills.find((size) => size?.jpg)?.jpg?.url;
  return video && { ...video, clip: { video: video.url, ...(still && { still }) } satisfies GifClip };
}

const pixels = orAbsent(z.int().check(z.positive()));
const rendition = orAbsent(
  z.object({ url: z.string().check(z.startsWith("https://")), width: pixels, height: pixels }),
);
const size = orAbsent(z.object({ mp4: rendition, jpg: rendition }));
const itemSchema = z.object({
  slug: someText,
  title: orAbsent(z.string()),
  type: z.optional(z.literal("gif")),
  file: z.object({ hd: size, md: size, sm: size, xs: size }),
});

const answerSchema = z.pipe(
  z.object({
    result: z.literal(true),
    data: z.object({ data: z.array(z.unknown()), has_next: orAbsent(z.boolean()) }),
  }),
  z.transform(({ data }) => ({
    // Advertisements come in between, and other kinds of clips.
    items: data.data.flatMap((item) => itemSchema.safeParse(item).data ?? []),
    hasNext: data.has_next ?? false,
  })),
);
