import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { keepForPerson } from "./personal-settings";

/** One choice, kept on this device. Every window has its own copy, and the last write wins. */
export type LocalSetting<Value> = Observable<Value> &
  Readonly<{
    set(value: Value): void;
    /** Changes the value in this window only, without storing it. */
    publish(value: Value): void;
  }>;

type LocalSettingOptions<Value> = Readonly<{
  key: string;
  schema: z.core.$ZodType<Value>;
  /** Stands whenever nothing readable is stored. */
  fallback: NoInfer<Value>;
  /** Takes over what the client's other windows store. */
  followOtherPages?: boolean;
  /** Ends the following. */
  signal?: AbortSignal;
}>;

const log = createLogger("settings");

function createLocalSetting<Value>(options: LocalSettingOptions<Value>): LocalSetting<Value> {
  const { key, followOtherPages = false, signal } = options;
  const { getSnapshot, subscribe, set: publish } = createObservableValue(read(options));

  if (followOtherPages) {
    window.addEventListener(
      "storage",
      (change) => {
        // No key: the whole storage was cleared.
        if (change.key === key || change.key === null) publish(read(options));
      },
      { signal },
    );
  }

  return {
    getSnapshot,
    subscribe,
    publish,
    set(value) {
      try {
        localStorage.setItem(key, JSON.stringify(value));
      } catch (error) {
        // The storage is full or switched off. The choice still holds for as long as the page lives.
        // What follows a colon in a key names an account.
        log.warning("Could not store a setting", { metadata: { setting: key.split(":")[0] }, error });
      }
      publish(value);
    },
  };
}

function read<Value>({ key, schema, fallback }: LocalSettingOptions<Value>): Value {
  try {
    const text = localStorage.getItem(key);
    return text === null ? fallback : z.parse(schema, JSON.parse(text));
  } catch {
    // Another version wrote it, or the storage is switched off.
    return fallback;
  }
}

/** A setting that the client's windows keep in step. */
export function followedSetting<Value>(
  key: string,
  schema: z.core.$ZodType<Value>,
  fallback: NoInfer<Value>,
  signal?: AbortSignal,
): LocalSetting<Value> {
  return createLocalSetting({ key, schema, fallback, followOtherPages: true, signal });
}

/** A followed setting about a person's own chats and people. Each account on this computer has its own. */
export function personalSetting<Value>(
  key: string,
  schema: z.core.$ZodType<Value>,
  fallback: NoInfer<Value>,
): LocalSetting<Value> {
  const setting = followedSetting(key, schema, fallback);
  keepForPerson(key, () => setting.publish(read({ key, schema, fallback })));
  return setting;
}

/** A setting that a page reads once, and afterwards changes only itself. */
export function pageSetting<Value>(
  key: string,
  schema: z.core.$ZodType<Value>,
  fallback: NoInfer<Value>,
): LocalSetting<Value> {
  return createLocalSetting({ key, schema, fallback });
}
