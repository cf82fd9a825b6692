import type { Plugin } from "vite";

/** What our own pictures are made from, where its makers ask to be named. `npm run art` makes them. */
const CREDITS = `
## Noto Emoji (Apache-2.0)

The things in the glass balls of the sign-in page are drawings by Google, which we have bent and shaded:
https://github.com/googlefonts/noto-emoji

## GeoNames (CC BY 4.0)

The cities whose lights show at night in a call's drawn rooms are a choice out of GeoNames' towns, rounded and weighted:
https://www.geonames.org, https://creativecommons.org/licenses/by/4.0/
`;

/** Names them beside the libraries' licences. */
export function pictureCredits({ licences }: Readonly<{ licences: string }>): Plugin {
  return {
    name: "vesk:picture-credits",
    enforce: "post",
    generateBundle: {
      order: "post",
      handler(_, bundle) {
        const file = bundle[licences];
        if (file?.type !== "asset") throw new Error(`The build has no ${licences}`);
        file.source += CREDITS;
      },
    },
  };
}
