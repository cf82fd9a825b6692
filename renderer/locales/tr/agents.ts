/*
 * Turkish wording for linking a coding agent to the user's chats, from copying a setup command
 * through the consent question to the list of linked agents and removing their access. Consent has
 * separate texts for approved, denied, expired, already answered and failed requests, so the
 * outcome decides which key is looked up. The list texts are built to nest: a label such as
 * read-only comes first, then a middle dot, then a {detail} the caller has already worded.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Endings follow the vowels of the word they attach to, which the fixed names here show: "Claude
 * Code’a" but "Codex’e". A {name} known only at run time can't carry such an ending, so the texts
 * put it on a following noun ("{name} uygulamasına"), use "için", or place the name after a colon.
 * Dates work the same way: with connected set to "3 Mayıs", the unused text reads "Bağlandı: 3
 * Mayıs, henüz kullanılmadı". The "/mcp" in the sign-in text is typed literally by the user and
 * must not be translated.
 */
export const agents: TranslationOf<typeof english, "tr"> = {
  "settings.agents.connect.sign_in":
    "Bu adresi ajanına MCP sunucusu olarak ekle. Ajan daha sonra giriş yapmanı ister.",
  "settings.agents.connect.title": "Ajan bağla",
  "settings.agents.consent.answered": "Bu istek zaten yanıtlandı",
  "settings.agents.consent.approve": "Bağla",
  "settings.agents.consent.approved": "{name} bağlandı",
  "settings.agents.consent.denied": "{name} bağlanmadı",
  "settings.agents.consent.deny": "Reddet",
  "settings.agents.consent.every_chat": "Tüm sohbetlerde okuma ve yazma",
  "settings.agents.consent.expired.description": "Ajandan yeniden başlat.",
  "settings.agents.consent.expired.title": "Bu isteğin süresi doldu",
  "settings.agents.consent.failed": "Ajanın isteği yanıtlanamadı. Tekrar dene.",
  "settings.agents.consent.returns": "Tarayıcın sonra şuraya döner: {host}",
  "settings.agents.consent.title": "{name} bağlanmak istiyor",
  "settings.agents.consent.write": "Kendi sohbetinde okuma ve yazma",
  "settings.agents.intro":
    "Bağladığın bir kodlama ajanı, çalışırken Vesk’e soru sorabilir ve sana buradan yazabilir.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Tüm sohbetler · {detail}",
  "settings.agents.list.read_only": "Salt okunur · {detail}",
  "settings.agents.list.unavailable": "Ajanların yüklenemedi.",
  "settings.agents.list.unused": "Bağlandı: {connected}, henüz kullanılmadı",
  "settings.agents.list.used": "Son kullanım: {used}",
  "settings.agents.other": "Başka bir ajan bağla",
  "settings.agents.preset.added.claude":
    "Vesk, Claude Code’a eklendi. Giriş yapmak için tarayıcında devam et.",
  "settings.agents.preset.added.codex":
    "Vesk, Codex’e eklendi. Codex bir sonraki kullanımında giriş yapmanı isteyecek.",
  "settings.agents.preset.failed": "Vesk, {name} uygulamasına eklenemedi. Kendin ekleyebilirsin.",
  "settings.agents.preset.missing": "{name} bu bilgisayarda bulunamadı.",
  "settings.agents.preset.tagline": "Tek adımda bağlanır",
  "settings.agents.privacy": "Burada izin verdiğin sohbetleri görür. İzni ayarlardan kaldırabilirsin.",
  "settings.agents.read_only": "Salt okunur",
  "settings.agents.revoke.action": "Erişimi kaldır",
  "settings.agents.revoke.failed": "Ajanın erişimi kaldırılamadı. Tekrar dene.",
  "settings.agents.revoke.message": "Sen yeniden bağlayana kadar sohbetlerine ulaşamaz.",
  "settings.agents.revoke.named": "Erişimi kaldır: {name}",
  "settings.agents.revoke.title": "{name} için erişim kaldırılsın mı?",
  "settings.agents.setup.claude_code": "Claude Code için komut",
  "settings.agents.setup.codex": "Codex için komut",
  "settings.agents.setup.copy_claude_code": "Claude Code komutunu kopyala",
  "settings.agents.setup.copy_codex": "Codex komutunu kopyala",
  "settings.agents.setup.copy_url": "Adresi kopyala",
  "settings.agents.setup.sign_in.claude":
    "Bu komutu terminalde çalıştır. Sonra Claude Code’da /mcp yazıp Vesk’e giriş yap.",
  "settings.agents.setup.sign_in.codex":
    "Bu komutu terminalde çalıştır. Codex sonra giriş yapman için tarayıcını açar.",
  "settings.agents.setup.title": "{name} kurulumu",
  "settings.agents.setup.url": "Adres",
  "settings.agents.title": "Kodlama ajanları",
};
