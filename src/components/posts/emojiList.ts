/** Faces, a cat, hearts and hands, in the order of the panels. */
export const emojiList = [
  '😩 😲 😞 😵 😰 😒 😍 😤 😜 😝 😋 😘 😚 😷 😳 😃 😅 😆 😁 😂 😊 😄 😢 😭 😨 😣 😡 😌 😖 😔 😱 😪 😏 😓 😥 😫 😉',
  '😺',
  '❤ 💓 💕 💖 💗',
  '✊ ✋ ✌ 👊 👍 ☝ 👆 👇 👈 👉 👋 👏 👌 👎 👐',
].flatMap((group) => group.split(' '));

const ROW = 8;

/** The same, as a chat draws them. */
export const emojiRows = Array.from({ length: Math.ceil(emojiList.length / ROW) }, (_, row) =>
  emojiList.slice(row * ROW, (row + 1) * ROW),
);
export default emojiRows;
