import { EventEmitter } from "node:events";
import type { NativeTheme as DesktopTheme } from "electron";
import type { DevtoolsSession } from "./devtools-connection";

type Source = DesktopTheme["themeSource"];

/** The colour scheme of the system, unless the client asked for one of its own. */
class NativeTheme extends EventEmitter implements Pick<DesktopTheme, "themeSource" | "shouldUseDarkColors"> {
  #source: Source = "system";
  #isSystemDark = false;

  get themeSource(): Source {
    return this.#source;
  }

  set themeSource(source: Source) {
    this.#change(() => {
      this.#source = source;
    });
  }

  get shouldUseDarkColors(): boolean {
    return this.#source === "system" ? this.#isSystemDark : this.#source === "dark";
  }

  /** The person changes the system's own scheme. */
  darkenSystem(isDark: boolean): void {
    this.#change(() => {
      this.#isSystemDark = isDark;
    });
  }

  #change(apply: () => void): void {
    const wasDark = this.shouldUseDarkColors;
    apply();
    if (this.shouldUseDarkColors !== wasDark) this.emit("updated");
  }
}

export const nativeTheme = new NativeTheme().setMaxListeners(0);

/** Shows a page the client's colour scheme as the system's. */
export function followColorScheme(page: DevtoolsSession): void {
  const apply = () => {
    const value = nativeTheme.shouldUseDarkColors ? "dark" : "light";
    page.tell("Emulation.setEmulatedMedia", { features: [{ name: "prefers-color-scheme", value }] });
  };
  apply();
  nativeTheme.on("updated", apply);
  page.on("close", () => nativeTheme.off("updated", apply));
}
