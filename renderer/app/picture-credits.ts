import type { Plugin } from "vite";

/** What our own pictures are made from, where its makers ask to be named. `npm run art` makes them. */
const CREDITS = `
## Noto Emoji (Apache-2.0)

The things in the glass balls of the sign-in page are drawings by Google, which we have bent and shaded:
https://github.com/googlefonts/noto-emoji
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
