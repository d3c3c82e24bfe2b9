/** Loads the outline: which groups and items are in which of the user's homes. It can be very large. */
import type { AnswerTo } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { dispatch, type StorePart } from '@/store';
import { groupRenameEvents, homesOf, type OutlinedGroup, type OutlinedHome } from './household';
import { surroundingsOf } from './places';
import { request } from './requests';
import { answerIn, answersIn } from './shared';
import { isStillLoading } from './shownSlots';

declare module '@/store' {
  interface Events {
    /** Loads the outline (the groups and items of all homes), even if it is already loaded. */
    'fetch-change-parent-screen-data': [];
    /**
     * Loads the outline (the groups and items of all homes), unless it is already loaded or being loaded. If
     * the loaded outline does not contain `place`, loads the outline again.
     */
    'outline-needed': [place?: Uuid];
    'change-parent-screen-query-success': [answer: AnswerTo<'query/change-parent-screen-query'>];
  }
  interface Subs {
    'change-parent-screen-data': () => {
      loading: boolean;
      properties: OutlinedHome[];
      groups: Partial<Record<Uuid, OutlinedGroup>>;
    };
  }
}

export const reloadOutline = () => dispatch(['fetch-change-parent-screen-data']);

export const outlinePart = {
  events: {
    'fetch-change-parent-screen-data': () => ({
      dispatch: request('query/change-parent-screen-query', {
        key: 'change-parent-screen-query',
        untilAnswered: true,
        success: answer => dispatch(['change-parent-screen-query-success', answer]),
      }),
    }),
    'outline-needed': ({ db, state }, place) => {
      const slot = answerIn(state, 'change-parent-screen-query');
      const isKnown = place ? surroundingsOf(state, place) : state.outline;
      if (isKnown || (slot?.loading && !slot.isStalled)) return;
      // Set `loading` here already. Otherwise another part of the screen could load the outline a second time
      // before this request has started.
      db.data.queries['change-parent-screen-query'] = { ...slot, loading: true, isStalled: false };
      return { dispatch: ['fetch-change-parent-screen-data'] };
    },
    'change-parent-screen-query-success': ({ db, state }, answer) => {
      const properties = homesOf(answer.me);
      if (properties.length === 0) return;
      const groups = properties.flatMap(property => property.assetGroups ?? []);
      // An item may have been moved to another group since its screen loaded it. The outline is newer, so
      // take the item's group from there.
      for (const slot of answersIn(db, 'asset')) {
        const item = slot?.data?.asset;
        const group = groups.find(({ assets }) => assets.some(({ uuid }) => uuid === item?.uuid));
        if (item?.parent && group) Object.assign(item.parent, { id: group.uuid, name: group.name });
      }
      db.outline = {
        properties: properties.map(property => ({
          ...property,
          assetGroups: (property.assetGroups ?? []).map(group => group.uuid),
        })),
        groupsByUuid: Object.fromEntries(groups.map(group => [group.uuid, group])),
      };
      return {
        'dispatch-n': [
          ['homes-told', properties],
          ...groupRenameEvents(
            state,
            groups.map(({ uuid, name }) => ({ id: uuid, name })),
          ),
        ],
      };
    },
  },
  subs: {
    'change-parent-screen-data': state => {
      const slot = answerIn(state, 'change-parent-screen-query');
      return {
        loading: slot !== undefined && isStillLoading(slot),
        properties: state.outline?.properties ?? [],
        groups: state.outline?.groupsByUuid ?? {},
      };
    },
  },
} satisfies StorePart;
