/*
 * Gives the Malay text for product cards and lists of offers, including prices that repeat over a
 * period.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * offers.count has a real zero wording, "Tiada pilihan", while a count of 4 gives "4 pilihan". The
 * every texts name a single period, and every_count puts a number before it: 3 months reads
 * "setiap 3 bulan", with the noun unchanged. buy_request and compare_request are phrased as
 * messages from the person and carry {url} beside {title}, so they point to one particular item.
 */
export const cardsItems: TranslationOf<typeof english, "ms"> = {
  "chat.price.unconfirmed": "Harga belum disahkan",
  "chat.tool.items.buy": "Beli ini",
  "chat.tool.items.buy_request": "Sila belikan “{title}” untuk saya: {url}",
  "chat.tool.items.checked": "Disemak {date}",
  "chat.tool.items.compare": "Bandingkan",
  "chat.tool.items.compare_request": "Bagaimanakah “{title}” berbanding dengan yang lain? {url}",
  "chat.tool.items.open_product": "Buka halaman produk",
  "chat.tool.offers.choice": "Saya pilih “{offer}” untuk {title}.",
  "chat.tool.offers.choose": "Pilih ini",
  "chat.tool.offers.choose_named": "Pilih {offer}",
  "chat.tool.offers.count": { zero: "Tiada pilihan", other: "{count} pilihan" },
  "chat.tool.offers.every.day": "setiap hari",
  "chat.tool.offers.every.month": "setiap bulan",
  "chat.tool.offers.every.week": "setiap minggu",
  "chat.tool.offers.every.year": "setiap tahun",
  "chat.tool.offers.every_count.day": { zero: "setiap {count} hari", other: "setiap {count} hari" },
  "chat.tool.offers.every_count.month": { zero: "setiap {count} bulan", other: "setiap {count} bulan" },
  "chat.tool.offers.every_count.week": { zero: "setiap {count} minggu", other: "setiap {count} minggu" },
  "chat.tool.offers.every_count.year": { zero: "setiap {count} tahun", other: "setiap {count} tahun" },
  "chat.tool.offers.showcase_title": "Semua pilihan",
  "chat.tool.offers.view_all": "Lihat semua",
};
