/*
 * Connects the requests of the page to the sources of this computer. Each source is optional, and
 * its requests get a handler only when it is there. Most handlers are the sources' own functions;
 * those that open settings choose a pane, and the one that calls Messages checks the page again
 * after the answer.
 */
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { openSettingsPane } from "@/src/main/media/open-settings-pane";
import type { DeviceSources } from "./device-sources";

/** Lets the main page use, for the assistant and its own inbox, what the person has on this computer. */
export function registerDesktopSourceOperations(access: PageAccess, sources: DeviceSources): void {
  const { openGuidedPane, screen, files, notes, reminders, contacts } = sources;
  const handle = createOperationRegistrar(access);

  // The functions are handed over without their object, so they must not rely on `this`; those of
  // createScreen and createNotes use only their closure.
  if (screen) {
    handle("getScreenAccess", screen.access);
    handle("requestScreenAccess", screen.request);
    // Screen recording, like full disk access for Messages, goes through the guided pane; the
    // other sources open the plain settings pane.
    handle("openScreenSettings", () => openGuidedPane("screen-recording"));
    handle("captureScreen", screen.capture);
  }
  if (files) {
    handle("getFilesAccess", files.access);
    handle("openFilesSettings", () => openSettingsPane("files"));
    handle("searchFiles", files.search);
    handle("readFoundFile", files.read);
  }
  if (notes) {
    // The page's own value decides here whether the person may be asked: with false, Notes is not
    // started.
    handle("getNotesAccess", notes.access);
    handle("openNotesSettings", () => openSettingsPane("automation"));
    handle("callNotes", notes.call);
  }
  if (reminders) {
    handle("getRemindersAccess", reminders.access);
    handle("openRemindersSettings", () => openSettingsPane("reminders"));
    handle("callReminders", reminders.call);
  }
  if (contacts) {
    handle("getContactsAccess", contacts.access);
    handle("openContactsSettings", () => openSettingsPane("contacts"));
    handle("readContacts", contacts.read);
    handle("readContactPhotos", contacts.photos);
  }
  registerMessagesOperations(access, sources);
}

/**
 * These parts are independent of each other: the code review, the affinity and the composing get
 * their handlers even when `messages` is absent.
 */
function registerMessagesOperations(
  access: PageAccess,
  { openGuidedPane, messages, messagesCodeReview, messagesAffinity, composeMessage }: DeviceSources,
): void {
  const handle = createOperationRegistrar(access);

  if (messages) {
    handle("getMessagesAccess", messages.access);
    handle("openMessagesSettings", () => openGuidedPane("full-disk-access"));
    handle("callMessages", async (request, threadId, page) => {
      // The check has to come after this wait, since the page can change while Messages answers. A
      // check made before would let the chats reach the new page.
      const result = await messages.call(request, threadId);
      // Another page may have taken the place of the one that asked.
      if (!access.isAuthorized(page)) throw new Error("Messages window is no longer authorized");
      return result;
    });
  }
  if (messagesCodeReview) {
    handle("getMessageCodeReview", messagesCodeReview.get);
    handle("answerMessageCode", messagesCodeReview.answer);
  }
  if (messagesAffinity) handle("getMessagesAffinity", messagesAffinity);
  if (composeMessage) handle("composeMessage", composeMessage);
}
