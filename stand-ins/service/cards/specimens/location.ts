/*
 * Shows requests for someone's location and for their contacts, as two families of the same shape.
 * A request for one time is written out here, while one for the chat comes from `accessRequest`,
 * which takes the scene as a whole.
 */
import { accessRequest } from "./access";
import type { SpecimenFamily } from "./specimen";

export const location: SpecimenFamily = (scene) => {
  const tool = "request_location_access";
  // Shared by both requests for the chat; the second adds `recipients` to ask the other person.
  const asked = { tool, source: "location" };
  return {
    once: { tool, content: { owner_id: scene.viewer.id, thread_id: scene.threadId } },
    "for the chat": accessRequest(scene, asked),
    "of another": { tool, content: { owner_id: scene.other.id } },
    "for the chat of another": accessRequest(scene, { ...asked, recipients: [scene.other.id] }),
  };
};

export const contacts: SpecimenFamily = (scene) => {
  const tool = "request_contacts_access";
  const label = "Asked for your contacts";
  const asked = { tool, source: "contacts" };
  // `label` follows the spread, so it wins over a label that `accessRequest` may have set.
  return {
    once: { tool, label, content: { owner_id: scene.viewer.id, thread_id: scene.threadId } },
    "for the chat": { ...accessRequest(scene, asked), label },
    "of another": { tool, label, content: { owner_id: scene.other.id } },
    "for the chat of another": accessRequest(scene, { ...asked, recipients: [scene.other.id] }),
  };
};
