/*
 * Builds the one object through which the page reaches the desktop application. Nearly every
 * member comes from an adapter that takes the bridge, and many of these give undefined where the
 * bridge lacks their methods, so the shape of the host stays the same while its abilities vary.
 * Adapters that several members need are made first and shared, and the rest are made in place.
 * Making a host already subscribes to the bridge's auth events, so a second host for the same page
 * would follow them a second time.
 */
import type { BuildConfiguration } from "@/packages/app-config/build-variables";
import type { DesktopPlatform } from "@/renderer/platform/platform";
import { locationSharingSetting, walletSettings } from "@/renderer/platform/settings/device-records";
import { discreetWhileWatched } from "@/renderer/platform/watched-screen";
import { adaptAppViews, adaptWebCache } from "./app-views";
import { adaptAppWindows } from "./app-windows";
import { adaptCallSystem, adaptCallWindow } from "./call-window";
import { adaptCaptureShortcut, adaptCaptureWindow } from "./capture";
import { adaptDesktopAuth } from "./desktop-auth";
import { adaptDesktopSources } from "./desktop-sources";
import { adaptDisplayCapture } from "./display-capture";
import type { Host } from "./host";
import { adaptLocation } from "./location";
import { adaptLostWork } from "./lost-work";
import { adaptCamera, adaptMicrophone } from "./media-devices";
import { adaptMenuBar } from "./menu-bar";
import { adaptNativeSurfaces } from "./native-surfaces";
import { adaptOAuthPresenter, DESKTOP_CALLBACK_TARGETS } from "./oauth-presenter";
import { adaptHeifConversion, adaptPhotoLibrary } from "./photo-library";
import { reserveDesktopPage } from "./reserved-page";
import {
  adaptAppIcon,
  adaptBackground,
  adaptDeveloperServers,
  adaptRelaunch,
  adaptTextDetection,
  adaptWake,
} from "./system";
import { adaptAppUpdate, adaptArrival, adaptUpdateRequirement } from "./updates";
import { createPasskeyDevice, createWalletDevice } from "./wallet-device";
import { createWindowNotices, type InWindow } from "./window-notices";

/**
 * Wraps whatever this page's bridge offers. It runs before the first paint, so an adapter asks the host only when
 * it is used. `environment` is that of the accounts' keys.
 */
export function createDesktopHost(
  platform: DesktopPlatform,
  config: Pick<BuildConfiguration, "environment">,
  environment: string,
  inWindow: InWindow,
): Host {
  const { bridge, deviceId, audioDevices, notificationSettings } = platform;
  // A function and not a presenter, so each call makes a new one. It is handed out twice, at the
  // top level and under `sharing`, and both places behave alike.
  const reservePresenter = () => adaptOAuthPresenter(bridge);
  // Made once, because the notices, the Focus filter and the notification permission below all
  // come from this same object. Each of them is read with `?.` and is undefined when there are no
  // native surfaces.
  const nativeSurfaces = adaptNativeSurfaces(bridge);
  // Undefined without native notifications, and several members hang on that: `notifications`, the
  // notices spread into `system`, and `notificationSettings`, which is withheld so that no
  // settings are offered for notifications that can't appear.
  const news =
    nativeSurfaces?.notifications &&
    createWindowNotices(nativeSurfaces.notifications, discreetWhileWatched(notificationSettings), inWindow);
  // Kept in a variable so that its presence can be tested. The host's `location` is a function of
  // the account, since the sharing record belongs to an account while the source is the same for
  // all of them.
  const location = adaptLocation(bridge);
  // Decides whether there are calls at all: without a microphone `calls` is undefined, even if the
  // camera or the display capture is there.
  const microphone = adaptMicrophone(bridge, audioDevices);
  // Spread into both `calls` and `context.media`, so a call and the rest of the page use the same
  // camera and display capture adapters. The microphone is kept apart because it alone may rule
  // calls out.
  const media = { camera: adaptCamera(bridge), displayCapture: adaptDisplayCapture(bridge), audioDevices };

  // Members taken straight from the bridge, such as `shareText` and `installAgent`, are passed on
  // without a wrapper: they are undefined where the bridge has none, and they are called without
  // the bridge as `this`. Spreading `news?.notices` adds nothing when there is no news. The flag
  // for developer servers is true in every environment but "production".
  return {
    deviceId,
    deviceType: "desktop",
    bridge,
    wake: adaptWake(bridge),
    auth: adaptDesktopAuth(bridge),
    passkeyDevice: createPasskeyDevice(bridge),
    callbackTargets: DESKTOP_CALLBACK_TARGETS,
    reservePresenter,
    nativeSurfaces,
    notifications: news?.notifications,
    // Made for each account and binding on demand, because the wallet's settings are stored by
    // account and the device works under the binding it was given. After a new sign-in the caller
    // has to ask for another one.
    walletDevice: (account, binding) =>
      createWalletDevice(binding, bridge, walletSettings(account), platform.canImportChrome),
    desktopSources: adaptDesktopSources(bridge, deviceId),
    location: location && ((account) => ({ source: location, record: locationSharingSetting(account) })),
    calls: microphone && { ...media, microphone, window: adaptCallSystem(bridge) },
    webCache: adaptWebCache(bridge, environment),
    context: {
      windows: {
        captureShortcut: adaptCaptureShortcut(bridge),
        captureWindow: adaptCaptureWindow(bridge),
        menuBar: adaptMenuBar(bridge),
        appViews: adaptAppViews(bridge),
        appWindows: adaptAppWindows(bridge),
        callWindow: adaptCallWindow(bridge, platform.hidesWindowsFromCaptures),
        ownsDigitChords: true,
        arrowUpEditsLast: true,
      },
      media: {
        ...media,
        microphone,
        photoLibrary: adaptPhotoLibrary(bridge),
        convertHeif: adaptHeifConversion(bridge),
      },
      system: {
        appVersion: platform.appVersion,
        region: platform.region,
        offersImessageSetup: true,
        opensMapsApp: platform.opensMapsApp,
        relaunch: adaptRelaunch(bridge),
        readDiagnosticLogs: bridge.readDiagnosticLogs,
        installAgent: bridge.installAgent,
        appUpdate: adaptAppUpdate(bridge),
        updateRequirement: adaptUpdateRequirement(bridge),
        takeArrival: adaptArrival(bridge),
        lostWork: adaptLostWork(bridge),
        developerServers: adaptDeveloperServers(bridge, config.environment !== "production"),
        background: adaptBackground(bridge),
        appIcon: adaptAppIcon(bridge),
        focusFilter: nativeSurfaces?.focus,
        notificationSettings: news && notificationSettings,
        notificationPermission: nativeSurfaces?.notificationPermission,
        timeFormat: platform.preferences.timeFormat,
        ...news?.notices,
        textDetection: adaptTextDetection(bridge),
      },
      sharing: {
        reservePresenter,
        reservePage: reserveDesktopPage,
        shareText: bridge.share,
        composeMessage: bridge.composeMessage,
      },
    },
  };
}
