import { settings } from './settings';

interface Email {
  to: string;
  subject: string;
  /** Address on this backend that the mail leads to. */
  path?: string;
}

/** The last mails; nothing leaves this machine. */
export const outbox: Email[] = [];

export function sendEmail(to: string, subject: string, path?: string) {
  outbox.unshift({ to, subject, path });
  outbox.length = Math.min(outbox.length, 100);
  const link = path ? ` http://localhost:${settings.port}${path}` : '';
  console.log(`mail to ${to}: ${subject}${link}`);
}
