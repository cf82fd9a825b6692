/*
 * Lists the rooms that can be drawn behind a call, and makes the choices of a menu from that list.
 * Each entry holds what can be shown at once, such as its label and its colours, beside a load()
 * that fetches the code to build the room. The loaders stand apart at the top, and an entry's
 * load() takes the one builder out of the module that its loader brings. ROOM_CHOICES is worked
 * out from the catalogue once, when this module is first evaluated, so a new entry appears there
 * by itself.
 */
import type { RoomId } from "@/renderer/calls/records/call-rooms";
import type { MenuRadioOption } from "@/renderer/design/composites/menus/menu-items";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import { WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import { ROOM_ICONS } from "@/renderer/design/foundation/icons/room-icons";
import { appLanguage } from "@/renderer/platform/localization/app-language";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import type { RoomBuilder } from "@/renderer/rooms/engine/room";

/** A room that is drawn behind the call, with the scheme and the ground that the call's screen takes for it. */
export type RoomEntry = Readonly<{
  label: string;
  /**
   * The component and not a finished element, so that whoever draws it sets the size, as
   * ROOM_CHOICES does.
   */
  icon: IconComponent;
  /**
   * Goes with the backdrop: the pale grounds of formation and garden are light, the others dark.
   */
  scheme: "dark" | "light";
  /**
   * A CSS colour. DrawnRoom sets it as --backdrop on its outermost element with the first render,
   * so it doesn't depend on load() having ended.
   */
  backdrop: string;
  /** With the room's code, which loads when the room is first shown. */
  load(): Promise<RoomBuilder>;
}>;

/**
 * Partial, because a RoomId such as gallery has no room to draw. Looking up an id can give
 * undefined, and useRoomViews answers a missing room with no views at all.
 */
export type RoomCatalogue = Readonly<Partial<Record<RoomId, RoomEntry>>>;

/**
 * Each path is written out in full, so the bundler can find the module, and the type checker knows
 * the name of the builder that load() takes from it further down.
 */
const aquarium = onDemand(() => import("@/renderer/rooms/aquarium/build-aquarium"));
const city = onDemand(() => import("@/renderer/rooms/city/build-city"));
const constellation = onDemand(() => import("@/renderer/rooms/constellation/build-constellation"));
const diner = onDemand(() => import("@/renderer/rooms/diner/build-diner"));
const formation = onDemand(() => import("@/renderer/rooms/formation/build-formation"));
const frontier = onDemand(() => import("@/renderer/rooms/frontier/build-frontier"));
const garden = onDemand(() => import("@/renderer/rooms/garden/build-garden"));
const globe = onDemand(() => import("@/renderer/rooms/globe/build-globe"));
const halloween = onDemand(() => import("@/renderer/rooms/halloween/build-halloween"));
const orbit = onDemand(() => import("@/renderer/rooms/orbit/build-orbit"));
const senate = onDemand(() => import("@/renderer/rooms/senate/build-senate"));

/** What a group of people can look like among the stars. Their order decides who gets which. */
const FIGURES = {
  names: [
    rendererCopy["group_call.room.constellation.paper_lantern"],
    rendererCopy["group_call.room.constellation.night_ferry"],
    rendererCopy["group_call.room.constellation.kettle"],
    rendererCopy["group_call.room.constellation.little_bridge"],
    rendererCopy["group_call.room.constellation.sleeping_cat"],
    rendererCopy["group_call.room.constellation.kite"],
    rendererCopy["group_call.room.constellation.teacup"],
    rendererCopy["group_call.room.constellation.long_table"],
    rendererCopy["group_call.room.constellation.paper_crane"],
    rendererCopy["group_call.room.constellation.lighthouse"],
    rendererCopy["group_call.room.constellation.bicycle"],
    rendererCopy["group_call.room.constellation.umbrella"],
  ],
  locale: appLanguage,
};

/** In the order in which they are offered. A call that is set to a room without an entry shows its people. */
export const ROOM_CATALOGUE: RoomCatalogue = {
  senate: {
    label: rendererCopy["group_call.room.name.senate"],
    icon: ROOM_ICONS.senate,
    scheme: "dark",
    backdrop: "#08090C",
    // Callers get the builder itself and needn't know under which name its module exports it. If
    // the import fails, this promise rejects. Nothing catches it here: it passes through openEntry
    // to DrawnRoom, which reports that the room has failed.
    load: async () => (await senate.load()).buildSenate,
  },
  globe: {
    label: rendererCopy["group_call.room.name.globe"],
    icon: ROOM_ICONS.globe,
    scheme: "dark",
    backdrop: "#0B1024",
    load: async () => (await globe.load()).buildGlobe,
  },
  formation: {
    label: rendererCopy["group_call.room.name.formation"],
    icon: ROOM_ICONS.formation,
    scheme: "light",
    backdrop: "#CFE4EE",
    load: async () => (await formation.load()).buildFormation,
  },
  aquarium: {
    label: rendererCopy["group_call.room.name.aquarium"],
    icon: ROOM_ICONS.aquarium,
    scheme: "dark",
    backdrop: "#03222D",
    load: async () => (await aquarium.load()).buildAquarium,
  },
  frontier: {
    label: rendererCopy["group_call.room.name.frontier"],
    icon: ROOM_ICONS.frontier,
    scheme: "dark",
    backdrop: "#251C36",
    load: async () => (await frontier.load()).buildFrontier,
  },
  orbit: {
    label: rendererCopy["group_call.room.name.orbit"],
    icon: ROOM_ICONS.orbit,
    scheme: "dark",
    backdrop: "#020409",
    load: async () => (await orbit.load()).buildOrbit,
  },
  diner: {
    label: rendererCopy["group_call.room.name.diner"],
    icon: ROOM_ICONS.diner,
    scheme: "dark",
    backdrop: "#130F22",
    load: async () => (await diner.load()).buildDiner,
  },
  halloween: {
    label: rendererCopy["group_call.room.name.halloween"],
    icon: ROOM_ICONS.halloween,
    scheme: "dark",
    backdrop: "#14304A",
    load: async () => (await halloween.load()).buildHalloween,
  },
  garden: {
    label: rendererCopy["group_call.room.name.garden"],
    icon: ROOM_ICONS.garden,
    scheme: "light",
    backdrop: "#CFE8F2",
    load: async () => (await garden.load()).buildGarden,
  },
  constellation: {
    label: rendererCopy["group_call.room.name.constellation"],
    icon: ROOM_ICONS.constellation,
    scheme: "dark",
    backdrop: "#14123E",
    // This builder takes the figures as a second argument, which the engine knows nothing of. The
    // function that is returned binds them, so that it can be called with the options alone, like
    // the builder of any other room.
    async load() {
      const { buildConstellation } = await constellation.load();
      return (options) => buildConstellation(options, FIGURES);
    },
  },
  city: {
    label: rendererCopy["group_call.room.name.san_francisco"],
    icon: ROOM_ICONS.city,
    scheme: "dark",
    backdrop: "#14223A",
    load: async () => (await city.load()).buildCity,
  },
};

const ICON_PX = 16;

/**
 * The gallery is written by hand, as the catalogue has no entry for it. The others follow in the
 * order of the catalogue's keys, which Object.entries keeps for names like these: senate, globe,
 * formation and so on. Moving an entry there moves its choice here. Object.entries types its keys
 * as plain strings, hence the cast. An entry that is present but undefined would throw here, when
 * its label is taken.
 */
export const ROOM_CHOICES: readonly MenuRadioOption<RoomId>[] = [
  {
    value: "gallery",
    label: rendererCopy["group_call.room.name.default"],
    icon: <WidgetsIcon size={ICON_PX} />,
  },
  ...(Object.entries(ROOM_CATALOGUE) as [RoomId, RoomEntry][]).map(([value, { label, icon: Icon }]) => ({
    value,
    label,
    icon: <Icon size={ICON_PX} />,
  })),
];
