/**
 * What is drawn like a Latin letter, by that letter, where Unicode's compatibility forms don't say so: other scripts'
 * letters, letters with a hook or a stroke, and signs in their place. Taken from Unicode's own table of confusable
 * characters (confusables.txt, version 13) and its names of Latin letters, and a few more. `L` is apart, since a small l is
 * drawn like a capital I. What is written from right to left stands here by its number, so that the lines keep their order.
 */
const ALIKE = {
  a: "ȺɑΑαАаᎪᗅᴀᶏ⍺ⱥꓮꭺ𐊠𖽀🅐🅰",
  b: "ƀƁƂƃƄɃɓʙΒβВЬвᏏᏴᏼᑲᖯᗷᵬᶀꓐꞖꞗꞴ𐊂𐊡𐌁🅑🅱",
  c: "ƇƈȻȼɕСсᏟᴄⲤⲥꓚꞒꞔꟄꮯ𐊢𐌂𐐕𐐽𐔜𑣩𑣲𝼝🅒🅲🝌",
  d: "ÐĐđƉƊƋƌȡɖɗԁᎠᏧᑯᗞᗪᴅᵭᶁᶑꓒꓓꟇꟈꭰ🅓🅳",
  e: "3ǝɆɇəɛΕεЕеєҽᎬᴇᶒ€℮⋿ⱸⴹꓰꞓꬲꬴꭼ𐊆𑢦𑢮🅔🅴",
  f: "ƑƒϜքᖴᵮᶂẝꓝꜰꞘꞙꬵ𐊇𐊥𐔥𑢢𑣂𝈓🅕🅵",
  g: "ƍƓǤǥɠɡɢʛԌԍցᏀᏳᏻᶃꓖꞠꞡꞬꬶꮐ🅖🅶",
  h: "ĦħɦʜΗНнңһհᎻᏂᕼⱧⱨⲎꓧꞕꞪꮋ𐋏🅗🅷",
  i: "ıɨɩɪιіᎥᵻᵼᶖ⍳ꙇꞮꭵ𑣃𝼚🅘🅸",
  j: "ɈɉʝͿϳЈјᎫᒍᴊꓙꞲꭻ🅙🅹",
  k: "ĸƘƙΚκКкқҝҟҡӄᏦᛕᴋᶄⱩⱪⲔⲕꓗꝀꝁꝂꝃꝄꝅꞢꞣꮶ𐔘🅚🅺",
  L: "ŁȽʟᏞᒪᴌⱠⱢⳐⳑꓡꝈꞭꮮ𐐛𐑃𐔦𑢣𑢲𖼖𝈪𝼄🅛🅻",
  l: "1|łƖƗƚǀȴɫɬɭΙІӀӏ\u05d5\u0627\u0661۱\u07caᛁᶅ∣⏽ⱡⲒⵏꓲꝉꞎꬷꬸꬹ𐊊𐌉𐌠𖼨𝼑𝼓\u{1E8C7}",
  m: "ɱΜϺМᎷᗰᛖᴍᵯᶆⱮⲘꓟꬺ𐊰𐌑🅜🅼",
  n: "ƝƞȠȵɲɳɴΝηпոᵰᶇⲚꓠꞐꞑꞤꞥꬻ𐔓🅝🅽",
  o: "0ØøƟɵΟοσОоՕօ\u05e1\u0647\u0665\u06be\u06c1\u06d5۵\u07c0०০੦૦ଠ୦௦౦೦ഠ൦๐໐ဝ၀ჿዐᴏᴑⱺⲞⲟⵔ〇ꓳꝊꝋꝌꝍꬽꬾ𐊒𐊫𐐄𐐬𐓂𐓪𐔖𑓐𑢵𑣈𑣗𑣠𝼛🅞🅾",
  p: "ƤƥΡρРрᏢᑭᴘᴩᵱᵽᶈ⍴ⱣⲢⲣꓑꝐꝑꝒꝓꝔꝕꮲ𐊕🅟🅿",
  q: "ɋʠԛգⵕꝖꝗꝘꝙꞯ🅠🆀",
  r: "ƦɌɍɼɽɾʀгᎡᏒᖇᴦᵲᵳᶉⱤⲅꓣꞦꞧꭆꭇꭈꭉꭋꭌꭱꮁꮢ𐒴𖼵𝈖𝼖🅡🆁",
  s: "$5§ƽȿʂЅѕՏᏕᏚᵴᶊⱾꓢꜱꞨꞩꟅꟉꟊꮪ𐊖𐐠𐑈𑣁𖼺𝼞🅢🆂",
  t: "ŦŧƫƬƭƮȶȾʈΤτТтᎢᴛᵵ⊤⟙ⱦⲦꓔꭲ𐊗𐊱𐌕𑢼𖼊𝼉🅣🆃🝨",
  u: "ɄυՍսሀᑌᴜᵾᶙ∪⋃ꓴꞟꞸꞹꭎꭒ𐓎𐓶𑢸𑣘𖽂🅤🆄",
  v: "ƲʋνѴѵ\u05d8\u0667۷Ꮩᐯᴠᶌ√∨⋁ⱱⱴⴸꓦꛟꝞꝟꮩ𐔝𑜆𑢠𑣀𖼈𝈍🅥🆅",
  w: "ɯωѡԜԝաᎳᏔᴡⱲⱳꓪꝡꮃ𑜊𑜎𑜏𑣦𑣯🅦🆆",
  x: "×ΧХхᕁᕽ᙭᙮ᚷᶍ╳⤫⤬⨯ⲬⵝꓫꞳꭖꭗꭘꭙ𐊐𐊴𐌗𐌢𐔧𑣬🅧🆇",
  y: "ƳƴɎɏɣʏΥγУуҮүყᎩᎽỾỿⲨꓬꭚ𐊲𑢤𑣜𖽃🅨🆈",
  z: "ƵƶȤȥɀʐʑΖᏃᴢᵶᶎⱫⱬⱿꓜꟆꮓ𐋵𑢩𑣄𑣥🅩🆉",
};

/** By each of them, the Latin letter. */
export const LATIN_LOOKS: ReadonlyMap<string, string> = new Map(
  Object.entries(ALIKE).flatMap(([latin, others]) => Array.from(others, (other) => [other, latin] as const)),
);
