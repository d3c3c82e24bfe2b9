import { createElement } from 'react';
import type { PageViewProps } from './PageView';

/** Many sites refuse to be shown inside of another page; phones have no such rule. */
export const PageView = ({ uri, onLoadEnd }: PageViewProps) =>
  createElement('iframe', { src: uri, title: uri, onLoad: onLoadEnd, style: { flex: 1, border: 0 } });
