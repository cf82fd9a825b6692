/*
 * Guards what loads before a page's first screen. A test opens a page, takes the files that
 * readFirstScreen reports for an element, has modulesOf turn them into module paths, and matches
 * these with the patterns in HEAVY. A pattern whose module has moved would match nothing and let
 * those tests pass, so the last test requires each entry to match something in the client or in
 * the gallery's page.
 */
import { expect, inject, onTestFinished, test } from "vitest";
import { modulesOf, readFirstScreen } from "./harness/first-screen";
import { signedInWindow, signInPage, startOnService, startSignedIn } from "./harness/signed-in";
import { buildTestPage } from "./harness/test-page";

/** What only those should wait for who use it, by the paths of its modules. */
const HEAVY = {
  translations: /renderer\/locales\/(?!en[./])/,
  "emoji data": /node_modules\/emojibase-data\//,
  "emoji picker": /\/emoji\/emoji-picker\./,
  highlighter: /node_modules\/lowlight\//,
  "photo editor": /\/photo-editor\/photo-editor-dialog\./,
  "morph library": /node_modules\/torph\//,
  "phone metadata": /node_modules\/libphonenumber-js\//,
  "phone signals": /node_modules\/@prelude\.so\//,
  "media library": /node_modules\/livekit-client\//,
  // The panel holds the open thread, whether or not there is a call beside it.
  "call screens": /renderer\/calls\/(?:screen\/(?!panel\/)|floating\/|room\/)/,
  "voice recorder": /\/(?:recording-bar|record-microphone)\./,
  "document reader": /\/document-reader-frame\./,
  "drawing with WebGPU": /node_modules\/typegpu\//,
  "3D drawing": /node_modules\/(?:three|postprocessing|n8ao)\//,
  "drawn rooms": /renderer\/rooms\//,
  "the orb's light": /\/light-fields\.webp/,
  "tiles of glass": /(?:node_modules\/three|renderer\/glass)\//,
  "QR encoder": /node_modules\/uqr\//,
  "popup positioning": /node_modules\/@floating-ui\/dom\//,
  "account security": /renderer\/(?:security|platform\/security)\/(?!confirmation(?:-broker)?\.)/,
  connectors: /renderer\/(?:pages\/)?connectors\/(?!connect(?:ed-resource|or-providers)\.|.+-route\.)/,
  "coding agents": /renderer\/pages\/coding-agents\/(?!consent\/agent-consent-failures\.)/,
  "link pages": /renderer\/pages\/links\/(?!link-routes\.)/,
  notifications: /native-surfaces\/(?:show-session|send-native-request)\./,
  "device sources": /renderer\/device\/(?!location-)/,
  "Messages inbox": /renderer\/(?:messages-inbox\/(?!messages-chat\.)|pages\/messages-inbox\/(?!.+-route\.))/,
  "the assistant's apps": /renderer\/(?:apps\/(?:art|frame|tiles)|pages\/apps\/grid)\/(?!live-apps\.)/,
  "chat engine": /renderer\/chat\/chat-engine\./,
  onboarding: /renderer\/pages\/onboarding\/(?!onboarding-route\.)/,
  "settings and profile": /renderer\/pages\/(?:settings|own-profile)\/(?!.+-route\.)/,
  vault:
    /renderer\/(?:pages\/)?vault\/(?!fill-card\/(?:wallet-fill-cards|read-fill-request)\.|items\/wallet-item\.)/,
  "CSV reader": /node_modules\/d3-dsv\//,
  "workspace screens": /renderer\/pages\/workspaces\/\w+\/(?!saved-progress\.)/,
  // Only a page in a browser keeps the identity itself.
  "identity library": /node_modules\/@?firebase\//,
  "telemetry libraries": /node_modules\/@(?:amplitude|datadog)\//,
  "sign-in picture": /renderer\/pages\/sign-in\/intro\/hero\//,
  gallery: /renderer\/pages\/component-gallery\/(?!.+-route\.)/,
};

/**
 * Names come in the order of HEAVY, once each, however many modules match and in whatever order
 * they loaded. A module can count twice: one of three's is both "3D drawing" and "tiles of glass".
 * What a negative lookahead names is spared: "renderer/locales/de.json" counts as a translation,
 * "renderer/locales/en.json" doesn't.
 */
const heavyAmong = (modules: readonly string[]) =>
  Object.entries(HEAVY)
    .filter(([, path]) => modules.some((module) => path.test(module)))
    .map(([name]) => name);

const client = inject("clientFolder");

test("a page with one button loads nothing heavy", async () => {
  const { folder, open, close } = await buildTestPage("one-button", client);
  onTestFinished(close);
  const { files } = await readFirstScreen((await open()).getByRole("heading"));
  const loaded = await modulesOf(folder, files);
  // An empty list of modules would pass the next check too, so this one shows first that the list
  // has real paths in it.
  expect(loaded).toContain("renderer/design/foundation/buttons/button.tsx");
  expect(heavyAmong(loaded)).toEqual([]);
  // In a script of its own, for a button that asks to morph.
  expect(heavyAmong(await modulesOf(folder))).toEqual(["morph library"]);
});

test("the sign-in page shows before anything heavy loads", async () => {
  const { page } = await startOnService();
  const loaded = await modulesOf(client, (await readFirstScreen(signInPage(page))).files);
  // Proves that the page's own code was among the files before their lack of heavy modules means
  // anything.
  expect(loaded).toContain("renderer/pages/sign-in/sign-in-page.tsx");
  expect(heavyAmong(loaded)).toEqual([]);
});

test("a signed-in start waits for the chat engine, its menus and nothing else that is heavy", async () => {
  // What is measured is the page after the restart, not the one on which the person signed in.
  const { page } = await (await startSignedIn()).restart();
  const { files } = await readFirstScreen(signedInWindow(page));
  // The list is exact, so it fails when something heavy joins and also when one of these two no
  // longer loads early. They stand in the order of HEAVY.
  expect(heavyAmong(await modulesOf(client, files))).toEqual(["popup positioning", "chat engine"]);
});

test("the gallery is in no script of the client, and every heavy thing is known by its present path", async () => {
  // Without a list of files, modulesOf covers the whole build, also what loads later.
  const inClient = await modulesOf(client);
  expect(heavyAmong(inClient)).not.toContain("gallery");

  const { folder, close } = await buildTestPage("gallery", client);
  // The page is never opened. Only its built folder is read, which is still there after closing.
  await close();
  // The gallery's own entry can match only in the second build, as the check above keeps it out of
  // the first. If the photo editor's dialog moved, "photo editor" would be missing on the left and
  // its pattern would need the new path. A new entry likewise has to match a module from the
  // start.
  expect(heavyAmong([...inClient, ...(await modulesOf(folder))])).toEqual(Object.keys(HEAVY));
});
