// No feature calls the bridge. It asks here for an adapter, and does without where that is absent: in a browser,
// in a window that may not use it, or in a run that lacks that part of the host.
import type { BridgeFunction, DesktopBridge } from "@/packages/desktop-contract/contract";
import type { AuthBinding } from "@/packages/desktop-contract/shared-records";
import type { IdentityProvider } from "@/renderer/platform/api/credentials";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import type { PasskeyAuthenticator } from "@/renderer/platform/security/passkey-manager";
import type { AudioDevices, NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import type { AccountKey, LocationSharingRecord } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { CallbackTarget } from "@/renderer/platform/sign-in/connect-callback";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import type { PasskeyDevice } from "@/renderer/platform/sign-in/passkey-device";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import type { AppViews, WebCache } from "./app-views";
import type { AppWindows } from "./app-windows";
import type { CallSystem, CallWindow } from "./call-window";
import type { CaptureShortcut, CaptureWindow } from "./capture";
import type { DesktopSources } from "./desktop-sources";
import type { DisplayCapture } from "./display-capture";
import type { LocationSource } from "./location";
import type { LostWork } from "./lost-work";
import type { Camera, Microphone } from "./media-devices";
import type { MenuBar } from "./menu-bar";
import type { FocusFilter, NativeSurfaces } from "./native-surfaces";
import type { NotificationAccess, Notifications } from "./notifications";
import type { ConvertHeif, PhotoLibrary } from "./photo-library";
import type { ReservedPage } from "./reserved-page";
import type { AppIconSetting, BackgroundSetting, DeveloperServers, TextDetection } from "./system";
import type { AppUpdate, TakeArrival, UpdateRequirement } from "./updates";
import type { WalletDevice } from "./wallet-device";
import type { WindowNotices } from "./window-notices";

/** What the page's services get from whatever the page runs in. */
export type Host = Readonly<{
  deviceId?: string;
  deviceType?: "desktop";
  bridge?: DesktopBridge;
  /** The computer woke from sleep. */
  wake?: Subscribable;
  /** Without one, nobody can sign in. */
  auth?: IdentityProvider;
  passkeyDevice?: PasskeyDevice;
  callbackTargets: readonly CallbackTarget[];
  reservePresenter(): OAuthPresenter;
  nativeSurfaces?: NativeSurfaces;
  /** In the window while the person looks at it, and otherwise the system's. */
  notifications?: Notifications;
  context: HostContext;

  // For an account's services.
  /** In a browser it can unlock nothing. */
  walletDevice(account: AccountKey, binding: AuthBinding): WalletDevice;
  /** A browser's own. On a desktop the wallet device has them. */
  accountPasskeys?: PasskeyAuthenticator;
  desktopSources?(account: AccountKey): DesktopSources;
  location?(
    account: AccountKey,
  ): Readonly<{ source: LocationSource; record: LocalSetting<LocationSharingRecord> }>;
  calls?: HostCalls;
  webCache?: WebCache;
}>;

export type HostCalls = Readonly<{
  microphone: Microphone;
  camera?: Camera;
  displayCapture?: DisplayCapture;
  window?: CallSystem;
  audioDevices: LocalSetting<AudioDevices>;
}>;

/** What the screens get. */
export type HostContext = Readonly<{
  windows: HostWindows;
  media: HostMedia;
  system: HostSystem;
  sharing: HostSharing;
}>;

type HostWindows = Readonly<{
  captureShortcut?: CaptureShortcut;
  captureWindow?: CaptureWindow;
  menuBar?: MenuBar;
  appViews?: AppViews;
  appWindows?: AppWindows;
  callWindow?: CallWindow;
  /** The nine go-to-chat chords reach the page. A browser keeps them for its tabs. */
  ownsDigitChords: boolean;
  arrowUpEditsLast: boolean;
}>;

export type HostMedia = Readonly<{
  displayCapture?: DisplayCapture;
  photoLibrary?: PhotoLibrary;
  audioDevices?: LocalSetting<AudioDevices>;
  microphone?: Microphone;
  camera?: Camera;
  convertHeif?: ConvertHeif;
}>;

export type HostSystem = Partial<WindowNotices> &
  Readonly<{
    /** Of an installed client. */
    appVersion?: string;
    region: string | undefined;
    offersImessageSetup: boolean;
    opensMapsApp: boolean;
    /** Never rejects. */
    relaunch?(): Promise<void>;
    readDiagnosticLogs?: BridgeFunction<"readDiagnosticLogs">;
    installAgent?: BridgeFunction<"installAgent">;
    appUpdate?: AppUpdate;
    updateRequirement?: UpdateRequirement;
    takeArrival?: TakeArrival;
    lostWork?: LostWork;
    developerServers?: DeveloperServers;
    background?: BackgroundSetting;
    appIcon?: AppIconSetting;
    focusFilter?: FocusFilter;
    /** Only where the system shows notifications. */
    notificationSettings?: LocalSetting<NotificationSettings>;
    notificationPermission?: NotificationAccess;
    /** For times that stand outside the window. */
    timeFormat?: Observable<TimeFormat>;
    textDetection?: TextDetection;
  }>;

export type HostSharing = Readonly<{
  /** Call it inside the person's click. */
  reservePresenter(): OAuthPresenter;
  /** Call it inside the person's click, for an address that is known only later. */
  reservePage(): ReservedPage;
  /** Opens the system's share menu. Dismissing that may abort it. */
  shareText?(text: string): Promise<void>;
  /** Opens the system's Messages composer for an E.164 number. */
  composeMessage?(number: string, text: string): Promise<void>;
}>;
