import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

export const ideas: TranslationOf<typeof english, "ja"> = {
  "ideas.button": "アイデア",
  "ideas.default.answer.label": "じっくり考える",
  "ideas.default.answer.prompt": "考えを整理したいから手伝って。何についてか聞いて。",
  "ideas.default.gift.label": "プレゼントを探す",
  "ideas.default.gift.prompt": "プレゼント選びを手伝って。誰に贈るのか聞いて。",
  "ideas.default.learn.label": "新しいことを学ぶ",
  "ideas.default.learn.prompt": "何か新しいことを教えて。興味があることを聞いて。",
  "ideas.default.meals.label": "今週の夕食を決める",
  "ideas.default.meals.prompt": "今週の夕食の献立を考えて。みんなの好みを聞いて。",
  "ideas.default.trip.label": "旅行の計画を立てる",
  "ideas.default.trip.prompt": "旅行の計画を手伝って。行き先と日程を聞いて。",
  "ideas.default.write.label": "一緒に文章を書く",
  "ideas.default.write.prompt": "文章を書くのを手伝って。何に使うのか聞いて。",
  "ideas.dismiss": "このチャットではアイデアを非表示",
  "ideas.loading": "アイデアを探しています…",
  "ideas.refresh": "ほかのアイデア",
  "use_case.link.error_title": "このアイデアを開けませんでした。",
  "use_case.link.unavailable":
    "もう利用できないのかもしれません。もう一度試すか、自分の言葉でVeskに頼んでみてください。",
};
