/** What the slots hold that several features read. A feature adds its own. */
import type { AnswerTo } from '@/backend';

declare module './index' {
  interface QueryAnswers {
    'initial-data': AnswerTo<'query/initial-data'>;
    properties: AnswerTo<'query/properties'>;
    'selected-property-data': AnswerTo<'query/property'> | AnswerTo<'query/property-by-uuid'>;
    'property-content': AnswerTo<'query/property-content'>;
    'property-asset-status-summary': AnswerTo<'query/property-asset-status-summary'>;
    'service-providers': AnswerTo<'query/service-providers'>;
    'asset-groups': AnswerTo<'query/asset-groups'>;
    /** With the group's uuid: `['asset-group', uuid]`. */
    'asset-group': AnswerTo<'query/asset-group'>;
    /** With the item's uuid: `['asset', uuid]`. */
    asset: AnswerTo<'query/asset'>;
    promos: AnswerTo<'query/promos'>;
    'system-status': AnswerTo<'query/system-status'>;
  }
}
