/*
 * Gathers the sources of this computer into one object, leaving out those that the platform or the
 * loaded native module can't serve. Files and notes depend on macOS, the others on their native
 * part, and the settings guide is there in any case. Creating the sources also ties them to the
 * account and the main window, so that found files are forgotten and messages follow or stop when
 * those change.
 */
import { app } from "electron";
import { type MessagesAffinity, messagesAffinitySchema } from "@/packages/desktop-contract/messages";
import {
  type RemindersRequest,
  type RemindersResult,
  remindersResultSchema,
} from "@/packages/desktop-contract/reminders";
import { composeMessageResultSchema } from "@/packages/desktop-contract/share";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import {
  createMessageCodeReview,
  type MessageCodeReviewer,
} from "@/src/main/messages-inbox/message-code-review";
import { createMessages, type Messages } from "@/src/main/messages-inbox/messages";
import { createNativeConnector, type NativeConnector } from "@/src/main/native/native-connector";
import type { NativeLoad } from "@/src/main/native/native-module";
import { readAnswer } from "@/src/main/native/read-answer";
import type { MainWindow } from "@/src/main/windows/main-window";
import { type Contacts, createContacts } from "./contacts";
import { createDeviceLocation, type DeviceLocation } from "./device-location";
import { createFiles, type Files } from "./files";
import { createGuidedPanes, type OpenGuidedPane } from "./guided-panes";
import { createNotes, type Notes } from "./notes";
import { createPhotoLibrary, type PhotoLibrary } from "./photo-library";
import { createScreen, type Screen } from "./screen";
import { createTextDetection, type TextDetection } from "./text-detection";

/** What this run can reach of the person's own things on this computer. */
export type DeviceSources = Readonly<{
  /**
   * Required, unlike the rest: without a native guide it falls back to opening the settings page
   * plainly.
   */
  openGuidedPane: OpenGuidedPane;
  screen?: Screen;
  files?: Files;
  notes?: Notes;
  reminders?: NativeConnector<RemindersRequest, RemindersResult>;
  contacts?: Contacts;
  messages?: Messages;
  messagesCodeReview?: MessageCodeReviewer;
  /**
   * Present only if the native module has both this part and the messages part.
   */
  messagesAffinity?: () => Promise<MessagesAffinity>;
  /** Opens the system's own window for a text message. */
  composeMessage?: (phone: string, text: string) => Promise<void>;
  photoLibrary?: PhotoLibrary;
  deviceLocation?: DeviceLocation;
  textDetection?: TextDetection;
}>;

export type SourceNeeds = Readonly<{
  native: NativeLoad;
  platform: NodeJS.Platform;
  account: CurrentAccount;
  mainWindow: MainWindow;
}>;

export function createDeviceSources({ native, platform, account, mainWindow }: SourceNeeds): DeviceSources {
  // A part that didn't load is undefined, and the `part && create…(part)` lines below pass that
  // on. A caller tells by the missing field that the source can't be used.
  const { contacts, documents, location, photos, reminders, screen, textDetection } = native;
  const isMac = platform === "darwin";
  const files = isMac ? createFiles({ home: app.getPath("home"), documents }) : undefined;
  // File ids that one account's searches handed out must not open files for the next one.
  if (files) account.onEnding(files.forget);
  return {
    openGuidedPane: createGuidedPanes({ guide: native.permissionGuide, mainWindow: mainWindow.window }),
    screen: screen && createScreen(screen),
    files,
    notes: isMac ? createNotes() : undefined,
    reminders:
      reminders &&
      createNativeConnector(
        "Reminders",
        {
          // The arrows keep `reminders` as the receiver of the native calls, and `reminders` is
          // known to exist here.
          access: (ask) => reminders.remindersAccess(ask),
          call: (request) => reminders.remindersCall(request),
        },
        remindersResultSchema,
      ),
    contacts: contacts && createContacts(contacts),
    ...messagesSources(native, account, mainWindow),
    photoLibrary: photos && createPhotoLibrary(photos),
    deviceLocation: location && createDeviceLocation(location),
    textDetection: textDetection && createTextDetection(textDetection),
  };
}

function messagesSources(
  { messages, messagesAffinity }: NativeLoad,
  account: CurrentAccount,
  mainWindow: MainWindow,
): Pick<DeviceSources, "messages" | "messagesCodeReview" | "messagesAffinity" | "composeMessage"> {
  // Without the messages part none of the four fields is set, and nothing is subscribed to the
  // account or the window.
  if (!messages) return {};
  // The window is looked up at the moment of sending, since it may have been closed or replaced
  // after this was set up.
  const messagesCodeReview = createMessageCodeReview(() =>
    sendEvent(mainWindow.window()?.webContents, "onMessageCodeReviewChanged"),
  );
  // Created after the review, because the connector takes the review's `confirm` as its own way to
  // have a code confirmed.
  const connector = createMessages(messages, account.snapshot, messagesCodeReview.confirm);
  account.onChanged(connector.follow);
  // Work that was started for a page is cancelled with that page.
  mainWindow.onPageEnded(connector.cancel);
  return {
    messagesCodeReview,
    messages: connector,
    messagesAffinity:
      messagesAffinity &&
      (async () =>
        readAnswer(
          "Messages did not answer",
          messagesAffinitySchema,
          await messagesAffinity.messagesAffinity(),
        )),
    composeMessage:
      messages.composeMessage &&
      (async (phone, text) => {
        // Phone and text travel as one JSON string. If there is no answer, "null" is parsed
        // instead, which can't yield `opened`, so the call rejects rather than seeming to succeed.
        const answer = await messages.composeMessage?.(JSON.stringify({ phone, text }));
        const { opened } = composeMessageResultSchema.parse(JSON.parse(answer ?? "null"));
        if (!opened) throw new Error("Messages composer is unavailable");
      }),
  };
}
