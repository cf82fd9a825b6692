import { type AppIcon, type AppIcons, appIconSchema } from "@/packages/desktop-contract/window";

export type AppIconChoice = Readonly<{
  /** Shows the choice in the Dock. */
  apply(): void;
  get(): AppIcons;
  set(icon: AppIcon): void;
}>;

export type AppIconPictures = Readonly<{
  fileOf(icon: AppIcon): string;
  /** Whether the application has an icon of its own, which then is the default. */
  hasOwnIcon: boolean;
}>;

type Host = Readonly<{
  readDefault(): unknown;
  writeDefault(icon: AppIcon): void;
  /** Tells the part of the client that draws its Dock tile while it isn't running. */
  announceChange(): void;
  /** Without a file the Dock shows the application's own icon. */
  showInDock(file: string | undefined): void;
  /** A small picture as a data address, or nothing for a file that can't be read. */
  makePreview(file: string): string | undefined;
}>;

/** Keeps which of its icons the client shows in the Dock. The rest of the system keeps the application's own. */
export function createAppIcon({ fileOf, hasOwnIcon }: AppIconPictures, host: Host): AppIconChoice {
  const saved = appIconSchema.safeParse(host.readDefault());
  let selected = saved.success ? saved.data : "default";
  let previews: AppIcons["previews"] | undefined;

  const apply = () => host.showInDock(selected === "default" && hasOwnIcon ? undefined : fileOf(selected));

  function previewOf(icon: AppIcon): string {
    const file = fileOf(icon);
    const preview = host.makePreview(file);
    if (!preview) throw new Error(`The app icon at ${file} cannot be read`);
    return preview;
  }

  return {
    apply,
    get() {
      previews ??= Object.fromEntries(
        appIconSchema.options.map((icon) => [icon, previewOf(icon)]),
      ) as AppIcons["previews"];
      return { selected, previews };
    },
    set(icon) {
      host.writeDefault(icon);
      selected = icon;
      host.announceChange();
      apply();
    },
  };
}
