/*
 * Turkish wording for reusable controls: emoji picker, photo editor, resizable panels, drag-free
 * sorting by keyboard, notifications and the question asked before unsaved changes are dropped.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sorting texts follow one keyboard move: instructions, picked up, moved, then dropped or put
 * back. "{index}." is an ordinal, so positions must count from one: index 2 of total 5 reads "2.
 * sırada, toplam 5", and once dropped "Yeri: 2 / 5". The keys named in the instructions have to
 * match the keys the control handles.
 */
export const controls: TranslationOf<typeof english, "tr"> = {
  "controls.command_list.results": "Sonuçlar",
  "controls.emoji.failed": "Emojiler yüklenemedi.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Emojilerde ara",
  "controls.photo_editor.stage": "Fotoğrafın konumu. Ok tuşlarıyla taşı.",
  "controls.photo_editor.zoom": "Yakınlaştırma",
  "controls.ready_to_open": "Hazır. Açmak için tıkla.",
  "controls.sidebar.resize": "Kenar çubuğunu yeniden boyutlandır",
  "controls.sortable.dropped": "{title} bırakıldı. Yeri: {index} / {total}.",
  "controls.sortable.instructions":
    "Taşımak için boşluk tuşuna bas. Ok tuşlarıyla yerini seç, sonra bırakmak için boşluk tuşuna, eski yerine koymak için Esc tuşuna bas.",
  "controls.sortable.moved": "{title} şu an {index}. sırada, toplam {total}.",
  "controls.sortable.picked_up": "{title} tutuldu.",
  "controls.sortable.put_back": "{title} eski yerinde.",
  "controls.toast.region": "Bildirimler",
  "panel.collapse": "Paneli daralt",
  "panel.expand": "Paneli genişlet",
  "panel.more_actions": "Diğer işlemler",
  "panel.resize": "Paneli yeniden boyutlandır",
  "settings.profile.edit_photo": "Fotoğrafı düzenle",
  "thread_settings.discard": "Değişiklikleri sil",
  "thread_settings.discard_message": "Değişikliklerin kaydedilmedi.",
  "thread_settings.discard_title": "Değişiklikler silinsin mi?",
  "thread_settings.keep_editing": "Düzenlemeye devam et",
  "window.back_to_app": "Uygulamaya dön",
};
