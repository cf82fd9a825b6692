import { useEffect, useState } from "react";
import type { PhotoAccess } from "@/packages/desktop-contract/photo-library";
import { createLogger } from "@/packages/log/logger";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { ThumbnailToggleList } from "@/renderer/design/composites/fields/thumbnail-toggle-list";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PhotosIcon } from "@/renderer/design/foundation/icons/icons";
import type { PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { libraryPhoto } from "./file-kind";

type RecentPhotos = Readonly<{
  access?: PhotoAccess;
  photos: readonly Readonly<{ id: string; src: string }>[];
}>;

const log = createLogger("composer");

/** The library's newest photos in the add menu. Each is attached or taken out again while the menu stays open. */
export function RecentPhotosRow({ library, onWrite }: Readonly<{ library: PhotoLibrary; onWrite(): void }>) {
  const { actions } = useComposer();
  const items = useComposerState((state) => state.items);
  const track = useTrackAction();
  const recent = useRecentPhotos(library);
  const itemOf = (photoId: string) => items.find(({ source }) => source === photoId);

  function toggle(photoId: string): void {
    const item = itemOf(photoId);
    if (item) actions.remove(item.id);
    else actions.attach([libraryPhoto(photoId)]);
  }

  if (recent?.access === "denied" || recent?.access === "undetermined") {
    const openSettings = () =>
      library
        .openSettings()
        .catch((error: unknown) => log.warning("Could not open the photo settings", { error }));
    return (
      <MenuItem icon={<PhotosIcon />} onClick={track("photo_access", openSettings)}>
        {rendererCopy["chat.attach.allow_photo_access"]}
      </MenuItem>
    );
  }
  if (recent?.photos.length === 0) return null;
  return (
    <ThumbnailToggleList
      label={rendererCopy["chat.attach.recent_photos"]}
      loading={!recent}
      items={(recent?.photos ?? []).map((photo) => ({
        ...photo,
        label: rendererCopy["chat.attach.photo"],
        checked: itemOf(photo.id) !== undefined,
        busy: itemOf(photo.id)?.phase === "preparing",
      }))}
      onToggle={track("recent_photo", toggle)}
      onWrite={onWrite}
    />
  );
}

/** Nothing while they load. */
function useRecentPhotos(library: PhotoLibrary): RecentPhotos | undefined {
  const [recent, setRecent] = useState<RecentPhotos>();
  useEffect(() => {
    let isShown = true;
    let photos: RecentPhotos["photos"] = [];
    library.recent().then(
      (list) => {
        if (!isShown) return;
        photos = list.photos.map(({ id, thumbnail }) => ({ id, src: URL.createObjectURL(thumbnail) }));
        setRecent({ access: list.access, photos });
      },
      (error: unknown) => {
        log.warning("Could not read the recent photos", { error });
        setRecent({ photos });
      },
    );
    return () => {
      isShown = false;
      for (const { src } of photos) URL.revokeObjectURL(src);
    };
  }, [library]);
  return recent;
}
