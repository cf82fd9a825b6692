/*
 * Shows the rows of the composer's add menu: recent photos, the two file choosers, a submenu for
 * each creation entry, and the outside accounts. A starter or suggestion goes from its submenu to
 * `start`, which records the use and hands the prompt to the composer. The rows for files and
 * pictures only call back, as the file inputs belong to the component around the menu. Suggestions
 * and accounts arrive later than the rest, and hold a disabled row until then.
 */
import { useState } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { CreateSuggestion } from "@/renderer/chat/model/ideas";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { MenuGroup, MenuItem, MenuSeparator, Submenu } from "@/renderer/design/composites/menus/menu-items";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { FilesIcon, LinkIcon, PhotosIcon } from "@/renderer/design/foundation/icons/icons";
import type { PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { useStore } from "@/renderer/platform/state/use-store";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { nameAssistant } from "@/renderer/transcript/mentions/name-assistant";
import { type CreateEntry, createEntriesInOrder } from "./create-entries";
import { RecentPhotosRow } from "./recent-photos-row";
import { type LoadConnectedSources, useConnectedSources } from "./use-connected-sources";
import { type LoadSuggestions, useCreateSuggestions } from "./use-create-suggestions";

/**
 * All of these are optional. Without `photos`, `connectors` or `onOpenConnectors` the matching
 * rows are left out; without `usage` the entries are ordered as if none had been used.
 */
export type AddMenuInputs = Readonly<{
  /** The outside accounts in which the person can pick something. */
  connectors?: LoadConnectedSources;
  /**
   * Independent of `connectors`: the row that leads to them can be there without the list of
   * sources, and the other way round.
   */
  onOpenConnectors?(): void;
  photos?: PhotoLibrary;
  /** When each creation entry was last used. */
  usage?: LocalSetting<Record<string, number>>;
  suggestions?: LoadSuggestions;
  /** For a thread with other members. */
  offersPolls?: boolean;
  /** For a chat where the assistant makes nothing. */
  onlyFiles?: boolean;
}>;

type Props = AddMenuInputs &
  Readonly<{
    onChooseFiles(): void;
    onChoosePictures(): void;
    /** They go on with the message, to which they have added a photo. */
    onWrite(): void;
  }>;

/** The rows of the add menu. They live for one opening. */
export function AddMenu({ photos, usage, suggestions, offersPolls = false, onlyFiles, ...rest }: Props) {
  const { connectors, onOpenConnectors, onChooseFiles, onChoosePictures, onWrite } = rest;
  const { actions } = useComposer();
  // There, the assistant makes only what it is asked for by name.
  const isAmongPeople = useComposerState(({ mentionable }) => offersPolls || mentionable.length > 0);
  // Nobody has asked to see them yet.
  const isWatched = useStore(screenIsWatched);
  const track = useTrackAction();
  // Fixed when the rows mount, so that a use recorded meanwhile doesn't move them. With `{ video:
  // 5, media: 9 }` the image entry leads, video follows, and those not yet used come after.
  const [entries] = useState(() => createEntriesInOrder(usage?.getSnapshot() ?? {}, offersPolls));
  // Asked for once for the whole menu and not by each submenu, so that they can be under way
  // before one is opened.
  const suggested = useCreateSuggestions(suggestions);

  function start({ id }: CreateEntry, prompt: string): void {
    // The setting holds one record for all entries, so the other times are copied along; without
    // the spread a use would wipe them.
    usage?.set({ ...usage.getSnapshot(), [id]: Date.now() });
    actions.startPrompt(isAmongPeople ? nameAssistant(prompt) : prompt);
  }

  return (
    <AnalyticsScreen name="AttachmentPicker">
      <MenuGroup>
        {photos && !isWatched && <RecentPhotosRow library={photos} onWrite={onWrite} />}
        <MenuItem icon={<PhotosIcon />} onClick={track("all_photos", onChoosePictures)}>
          {rendererCopy["chat.attach.all_photos"]}
        </MenuItem>
      </MenuGroup>
      <MenuSeparator />
      {!onlyFiles && (
        <>
          <MenuGroup>
            {entries.map((entry) => (
              <CreateSubmenu
                key={entry.id}
                entry={entry}
                suggestions={suggested?.[entry.kind]}
                onStart={(prompt) => start(entry, prompt)}
              />
            ))}
          </MenuGroup>
          <MenuSeparator />
        </>
      )}
      <MenuItem icon={<FilesIcon />} onClick={track("files", onChooseFiles)}>
        {rendererCopy["attachment.action.files"]}
      </MenuItem>
      {connectors && !onlyFiles && <ConnectedSourceItems load={connectors} />}
      {onOpenConnectors && !onlyFiles && (
        <>
          <MenuSeparator />
          <MenuItem icon={<LinkIcon />} onClick={track("connectors", onOpenConnectors)}>
            {rendererCopy["settings.accounts.connectors"]}
          </MenuItem>
        </>
      )}
    </AnalyticsScreen>
  );
}

/**
 * Being a component of its own, it runs its hook only where the rows are wanted, so a chat that
 * takes only files doesn't ask for the sources.
 */
function ConnectedSourceItems({ load }: Readonly<{ load: LoadConnectedSources }>) {
  const sources = useConnectedSources(load);
  const track = useTrackAction();
  // Nothing yet means that they are loading. An empty list is truthy, so it gets past this check
  // and the next one and ends as no rows at all.
  if (!sources) {
    return (
      <MenuItem disabled icon={<Spinner size={14} />}>
        {rendererCopy["common.status.checking"]}
      </MenuItem>
    );
  }
  if (sources === "failed") return <MenuItem disabled>{rendererCopy["chat.attach.sources_error"]}</MenuItem>;
  // The id becomes part of the tracked name: `drive` is reported as `connector_drive`.
  return sources.map(({ id, title, brand, open }) => (
    <MenuItem key={id} icon={<BrandLogo brand={brand} size={16} />} onClick={track(`connector_${id}`, open)}>
      {title}
    </MenuItem>
  ));
}

type SubmenuProps = Readonly<{
  entry: CreateEntry;
  /** Absent while they load. */
  suggestions?: readonly CreateSuggestion[];
  /**
   * Gets the bare prompt; the menu adds the assistant's name where it is needed.
   */
  onStart(prompt: string): void;
}>;

/**
 * The starter can be picked while the suggestions still load. An absent list and an empty one
 * differ here: `undefined` falls through `??` to the waiting row, while `[]` leaves the starter on
 * its own.
 */
function CreateSubmenu({ entry, suggestions, onStart }: SubmenuProps) {
  const track = useTrackAction();
  // Serves both as the prompt and as the words set into the row's label, so that the row says what
  // it will write.
  const starter = rendererCopy[entry.starter];
  return (
    <Submenu icon={<entry.Icon />} label={rendererCopy[entry.title]}>
      <MenuItem onClick={track(entry.id, () => onStart(starter))}>
        {rendererCopy["chat.attach.starter"]({ starter })}
      </MenuItem>
      <MenuSeparator />
      {suggestions?.map(({ label, prompt }) => (
        <MenuItem key={`${label} ${prompt}`} onClick={track(`${entry.id}_suggestion`, () => onStart(prompt))}>
          {label}
        </MenuItem>
      )) ?? (
        <MenuItem disabled icon={<Spinner size={14} />}>
          {rendererCopy["ideas.loading"]}
        </MenuItem>
      )}
    </Submenu>
  );
}
