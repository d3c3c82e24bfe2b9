import type { Store } from './store';
import type { AnyEvent, Flow, FlowRule } from './types';

const holds = ({ when, events }: FlowRule, seen: ReadonlySet<string>) =>
  when === 'seen-any-of?' ? events.some(id => seen.has(id)) : events.every(id => seen.has(id));

const running = new WeakMap<Store, Map<string, () => void>>();

/**
 * Dispatches the flow's first event, then waits for the events that its rules name. Once a rule is fulfilled,
 * the events in its `dispatch` join the end of the queue. If a flow with the same id is still running, it is
 * stopped first.
 */
export function startFlow(store: Store, flow: Flow): void {
  const flows = running.get(store) ?? new Map<string, () => void>();
  running.set(store, flows);
  flows.get(flow.id)?.();

  const step = flowStepId(flow.id);
  const awaited = new Set<string>(flow.rules.flatMap(rule => [...rule.events]));
  const seen = new Set<string>();
  const fired = new Set<FlowRule>();

  const stop = store.watchEvents(event => {
    if (awaited.has(event[0])) store.dispatch([step, event[0]] as unknown as AnyEvent);
  });
  const halt = () => {
    stop();
    if (flows.get(flow.id) === halt) flows.delete(flow.id);
  };
  flows.set(flow.id, halt);

  store.register({
    events: {
      [step]: (_: unknown, id: string) => {
        if (flows.get(flow.id) !== halt) return;
        seen.add(id);
        const due = flow.rules.filter(rule => !fired.has(rule) && holds(rule, seen));
        for (const rule of due) fired.add(rule);
        if (due.some(rule => rule.halt)) halt();
        return { 'dispatch-n': due.flatMap(rule => rule.dispatch) };
      },
    } as object,
  });
  store.dispatch(flow.firstEvent);
}

/**
 * The id of an event that a flow dispatches after each event named in its rules. When the flow handles this
 * event, it checks the rules.
 */
const flowStepId = (flow: string): string => `${flow}/step`;
