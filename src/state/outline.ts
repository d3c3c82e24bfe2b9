/** Loads the outline: what lies in which of the user's homes. It is their heaviest answer. */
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
    /** Asks for the outline of all homes anew, as something was changed, or at another try. */
    'fetch-change-parent-screen-data': [];
    /**
     * Asks for it where it is missing, or does not know this place, unless a question is on its way. It is the heaviest
     * answer, and a screen has several parts that need it.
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

/** Loads the outline of all homes again. */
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
      // The next one may ask before the request has started.
      db.data.queries['change-parent-screen-query'] = { ...slot, loading: true, isStalled: false };
      return { dispatch: ['fetch-change-parent-screen-data'] };
    },
    'change-parent-screen-query-success': ({ db, state }, answer) => {
      const properties = homesOf(answer.me);
      if (properties.length === 0) return;
      const groups = properties.flatMap(property => property.assetGroups ?? []);
      // Of an item that was moved meanwhile this is the newer answer.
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
