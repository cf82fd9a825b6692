import type { CardNeeds, CardSide } from "./card-side";
import { SPECIMEN_APPS } from "./specimens/app";

/** Gives the chat the apps that the specimens tell of, so that their cards can open them. */
export function addAppBuildSide({ apps, state }: CardNeeds): CardSide {
  return {
    onPost({ thread, result }) {
      const { app_id: id, title } = Object.assign({ app_id: "", title: "" }, result?.content);
      if (title === "An app that isn’t there") return;
      apps.add(thread, { id, title, page: "checklist", ...SPECIMEN_APPS[title] });
      state.announce(thread);
    },
  };
}
