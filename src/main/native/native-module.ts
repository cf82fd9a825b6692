import { createRequire } from "node:module";
import { join } from "node:path";
import * as z from "zod/mini";
import { parseAnswer } from "./read-answer";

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
  photos: {
    recentPhotos(count: number, thumbnailSide: number): Answer;
    openPhoto(id: string, side: number): Answer;
  };
  location: {
    locationAccess(): Answer;
    locationFix(timeoutMs: number): Answer;
  };
  screen: {
    screenAccess(): Answer;
    /** Has the system ask the person. */
    requestScreenAccess(): Answer;
    /** Without an application's name it takes the window in front. */
    captureScreen(app: string, side: number): Answer;
  };
  reminders: {
    remindersAccess(ask: boolean): Answer;
    remindersCall(request: string): Answer;
  };
  messages: {
    messagesAccess(ask: boolean): Answer;
    messagesCall(request: string): Answer;
    composeMessage?(message: string): Answer;
  };
  contacts: {
    contactsAccess(ask: boolean): Answer;
    contactsRead(): Answer;
    contactsPhotos?(): Answer;
    observeContacts(listener: () => void): unknown;
  };
  messagesAffinity: {
    messagesAffinity(): Answer;
  };
  documents: {
    pdfText(path: string, limit: number): Answer;
  };
  textDetection: {
    detectText(text: string): Answer;
  };
  permissionGuide: {
    /** Answers once the person is done with the guide. */
    permissionGuide(request: string): Answer;
  };
  glass: {
    /** Draws the system's glass behind a window. Colours end in their opacity. */
    glass(windowHandle: Buffer, tint: string, colour: string, isFocused: boolean): void;
  };
  floatingWindow: {
    /** Keeps a window in sight while the client hides, and lets a press on it leave the client behind. */
    floatWindow(windowHandle: Buffer): void;
  };
  windowCoverage: {
    /** The share of a window that lies under others. */
    windowCoveredFraction(windowHandle: Buffer): number;
  };
  inputMute: {
    /** Hears what a headset's press asks for. Answers what ends it. */
    observeInputMute(listener: (muted: boolean) => void): () => void;
    /** Tells the system whether the client's microphone is muted. */
    setInputMuted(muted: boolean): void;
  };
};

/** A JSON text. One with "failed" tells why there is no other. */
type Answer = string | Promise<string>;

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
  photos: ["recentPhotos", "openPhoto"],
  location: ["locationAccess", "locationFix"],
  screen: ["screenAccess", "requestScreenAccess", "captureScreen"],
  reminders: ["remindersAccess", "remindersCall"],
  messages: ["messagesAccess", "messagesCall"],
  contacts: ["contactsAccess", "contactsRead", "observeContacts"],
  messagesAffinity: ["messagesAffinity"],
  documents: ["pdfText"],
  textDetection: ["detectText"],
  permissionGuide: ["permissionGuide"],
  glass: ["glass"],
  floatingWindow: ["floatWindow"],
  windowCoverage: ["windowCoveredFraction"],
  inputMute: ["observeInputMute", "setInputMuted"],
};

/** One of the module's parts, such as "photos". */
export type NativePart<Name extends keyof ModuleParts> = Readonly<ModuleParts[Name]>;
export type NativeGlass = NativePart<"glass">;
export type FloatingWindow = NativePart<"floatingWindow">;
export type WindowCoverage = NativePart<"windowCoverage">;
export type NativeInputMute = NativePart<"inputMute">;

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
export type NativeLoad = LoadedBinding & Readonly<Partial<Omit<ModuleParts, "binding">>>;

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
        parseAnswer("Spotlight did not answer", answer);
      },
      reloadWidgets,
      observe,
      post,
    },
  };
}
