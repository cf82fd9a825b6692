/*
 * Shows the card of a chat message while it is written, before it is decided on and afterwards.
 * `request` varies the chat and the owner around one fixed text, and `decided` adds the viewer's
 * decision to it.
 */
import { decisionOf } from "./email";
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

export const message: SpecimenFamily = ({ viewer, other, now }) => {
  const maya = { name: "Maya", address: "+46 70 000 00 14" };
  // The owner comes third, so a message of someone else has to name its type as well, even where
  // that is the default. `type` changes the input and the content, but not the tool.
  const request = (chat: object, type = "send_message", owner = viewer): ToolSpecimen => ({
    tool: "send_message",
    input: { type },
    label: "Wrote a message",
    loading_label: "Writing a message",
    content: {
      type,
      owner_id: owner.id,
      message: { text: "We’re on the 18:40 ferry. Could you put the kettle on?", chat },
    },
  });
  const decided = (outcome: string): ToolSpecimen => ({
    ...request({ people: [maya] }, "send_imessage"),
    decision: decisionOf(viewer, now, outcome),
  });

  // A recipient may lack a name, as in `number`, and a chat may lack a service or a title.
  return {
    writing: { ...request({}), phase: "running", content: undefined },
    open: request({ people: [maya] }, "send_imessage"),
    group: request({
      service: "WhatsApp",
      title: "Lisbon in May",
      people: [maya, { name: "Noor", address: "+46 70 000 00 15" }],
    }),
    number: request({ service: "Telegram", people: [{ address: "+46 70 000 00 16" }] }),
    "of someone else": request({ service: "WhatsApp", people: [maya] }, "send_message", other),
    sent: decided("sent"),
    failed: decided("failed"),
    unknown: decided("unknown"),
    "not written": { ...request({}), phase: "failed", content: undefined },
  };
};
