import { createElement } from 'react';
import type { WebPageViewProps } from './WebPageView';

/** Shows the page in a frame. Many sites refuse to be shown in a frame. Phones have no such limit. */
export const WebPageView = ({ uri, onLoadEnd }: WebPageViewProps) =>
  createElement('iframe', { src: uri, title: uri, onLoad: onLoadEnd, style: { flex: 1, border: 0 } });
