/*
 * Checks the title, picture and icon that a link gets from the HTML copied with it, and the
 * pictures that leave it without a preview. Most cases wrap a picture in an anchor to the link,
 * some with an Open Graph head before it.
 */
import { expect, test } from "vitest";
import { fileAt, lookAt, testPictureUrl } from "@/renderer/composer/attachments/testing/sample-pictures";
import { readPastedLink } from "./read-pasted-link";

const LINK = "https://a.example/post";
const PNG = testPictureUrl(120, 100);
const anchor = (src: string, alt = "") => `<a href="${LINK}"><img src="${src}" alt="${alt}"></a>`;
/**
 * Its picture is 200 wide and the anchor's is 120, so the width in a result tells which of them
 * was used.
 */
const openGraph = (url: string, icon: string) =>
  `<head><meta property="og:url" content="${url}"><meta property="og:title" content=" Post ">
  <meta property="og:image" content="${testPictureUrl(200, 200)}"><link rel="shortcut icon" href="${icon}"></head>`;

test("a large see-through picture becomes a small JPEG on white", async () => {
  const preview = await readPastedLink(LINK, anchor(testPictureUrl(1600, 1200), "x".repeat(400)));
  expect(preview).toMatchObject({ url: LINK, title: "x".repeat(300), width: 800, height: 600 });
  expect(preview?.image).toMatch(/^\/9j\//);
  expect(await lookAt(fileAt(`data:image/jpeg;base64,${preview?.image}`, ""))).toEqual({
    width: 800,
    height: 600,
    corner: [255, 255, 255, 255],
  });
});

// The last address differs from the link by one slash, which is enough for the head to be ignored.
// The alt text is empty, so the title falls back to the host name.
test.each([
  ["of this link", openGraph(LINK, PNG), { title: "Post", width: 200, icon: PNG.split(",")[1] }],
  [
    "with a JPEG icon",
    openGraph(LINK, testPictureUrl(8, 8, "image/jpeg")),
    { title: "Post", icon: undefined },
  ],
  ["of another link", openGraph(`${LINK}/`, PNG), { title: "a.example", width: 120, icon: undefined }],
])("Open Graph data %s", async (_, head, preview) => {
  expect(await readPastedLink(LINK, head + anchor(PNG))).toMatchObject(preview);
});

// With a height of 90 the first picture misses the minimum side of 100, which `PNG` just meets.
test.each([
  ["too small", anchor(testPictureUrl(120, 90))],
  ["on the network", anchor("https://a.example/cover.png")],
  ["broken", anchor("data:image/png;base64,AAAA")],
  [
    "a drawing under another type",
    anchor(
      `data:image/png;base64,${btoa('<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200"/>')}`,
    ),
  ],
  ["of another link", anchor(PNG).replace("post", "other")],
])("a picture that is %s gives no preview", async (_, html) => {
  expect(await readPastedLink(LINK, html)).toBeUndefined();
});
