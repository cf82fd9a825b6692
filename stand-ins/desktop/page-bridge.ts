import type { ContextBridge, IpcRenderer, IpcRendererEvent } from "electron";
import { type RecordedPicture, recordPicture } from "./recorded-picture";
import { packValue, unpackValue } from "./transfer";

/** From a page: a call that awaits its answer. */
export type PageCall = [call: number, channel: string, values: unknown[]];

/** To a page: an answer, the failure of a call, or a message on a channel. */
export type HostMessage =
  | ["answer", call: number, value: unknown]
  | ["failure", call: number, message: string]
  | ["message", channel: string, values: unknown[]];

/** A page wants to record. It asks the host before it asks the browser. */
export type MediaWish = Readonly<{
  source: "devices" | "display";
  audioRequested: boolean;
  videoRequested: boolean;
  userGesture: boolean;
}>;
export const MEDIA_CHANNEL = "desktop:media";

type Names = Readonly<{
  /** The function over which the browser takes a page's calls. Only the bridge script ever holds it. */
  post: string;
  /** The function that the host calls in the page. */
  receive: string;
}>;

type BridgeScript = Names & Readonly<{ source: string; file: string; pageArguments: readonly string[] }>;

/**
 * What runs first in a client page: the bridge script, with the modules that the desktop runtime gives it.
 * The runtime keeps the script apart from the page's own; here both share one world, so the way to the host exists
 * only inside this closure.
 */
export function bridgeSource({ source, file, pageArguments, post, receive }: BridgeScript): string {
  const settings: Settings = {
    post,
    receive,
    mediaChannel: MEDIA_CHANNEL,
    process: {
      type: "renderer",
      platform: process.platform,
      argv: [process.execPath, ...pageArguments],
      env: {},
    },
  };
  return `(${installBridge})(${JSON.stringify(settings)}, ${packValue}, ${unpackValue}, ${recordPicture}, function (exports, require, module, process) {
${source}
});
//# sourceURL=${file}`;
}

type Settings = Names & Readonly<{ mediaChannel: string; process: object }>;
type Listener = (event: IpcRendererEvent, ...values: unknown[]) => void;
type BridgeModules = Readonly<{
  contextBridge: Pick<ContextBridge, "exposeInMainWorld">;
  ipcRenderer: Pick<IpcRenderer, "invoke" | "on" | "off">;
}>;

/** Runs in the page, so it uses nothing of this module. */
function installBridge(
  settings: Settings,
  pack: typeof packValue,
  unpack: typeof unpackValue,
  record: typeof recordPicture,
  runBridgeScript: (
    exports: object,
    require: (name: string) => unknown,
    module: object,
    process: object,
  ) => void,
): void {
  const page = globalThis as unknown as Record<string, unknown>;
  const post = page[settings.post] as (text: string) => void;
  delete page[settings.post];
  if (window.parent !== window) return;

  type Bytes = Uint8Array & { toBase64(): string };
  const toBase64 = (bytes: Uint8Array) => (bytes as Bytes).toBase64();
  const { fromBase64 } = Uint8Array as unknown as { fromBase64(text: string): Uint8Array };

  const calls = new Map<
    number,
    { channel: string; resolve(value: unknown): void; reject(error: Error): void }
  >();
  const listeners = new Map<string, Listener[]>();
  let lastCall = 0;

  Object.defineProperty(page, settings.receive, {
    value(text: string) {
      const [kind, key, value] = unpack(text, fromBase64) as HostMessage;
      if (kind === "message") {
        for (const listener of [...(listeners.get(key) ?? [])]) listener({} as IpcRendererEvent, ...value);
        return;
      }
      const call = calls.get(key);
      calls.delete(key);
      if (kind === "answer") call?.resolve(value);
      else call?.reject(new Error(`Error invoking remote method '${call.channel}': ${value}`));
    },
  });

  const invoke = (channel: string, ...values: unknown[]) =>
    new Promise<unknown>((resolve, reject) => {
      const call = ++lastCall;
      post(pack([call, channel, values], toBase64));
      calls.set(call, { channel, resolve, reject });
    });

  const { mediaDevices } = navigator;
  const ask = async (source: MediaWish["source"], { audio, video }: MediaStreamConstraints) => {
    const wish: MediaWish = {
      source,
      audioRequested: Boolean(audio),
      videoRequested: Boolean(video),
      userGesture: navigator.userActivation.isActive,
    };
    const answer = await invoke(settings.mediaChannel, wish);
    if (answer === false) throw new DOMException("Permission denied", "NotAllowedError");
    return answer;
  };
  const useDevices = mediaDevices.getUserMedia.bind(mediaDevices);
  mediaDevices.getUserMedia = async (constraints = {}) => {
    await ask("devices", constraints);
    return useDevices(constraints);
  };
  mediaDevices.getDisplayMedia = async (constraints = {}) =>
    record((await ask("display", { video: true, ...constraints })) as RecordedPicture);

  const modules: BridgeModules = {
    contextBridge: {
      exposeInMainWorld(name, api) {
        Object.defineProperty(page, name, { value: Object.freeze(api), enumerable: true });
      },
    },
    ipcRenderer: {
      invoke,
      on(channel: string, listener: Listener) {
        listeners.set(channel, [...(listeners.get(channel) ?? []), listener]);
        return this as IpcRenderer;
      },
      off(channel: string, listener: Listener) {
        const others = [...(listeners.get(channel) ?? [])];
        const index = others.lastIndexOf(listener);
        if (index >= 0) others.splice(index, 1);
        listeners.set(channel, others);
        return this as IpcRenderer;
      },
    },
  };
  const require = (name: string) => {
    if (name !== "electron") throw new Error(`A bridge script has no module “${name}”`);
    return modules;
  };
  const module = { exports: {} };
  runBridgeScript(module.exports, require, module, settings.process);
}
