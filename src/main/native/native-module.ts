import { createRequire } from "node:module";
import { join } from "node:path";
import * as z from "zod/mini";

/**
 * What the client's own module for the Mac offers, part by part. Its functions take and answer plain values or JSON
 * texts.
 */
type ModuleParts = {
  binding: {
    /** Nothing in a client that isn't signed for a container. */
    appGroup(): string | null;
    pushEnvironment?(): string;
    applicationIsActive(): boolean;
    walletAuthentication(request: string): Promise<string>;
    cancelWalletAuthentication(id: string): void;
    forgetPasskey?(credentialId: string): void;
    spotlight(operation: SpotlightOperation, payload: string | null): unknown;
    reloadWidgets(): void;
    /** Answers what ends it. */
    observe(name: string, listener: () => void): () => void;
    post(name: string): void;
  };
  glass: {
    /** Draws the system's glass behind a window. Colours end in their opacity. */
    glass(windowHandle: Buffer, tint: string, colour: string, isFocused: boolean): void;
  };
  windowCoverage: {
    /** The share of a window that lies under others. */
    windowCoveredFraction(windowHandle: Buffer): number;
  };
};

type SpotlightOperation = "deleteAll" | "delete" | "index";

/** A module of another version may lack some. A part counts only when it has all of these. */
const REQUIRED: { readonly [Part in keyof ModuleParts]: readonly (keyof ModuleParts[Part])[] } = {
  binding: [
    "appGroup",
    "applicationIsActive",
    "walletAuthentication",
    "cancelWalletAuthentication",
    "spotlight",
    "reloadWidgets",
    "observe",
    "post",
  ],
  glass: ["glass"],
  windowCoverage: ["windowCoveredFraction"],
};

export type NativeGlass = ModuleParts["glass"];
export type WindowCoverage = ModuleParts["windowCoverage"];

export type NativeBinding = Readonly<
  Omit<ModuleParts["binding"], "appGroup" | "pushEnvironment" | "spotlight"> & {
    /** The container that the client shares with its extensions. */
    appGroup: z.infer<typeof appGroupSchema>;
    pushEnvironment: string | null;
    /** Rejects with the reason when the system's search refuses. */
    spotlight(operation: SpotlightOperation, payload?: unknown): Promise<void>;
  }
>;

/** The other parts don't depend on the binding. */
type NativeLoad = LoadedBinding & Readonly<Partial<Omit<ModuleParts, "binding">>>;

type LoadedBinding =
  Readonly<{ kind: "loaded"; module: NativeBinding }> | Readonly<{ kind: "unavailable"; reason: string }>;

type Run = Readonly<{ platform: NodeJS.Platform; isPackaged: boolean; resourcesPath: string }>;

/** Whatever is wrong with the module, the run goes on without it. */
export function loadNativeModule({ platform, isPackaged, resourcesPath }: Run): NativeLoad {
  if (platform !== "darwin" || !isPackaged) return unavailable("only a packaged macOS application has it");
  try {
    const load = createRequire(import.meta.url);
    const { binding, ...others } = partsOf(load(join(resourcesPath, "native", "vesk_native.node")));
    return { ...others, ...readBinding(binding) };
  } catch (error) {
    return unavailable(`the module did not load: ${error instanceof Error ? error.message : error}`);
  }
}

const unavailable = (reason: string) => ({ kind: "unavailable", reason }) as const;

function partsOf(module: Readonly<Record<string, unknown>>): Partial<ModuleParts> {
  const complete = Object.entries(REQUIRED).filter(([, names]) =>
    names.every((name) => typeof module[name] === "function"),
  );
  return Object.fromEntries(complete.map(([part]) => [part, module]));
}

const appGroupSchema = z.object({
  id: z.string().check(z.minLength(1)),
  path: z.string().check(z.minLength(1)),
});

function readBinding(binding: ModuleParts["binding"] | undefined): LoadedBinding {
  if (!binding) return unavailable("the module is another version");
  const appGroup = binding.appGroup();
  if (appGroup === null) return unavailable("the application is not signed with its app group");
  // A native module's functions may be hidden from a spread.
  const { applicationIsActive, walletAuthentication, cancelWalletAuthentication, forgetPasskey } = binding;
  const { spotlight, reloadWidgets, observe, post } = binding;
  return {
    kind: "loaded",
    module: {
      appGroup: appGroupSchema.parse(JSON.parse(appGroup)),
      pushEnvironment: binding.pushEnvironment?.() ?? null,
      applicationIsActive,
      walletAuthentication,
      cancelWalletAuthentication,
      forgetPasskey,
      async spotlight(operation, payload = null) {
        const answer = await spotlight(operation, payload === null ? null : JSON.stringify(payload));
        refuseFailure("Spotlight", answer);
      },
      reloadWidgets,
      observe,
      post,
    },
  };
}

const failureSchema = z.object({ failed: z.string() });

/** The module doesn't throw what it couldn't do, but answers it. */
function refuseFailure(source: string, answer: unknown): void {
  const { data: failure } = failureSchema.safeParse(typeof answer === "string" ? JSON.parse(answer) : answer);
  if (failure) throw new Error(`${source} did not answer: ${failure.failed}`);
}
