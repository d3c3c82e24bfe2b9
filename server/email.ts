import { settings } from './settings';

interface Email {
  to: string;
  subject: string;
  /** The path of the page on this backend that the e-mail links to. */
  path?: string;
}

/** The last 100 e-mails, newest first. They are only kept here and never really sent. */
export const outbox: Email[] = [];

export function sendEmail(to: string, subject: string, path?: string) {
  outbox.unshift({ to, subject, path });
  outbox.length = Math.min(outbox.length, 100);
  const link = path ? ` http://localhost:${settings.port}${path}` : '';
  console.log(`mail to ${to}: ${subject}${link}`);
}
