import { createElement } from 'react';
import type { WebPageViewProps } from './WebPageView';

/** Many sites refuse to be shown inside of another page; phones have no such rule. */
export const WebPageView = ({ uri, onLoadEnd }: WebPageViewProps) =>
  createElement('iframe', { src: uri, title: uri, onLoad: onLoadEnd, style: { flex: 1, border: 0 } });
