const fs = require('node:fs');
const path = require('node:path');

const root = path.join(__dirname, '..');

/** The page for a wide window: all parts by name, and the chosen one on a narrow and on a wide phone. */
const desk = () => `<!doctype html>
<meta charset="utf-8" /><title>Gallery</title>
<style>
  body { display: flex; height: 100vh; margin: 0; background: #fafafa; font: 14px sans-serif }
  nav { overflow-y: auto; padding: 16px; white-space: nowrap }
  a { display: block; padding: 6px 8px; color: black; text-decoration: none }
  a:target { background: #eee }
  main { display: flex; gap: 32px; padding: 24px; overflow: auto }
  iframe { flex: none; border: 1px solid #ddd; background: white }
</style>
<nav>${fs
  .globSync('{common,features,src}/**/*.gallery.tsx', { cwd: root })
  .map((file) => path.basename(file, '.gallery.tsx'))
  .sort()
  .map((name) => `<a id="${name}" href="#${name}">${name}</a>`)
  .join('')}</nav>
<main><iframe width="360" height="780"></iframe><iframe width="414" height="896"></iframe></main>
<script>
  const show = () => document.querySelectorAll('iframe').forEach((phone) => phone.contentWindow.location.replace('/' + location.search + location.hash));
  window.addEventListener('hashchange', show);
  show();
</script>`;

/** Bundles the gallery in place of the app, and serves the page for a wide window as "/desk". */
exports.withGallery = (config) => {
  const isEntry = ({ originModulePath }, name) => path.resolve(originModulePath) === root && name === './index.ts';
  config.resolver.resolveRequest = (context, name, platform) =>
    isEntry(context, name) ? { type: 'sourceFile', filePath: path.join(__dirname, 'index.tsx') } : context.resolveRequest(context, name, platform);
  config.server.enhanceMiddleware = (metro) => (request, response, next) =>
    /^\/desk(\?|$)/.test(request.url) ? response.setHeader('Content-Type', 'text/html').end(desk()) : metro(request, response, next);
  return config;
};
