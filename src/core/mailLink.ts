/** The link under which the device's mail program begins a mail. Whatever was typed as `address` adds neither receivers nor text. */
export const mailLink = (address: string, subject: string, body: string): string =>
  `mailto:${encodeURIComponent(address).replaceAll('%40', '@')}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`;
