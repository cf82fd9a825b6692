/*
 * When a tool result carries a thread id, adds a group chat with that same id and title and
 * announces it. Without the id or either of the two accounts, nothing is made.
 */
import { addInvitation } from "@/stand-ins/service/chat/invitation-actions";
import { addThread } from "@/stand-ins/service/chat/thread-actions";
import type { CardNeeds, CardSide } from "./card-side";

/** Makes the chats that the assistant says it has made. */
export function addMadeThreadSide({ state }: CardNeeds): CardSide {
  return {
    onPost({ scene, use, result }) {
      const { thread_id: id, title } = Object.assign({ thread_id: "", title: "" }, result?.content);
      const viewer = state.accounts.byId(scene.viewer.id);
      const other = state.accounts.byId(scene.other.id);
      if (!id || !viewer || !other) return;
      const { standing } = use.input as { standing: "member" | "invited" | "outside" };
      // The chat starts with one person. For "invited" and "outside" that is the other one, so the
      // viewer stays out until an invitation is taken up.
      const thread = addThread(state, [standing === "member" ? viewer : other], {
        id,
        title,
        kind: "group",
        main_color: "#7A9E7E",
      });
      state.announce(thread);
      if (standing === "invited") addInvitation(state, thread, other, viewer);
    },
  };
}
