const KEY_NAMES: Readonly<Record<string, string>> = {
  ArrowUp: "Up",
  ArrowDown: "Down",
  ArrowLeft: "Left",
  ArrowRight: "Right",
  Enter: "Return",
};

/** A chord of the contract in the key names of the system's menus and global shortcuts. */
export function acceleratorFor(chord: string, platform: NodeJS.Platform): string {
  const isMac = platform === "darwin";
  const names: typeof KEY_NAMES = {
    ...KEY_NAMES,
    Mod: isMac ? "Command" : "Control",
    Meta: isMac ? "Command" : "Super",
  };
  // Two names of a chord may be one key here.
  return [...new Set(chord.split("+").map((part) => names[part] ?? part))].join("+");
}
