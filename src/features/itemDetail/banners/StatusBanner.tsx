/*
 * Picks at most one notice for the item and draws it with the shared banner. The choice depends on
 * the item's status and on the text for an ending warranty, and the helpers below fill in texts
 * and buttons. Buttons either ask for a dialog, start an edit or open a web page; the state itself
 * is changed elsewhere.
 */
import { openUrl } from '@/device/outsideApps';
import { itemKindInSentence } from '@/features/items/names';
import { assetAlertStatus, isRecallAwaitingUser } from '@/features/items/status';
import { useAnswer } from '@/state/shared';
import { useSub } from '@/store';
import { colors, Picture, SvgIcon } from '@/ui';
import type { SectionProps } from '../types';
import { Banner } from './Banner';
import { expiringWarrantyText } from './expiringWarranty';

interface StatusBannerProps extends SectionProps {
  /** The user has declined to help identify an item whose label could not be read. */
  isClarificationDismissed: boolean;
}

/** Shows the most important notice about the item's label, recalls or warranties. */
export function StatusBanner({ item, actions, isClarificationDismissed }: StatusBannerProps) {
  const status = assetAlertStatus(item);
  const warranty = expiringWarrantyText(item);
  // The order of these checks is the ranking: rejected, recalled, warranty, processing. Once the
  // clarification is dismissed, a rejected item falls through and can still show its warranty.
  if (status === 'status/rejected' && !isClarificationDismissed) return <Rejected actions={actions} />;
  if (status === 'status/recalled') return <Recalled item={item} actions={actions} />;
  if (warranty)
    return (
      <Banner
        background="#FFE100"
        icon={<SvgIcon name="warranty-exp-icon" width={30} height={30} />}
        title="Warranty Expiring"
        description={warranty}
      />
    );
  // For any other status this is `false`, which React renders as nothing.
  return status === 'status/processing' && <Processing kind={itemKindInSentence(item)} />;
}

/**
 * CLARIFY starts the edit without naming a field, and DISMISS asks for confirmation in a dialog
 * first.
 */
const Rejected = ({ actions }: Pick<SectionProps, 'actions'>) => (
  <Banner
    background={colors.warningGround}
    icon={<Picture name="banner/rejected" size={30} />}
    title="Can you help with this one?"
    description="We could not identify what product this is. Please give us a bit more information."
    hasWideActions
    actions={[
      { label: 'DISMISS', look: 'light', onPress: () => actions.openDialog('dismiss-clarification') },
      { label: 'CLARIFY', look: 'dark', onPress: () => actions.edit() },
    ]}
  />
);

function Recalled({ item, actions }: SectionProps) {
  // While an answer to a recall is being sent, both buttons are disabled, so it can't be given
  // twice.
  const isAnswering = useSub('mutation', 'recall-status-update')?.loading === true;
  // Takes the first recall that still waits for the user, so dismissed ones before it are skipped.
  const recall = item.recalls?.find(isRecallAwaitingUser);
  // Kept in a constant, so that the check for a URL also holds inside the press handler. Without a
  // URL the banner has just DISMISS.
  const url = recall?.url;
  return (
    <Banner
      background={colors.black}
      color={colors.surface}
      icon={<Picture name="banner/recalled" size={30} />}
      title={`This ${itemKindInSentence(item)} may be recalled.`}
      description={recall?.title}
      actions={[
        ...(url
          ? [
              {
                label: 'TAKE ACTION',
                look: 'light',
                onPress: () => openUrl(url),
                disabled: isAnswering,
              } as const,
            ]
          : []),
        {
          label: 'DISMISS',
          look: 'outlined',
          onPress: () => actions.openDialog('recall'),
          disabled: isAnswering,
        },
      ]}
    />
  );
}

function Processing({ kind }: { kind: string }) {
  // The server can announce another waiting time. An absent or empty message falls back to 24-48
  // hours.
  const time = useAnswer('system-status')?.data?.systemStatus?.message || '24-48';
  return (
    <Banner
      background={colors.pendingGround}
      icon={<Picture name="banner/processing" size={30} />}
      title={`We are working on your ${kind}.`}
      description={`We’re busy finding the manuals, guides, how-to videos and any parts or accessories for it. This can take several hours (${time}) or in some cases more for difficult items. We will let you know when it’s ready.`}
    />
  );
}
