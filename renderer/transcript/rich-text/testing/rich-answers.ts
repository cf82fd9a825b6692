/**
 * Sample answers that are parsed whole and then again at every length, with their keys as test
 * titles. The fence is a constant because a bare backtick would end the template literals around
 * it. A sample must keep to "\n", from which the "\r\n" variant is made, and its visible text must
 * be free of hyphens, bars and the other marks. Its last word should stay under five characters,
 * since that word may still be held back when the text has grown to its full length: "Done now"
 * ends on three.
 */
const FENCE = "```";

/** Answers whose finished form shows none of markdown's marks, so that any mark on the way there is a fault. */
export const RICH_ANSWERS = {
  prose: `**Bold start** of an answer with *some slanted words*, ***both at once***, ~~struck out words~~ and
_an underscored phrase_ on a second line. It has \`inline code here\` and **bold with \`code in it\` and *more* after**.

## A heading with **weight**
See [the long guide](https://example.com/a_(b) "Its title") or ![a red fox](https://example.com/fox.png), even
**[a bold link](https://example.com)** and <https://example.com/auto> or https://example.com/bare today.

A paragraph over a rule
---

> A quote with **bold that runs
> over two lines** of it.
>
> > And one inside.

Read [the other guide][guide] as well.

[guide]: https://example.com/guide "The guide"

Done now`,

  lists: `Steps to take

1. First **step of many** here
2. Second step
   - nested *item one*
   - nested item two

     with a paragraph
10. Tenth step

* [ ] an open task
* [x] a finished task
* [a link first](https://example.com) in an item

- Install it
  ${FENCE}sh
  npm install thing
  ${FENCE}
- Compare them

  | Name | Size |
  | --- | --- |
  | one two | three |

That is all`,

  table: `Here are the figures
| City | People | Note |
|:-----|-------:|:----:|
| **New York** | 8,300,000 | a \`big\` one |
| Oslo | 700,000 | [see more](https://example.com) |

And one more

| Last | Table |
| - | - |
| ends | the text with a long cell |`,

  code: `${FENCE}ts
function add(a, b) {

  return a + b;
}
${FENCE}
Between the blocks

~~~
plain words
~~~

### The end`,

  unspaced: `你好，这是**重要的内容**和[一个链接](https://example.com/路径)。

- **注意：**这里是**「重点」**，**请看**。
- 第一项有\`代码片段\`在内
- これは*日本語*です
- **50%**です、~~高い~~安い（https://example.com/東京）**「次」**へ
- **서울(Seoul)**은 https://example.com에서 **봐요**`,
};
