/*
 * Shows the tiles that stand for apps, from finished ones to one still being made or not read yet,
 * and then the icon alone. The app tiles share a single open id, so opening one closes another.
 * Their records come from one sample with different fields laid over it, and pictures are drawn in
 * place.
 */
import { type ComponentProps, useState } from "react";
import { AppTileIcon } from "@/renderer/apps/art/app-icons";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { AppTileView } from "@/renderer/apps/tiles/app-tile-view";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { sampleApp } from "@/renderer/pages/component-gallery/sample-app";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";

/**
 * The screenshots and the manifest name the same bundle version; change the two together.
 */
const PICTURED: Partial<AppRecord> = {
  screenshots: { clientBundleVersion: "1", squareUrl: samplePicture(), fullUrl: samplePicture() },
  renderManifest: { clientBundleVersion: "1" },
};

/**
 * The sample records all have the id "list", so the key here serves as the tile's id, its label
 * and the mark of which one is open.
 */
const APPS: Readonly<Record<string, AppRecord>> = {
  ready: sampleApp(PICTURED),
  updating: sampleApp({ ...PICTURED, operation: { status: "running" } }),
  "update failed": sampleApp({
    ...PICTURED,
    operation: { status: "failed", errorMessage: "The photos couldn’t be read" },
  }),
  building: sampleApp({ status: "building" }),
  failed: sampleApp({ status: "failed" }),
  "without a title": sampleApp({ title: "", status: "draft" }),
};

/**
 * Shared by all tiles on the page and kept outside the component, so that opening a tile doesn't
 * make a new one.
 */
const media = createMediaLoader({ apiOrigin: location.origin, getToken: async () => "" });

export default function AppTilesSection() {
  // Undefined means that no tile is open. Pressing the open tile sets it back to that.
  const [openId, setOpenId] = useState<string>();
  // The handlers do nothing and are given only to the tiles of the first example. The type is
  // partial because the tile and its opening are added where each is rendered.
  const menu: Partial<ComponentProps<typeof AppTileView>> = { onDelete() {}, onMove() {}, onPopOut() {} };
  return (
    <GallerySection
      title="App tiles"
      intro="An assistant’s app while it isn’t running. Each has a context menu."
    >
      <MediaLoaderContext value={media}>
        <Example title="An app">
          {Object.entries(APPS).map(([label, app]) => (
            <Specimen key={label} label={label}>
              <AppTileView
                {...menu}
                tile={{ kind: "app", id: label, app }}
                isOpen={openId === label}
                onOpen={() => setOpenId(openId === label ? undefined : label)}
              />
            </Specimen>
          ))}
        </Example>
        <Example title="An app to come">
          {[undefined, "#cb7e14"].map((tint) => (
            <Specimen key={tint ?? ""} label={tint ? "in its chat’s colour" : "being made"}>
              <AppTileView
                tile={{ kind: "creating", id: "creating", title: "Tea timer" }}
                tint={tint}
                onOpen={() => {}}
              />
            </Specimen>
          ))}
          <Specimen label="not read yet">
            <AppTileView tile={{ kind: "placeholder", id: "placeholder" }} onOpen={() => {}} />
          </Specimen>
        </Example>
        <Example title="Icon">
          {[APPS.ready, APPS.updating, undefined].map((app, index) => (
            <div key={["ready", "updating", "none"][index]} style={{ width: 96 }}>
              <AppTileIcon app={app} widget={{ ref() {}, phase: "idle", retry() {} }} />
            </div>
          ))}
        </Example>
      </MediaLoaderContext>
    </GallerySection>
  );
}
