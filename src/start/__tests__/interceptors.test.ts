import { logAnalyticsEvent } from '@/device/analytics';
import type { AnyEvent } from '@/store';
import { defaultInterceptors } from '../interceptors';

jest.mock('@/device/analytics');

const home = { id: '1', uuid: 'a', nickname: 'Alder Lane', address: { street1: '12 Alder Lane' } };
const photo = { category: 'image', mediaType: 'image/png', title: 'Ada', link: 'https://files.test/ada' };
const push = { type: 'PUSH', payload: { name: 'property', params: { data: home } }, source: 'home-1' };

test.each<[unknown[], object | undefined]>([
  [['select-property', home, true], { id: '1', uuid: 'a' }],
  [['select-property', { uuid: 'a' }], { uuid: 'a' }],
  [['select-property', null], {}],
  [['show-content', photo], { category: 'image', mediaType: 'image/png' }],
  [['navigation', push], { type: 'PUSH', 'route-name': 'property' }],
  [['navigation', { type: 'POP_TO_TOP' }], { type: 'POP_TO_TOP' }],
  [['get-asset', { id: 'b', name: 'Oven' }], { id: 'b' }],
  [['toggle', 'showAssetMenu'], undefined],
])('for the event %j analytics gets %j', (event, told) => {
  const state = {} as never;
  for (const { after } of defaultInterceptors)
    after?.({ event: event as unknown as AnyEvent, before: state, after: state, effects: undefined });
  expect(jest.mocked(logAnalyticsEvent).mock.lastCall).toEqual(told && [event[0], told]);
  jest.mocked(logAnalyticsEvent).mockClear();
});
