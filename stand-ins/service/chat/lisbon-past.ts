/*
 * Fills the scene with twelve past outings, so that there are pictures, links, a clip, GIFs and
 * route files to page through. Each outing spans two days: a link on the day before, then the
 * pictures, a place to eat and the route. The list runs from the oldest outing to the newest,
 * because the scene is moved forward from one to the next and messages are appended in that order.
 */
import type { Account } from "@/stand-ins/service/accounts";
import { gifBlock } from "@/stand-ins/service/gifs/gif-service";
import { readInlineFile } from "@/stand-ins/service/inline-file";
import clip from "./ferry.mp4?inline";
import type { Media } from "./media";
import { landscape } from "./pictures";
import { DAY, type Scene } from "./scene";

type Needs = Readonly<{ media: Media } & Record<"robin" | "maya" | "theo", Account>>;

const FERRY = "A ferry to the island";

/** Days ago, and where they went. */
const OUTINGS = [
  [150, "Up the north ridge"],
  [137, "The long way round the lake"],
  [124, "The old railway path"],
  [111, "Rain, and the glasshouse"],
  [98, "Kites on the dunes"],
  [85, "The castle that was closed"],
  [72, "The quarry pool"],
  [59, "Breakfast at the allotment"],
  [46, "Through the beech wood"],
  [33, "The market across the river"],
  [20, FERRY],
  [9, "The lighthouse at last"],
] as const;

/** Five months of days out before the group planned its weekend: what its shared media is made of. */
export function addLisbonPast(lisbon: Scene, { media, robin, maya, theo }: Needs): void {
  for (const [index, [daysAgo, title]] of OUTINGS.entries()) {
    // Each run of other characters becomes one hyphen, so "Rain, and the glasshouse" gives
    // "rain-and-the-glasshouse" for file names and addresses.
    const name = title.toLowerCase().replace(/\W+/g, "-");
    let lastPicture = 0;
    // Counts through the whole outing, link previews included, so no two of its pictures share a
    // file name. The third outing's first picture is drawn from 2 * 31 + 1 * 9 = 71.
    const picture = (width: number, height: number) => {
      lastPicture += 1;
      const drawing = landscape(index * 31 + lastPicture * 9, width, height);
      return media.keepDrawing(`${name}-${lastPicture}.svg`, drawing);
    };
    const sayLink = (author: Account, text: string, preview: Readonly<{ url: string; title: string }>) =>
      lisbon.say(author, `${text}: ${preview.url}`, {
        link_previews: [
          { ...preview, image: picture(1200, 630), placement: "below", remaining_text: `${text}:` },
        ],
      });

    lisbon.skipTo(daysAgo * DAY);
    sayLink(theo, "Tomorrow", { url: `https://example.com/walks/${name}`, title });
    lisbon.skipTo((daysAgo - 1) * DAY);
    lisbon.say(maya, title, { attachments: [picture(1200, 800), picture(800, 1200)] });
    lisbon.say(theo, "", { attachments: [picture(1000, 1000)] });
    lisbon.say(robin, "", { attachments: [picture(1600, 700)] });
    lisbon.say(maya, "", { attachments: [picture(1200, 800), picture(1200, 800), picture(900, 1200)] });
    lisbon.say(theo, "", { attachments: [picture(800, 1000)] });
    if (title === FERRY) lisbon.say(maya, "There it goes", { attachments: [keepClip(media)] });
    // True for the indexes 3, 7 and 11, so every fourth outing has a GIF.
    if (index % 4 === 3) lisbon.say(robin, "", { blocks: [gifBlock("hello-there")] });
    sayLink(robin, "We ate here", {
      url: `https://example.com/tables/${name}`,
      title: "Soup, bread and a view",
    });
    const route = `<gpx version="1.1"><trk><name>${title}</name></trk></gpx>`;
    lisbon.say(theo, "The route, for next time", {
      attachments: [media.keep(`${name}.gpx`, "application/gpx+xml", Buffer.from(route))],
    });
  }
}

/**
 * The size is set by hand on the very record that the media store holds, so whoever reads the
 * attachment later finds it there too.
 */
function keepClip(media: Media) {
  const { contentType, contents } = readInlineFile(clip);
  return Object.assign(media.keep("ferry.mp4", contentType, Buffer.from(contents)), {
    width: 320,
    height: 200,
  });
}
