import type { Catalogue } from "@/renderer/locales/catalogue";

/** Starting, recovering and updating the client. */
export const app = {
  "app.banner.offline": "You’re offline.",
  "app.banner.reload": "Reload",
  "app.banner.restart": "Restart",
  "app.banner.unreachable": "Vesk can’t be reached right now. Trying again…",
  "app.banner.update": "A new version of Vesk is ready.",
  "app.session.auth_failed":
    "Vesk couldn’t check your sign-in. If you’re offline, it will carry on as soon as you’re back.",
  "app.session.loading": "Opening Vesk",
  "app.session.outdated": "A newer version of Vesk has used the data on this device.",
  "app.session.profile_failed":
    "Vesk couldn’t load your account. If you’re offline, it will carry on as soon as you’re back.",
  "app.session.reload": "Reload",
  "app.session.restart": "Restart Vesk",
  "app.session.secure_storage_failed":
    "Vesk couldn’t reach the secure storage that keeps your sign-in. Allow access if your computer asks.",
  "app.session.services_failed": "Vesk couldn’t finish starting.",
  "app.session.sign_out_failed": "Vesk couldn’t finish signing you out.",
  "app.session.storage_failed":
    "Vesk couldn’t open its data on this device. Check that there’s free space, then try again.",
  "app.session.teardown_failed": "Vesk couldn’t close your last session.",
  "app.session.unavailable": "Signing in isn’t available in this version of Vesk.",
  "app.update_required.action": "Update now",
  "app.update_required.desc":
    "This version of Vesk is no longer supported. Update to pick up where you left off.",
  "app.update_required.title": "Time for an update",
  "install.done": "Vesk is installed",
  "install.updated": "Vesk is updated to version {version}",
  "settings.developer.active": "Using {url}",
  "settings.developer.reset": "Reset",
  "settings.developer.reset_failed": "The server couldn’t be reset. Try again.",
  "settings.developer.restart": "Restart Vesk",
} as const satisfies Catalogue;
