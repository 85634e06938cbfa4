const fs = require('node:fs');
const path = require('node:path');

const root = path.join(__dirname, '..');

/** The component gallery's page for desktop browsers. It shows a component at two phone sizes. */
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
  .globSync('{common,features,platform,src}/**/*.gallery.tsx', { cwd: root })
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

/** Mocks the image server. An image URL that contains "slow" is delayed, and one that contains "broken" fails. */
function serveImage(request, response) {
  const query = new URL(request.url, 'http://localhost').searchParams;
  const [link, format, res] = ['link', 'format', 'res'].map((name) => query.get(name) ?? '');
  if (!request.headers.authorization || link.includes('broken')) return response.writeHead(403).end();
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300" width="400" height="300"><rect width="400" height="300" fill="#e8b4a0"/>
    <circle cx="290" cy="90" r="40" fill="#fff3"/><path d="M0 300L130 120 220 230 290 160 400 300Z" fill="#a8413d"/>
    <text x="20" y="40" font-family="sans-serif" font-size="24" fill="white">${format} ${res}</text></svg>`;
  const send = () => response.setHeader('Content-Type', 'image/svg+xml').end(svg);
  return setTimeout(send, link.includes('slow') && format !== 'profile' ? 2000 : 0);
}

const SAMPLES = {
  'film.mp4': ['backend/content/films/film-window-lights.mp4', 'video/mp4'],
  'film.jpg': ['backend/content/films/film-window-lights.jpg', 'image/jpeg'],
  'page.html': ['platform/samples/page.html', 'text/html'],
};

/** Serves the sample video and web page. Supports range requests, which video players need for seeking. */
function serveSample(request, response) {
  const [file, type] = SAMPLES[path.basename(request.url.split('?')[0])] ?? [];
  if (!file) return response.writeHead(404).end();
  const bytes = fs.readFileSync(path.join(root, file));
  const [, from = 0, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  const end = Number(to || bytes.length - 1);
  const rangeHeader = request.headers.range && { 'Content-Range': `bytes ${from}-${end}/${bytes.length}` };
  return response
    .writeHead(rangeHeader ? 206 : 200, { 'Content-Type': type, 'Accept-Ranges': 'bytes', ...rangeHeader })
    .end(bytes.subarray(Number(from), end + 1));
}

const pages = {
  '/desk': (_, response) => response.setHeader('Content-Type', 'text/html').end(desk()),
  '/pictures/company': serveImage,
};

/** Adds the component gallery's desktop page ("/desk"), mock images and sample files to the development server. */
exports.servePages = (config) => {
  config.server.enhanceMiddleware = (metro) => (request, response, next) => {
    const pathname = request.url.split('?')[0];
    const page = pathname.startsWith('/samples/') ? serveSample : pages[pathname];
    return page ? page(request, response) : metro(request, response, next);
  };
};
