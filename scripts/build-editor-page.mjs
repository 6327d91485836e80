// Writes server/pages/editor.html: one self-contained page with the text editor, shown by the app in a web view.
import { createHash } from 'node:crypto';
import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';

const built = await build({
  entryPoints: [fileURLToPath(new URL('../server/pages/editor/page.ts', import.meta.url))],
  bundle: true,
  minify: true,
  target: ['chrome90', 'safari15'],
  write: false,
});
const script = built.outputFiles[0].text.replaceAll('</script', '<\\/script');
// Only this script runs, whatever stands in the text.
const hash = createHash('sha256').update(script).digest('base64');
writeFileSync(
  new URL('../server/pages/editor.html', import.meta.url),
  `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><title>编辑</title>
<meta name="viewport" content="width=device-width,initial-scale=1,maximum-scale=1">
<meta http-equiv="Content-Security-Policy" content="default-src 'none';script-src 'sha256-${hash}';style-src 'unsafe-inline';img-src *">
<style>
html,body{margin:0;overflow:hidden;background:#fff}
#page{height:100vh;overflow-y:auto}
.ProseMirror{box-sizing:border-box;min-height:100%;padding:12px 16px;outline:0;font:16px/1.6 "PingFang SC","Noto Sans CJK SC",sans-serif;white-space:pre-wrap;white-space:break-spaces;overflow-wrap:anywhere}
.empty::before{content:"写写活动的亮点、行程和注意事项";position:absolute;color:#c2c2c2;pointer-events:none}
p,li,h1,h2,h3,h4{margin:0 0 8px}
li{margin-left:24px}
.ol{list-style:decimal}
:not(.ol)+.ol{counter-set:list-item 1}
img[src]{display:block;height:auto;max-width:90%;margin:4px 0}
[style*=center] img{margin:4px auto}
[style*=right] img{margin:4px 0 4px auto}
</style><div id="page"></div><script>${script}</script></html>`,
);
