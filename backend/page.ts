const escape = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** Safe HTML, created by the function `html`. This function escapes plain strings, but not `Html` values. */
export class Html {
  readonly text: string;
  constructor(text: string) {
    this.text = text;
  }
}
type Value = string | Html | readonly Html[];
const write = (value: Value): string =>
  value instanceof Html ? value.text : typeof value === 'string' ? escape(value) : value.map(write).join('');
export const html = (strings: TemplateStringsArray, ...values: Value[]) =>
  new Html(strings.map((text, index) => text + write(values[index] ?? '')).join(''));

const STYLE = `
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: #faf6f4; color: #2a2a2a; font: 16px/1.5 system-ui, sans-serif }
  main { box-sizing: border-box; width: min(100%, 380px); padding: 32px 24px }
  h1 { font-size: 24px; line-height: 1.25; margin: 0 0 8px }
  label { display: block; margin: 16px 0 4px; font-weight: 600 }
  input, button { box-sizing: border-box; width: 100%; min-height: 48px; font: inherit; border-radius: 8px }
  input { border: 1px solid #b9aca6; padding: 0 12px; background: white }
  button { margin-top: 24px; border: 0; background: #8f3b52; color: white; font-weight: 600 }
  :focus-visible { outline: 3px solid #d58ba0; outline-offset: 2px }
  [role=alert] { color: #a3221c }
  small { display: block; margin-top: 24px; color: #6b5f5a }`;

/** Responds with a small server-rendered web page, for the in-app browser. */
export const page = (title: string, content: Html, { status = 200, language = 'en' } = {}) =>
  new Response(
    `<!doctype html><html lang="${language}"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${escape(title)}</title><style>${STYLE}</style><main><h1>${escape(title)}</h1>${content.text}</main></html>`,
    { status, headers: { 'content-type': 'text/html; charset=utf-8' } },
  );
