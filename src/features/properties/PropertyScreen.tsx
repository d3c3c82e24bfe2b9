/*
 * Shows one home in an editor, with buttons to share it, transfer it, request a report, withdraw a
 * transfer or delete it. The route gives only the uuid; `WithHome` finds the home in the loaded
 * list, so a change in that list also changes the buttons. Whether the home has a transfer request
 * decides which of them exist. The editor is told when a report is being requested or the deletion
 * prompts are open, and it tells the buttons when they have to wait.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ListedProperty, runMutation } from '@/backend';
import { navigateToRoute, useCloseScreen, useRouteParams } from '@/routes';
import { ignoreNotFound } from '@/state/deletions';
import { useSendEmail } from '@/state/useSave';
import { dispatch } from '@/store';
import { ClosablePromptModal, colors, labelProps, Picture, SecondaryButton, SvgIcon, Text } from '@/ui';
import { ButtonWithIcon, TransferButton } from './ButtonWithIcon';
import { DeleteHomePrompts } from './DeleteHomePrompts';
import { editorTitle, PropertyEditor } from './PropertyEditor';
import { requestReport } from './report';
import { lookUpHome, saveQueueOfHome, useHomeSave } from './saveHome';
import { WithHome } from './WithHome';

/**
 * Everything that a user can do with a home. Members see the same buttons as the owner: the backend refuses
 * what they may not do.
 */
export function PropertyScreen() {
  const { home: uuid } = useRouteParams('property');
  // `WithHome` calls this function only when it has found the home, so `PropertyDetails` needs no
  // case for a missing one.
  return (
    <WithHome uuid={uuid} title={editorTitle}>
      {home => <PropertyDetails home={home} />}
    </WithHome>
  );
}

/**
 * The deletion prompts are mounted only while `isDeleting` is true, so each deletion starts with
 * new prompts and no state from the last attempt.
 */
function PropertyDetails({ home }: { home: ListedProperty }) {
  const [isDeleting, setDeleting] = useState(false);
  const { isSaving, save } = useSendEmail(
    'The report was not requested.',
    `report of ${home.id}`,
    saveQueueOfHome(home),
  );
  // While there is a transfer request, the banner and the withdraw button take the place of the
  // buttons for sharing and transferring. The report and the deletion are offered in both cases.
  const transfer = home.propertyTransferRequest;

  return (
    <>
      <PropertyEditor
        home={home}
        isBusy={isSaving || isDeleting}
        banner={transfer && <TransferBanner to={transfer} />}
      >
        {isWaiting => (
          <>
            {!transfer && (
              <>
                <ButtonWithIcon
                  icon={<SvgIcon name="sharing-property-icon" width={20} height={20} />}
                  content="MANAGE SHARED ACCESS"
                  accessibilityLabel="share-property-button"
                  disabled={isWaiting}
                  onPress={() => navigateToRoute('property-access', { home: home.uuid })}
                />
                <TransferButton home={home.uuid} disabled={isWaiting} />
              </>
            )}
            <ButtonWithIcon
              icon={<Picture name="document-black" size={20} />}
              content="REQUEST PROPERTY REPORT"
              accessibilityLabel="property-request-report-button"
              disabled={isWaiting}
              onPress={() => save(() => requestReport(home))}
            />
            {transfer && <WithdrawButton home={home} disabled={isWaiting} />}
            <SecondaryButton
              isWhite
              content="DELETE PROPERTY"
              accessibilityLabel="properties-delete-property"
              disabled={isWaiting}
              onPress={() => setDeleting(true)}
            />
          </>
        )}
      </PropertyEditor>
      {isDeleting && <DeleteHomePrompts home={home} onClose={() => setDeleting(false)} />}
    </>
  );
}

/**
 * The type excludes null and undefined, so a caller must first check that there is a transfer, as
 * `PropertyDetails` does with `transfer &&`.
 */
const TransferBanner = ({ to }: { to: NonNullable<ListedProperty['propertyTransferRequest']> }) => (
  <View style={styles.banner} {...labelProps('property-tansfer-status-banner')}>
    <Picture name="property-transfer" />
    <Text color={colors.black} style={styles.bannerText}>
      This property has been sent to {to.firstName} {to.lastName} ({to.email}) and is pending acceptance.
    </Text>
  </View>
);

/**
 * Asks the user to confirm, and then withdraws the transfer of a home. Rendered only while there is a
 * transfer. If the transfer ends while the dialog is open, the dialog disappears, too.
 */
function WithdrawButton({ home, disabled }: { home: ListedProperty; disabled: boolean }) {
  const [isDialogOpen, setDialogOpen] = useState(false);
  // `isSaving` disables the buttons of the dialog, so that the user cannot submit the withdrawal
  // again while it is running.
  const { isSaving, save } = useHomeSave(home, 'The transfer was not withdrawn.');
  const closeScreen = useCloseScreen();
  // An error that is thrown inside the callback skips the dispatches and `closeScreen`, so the
  // screen closes only after the transfer is known to have ended.
  const withdraw = () =>
    save(async () => {
      const { id } = home;
      // The second function checks whether the transfer is really gone. It loads the home again
      // and returns true if the home has no transfer request. It also returns true if the home
      // itself is not found, because `?.` then gives undefined.
      const answer = await ignoreNotFound(
        runMutation('mutation/property-transfer-cancel-mutation', { id }),
        async () => !(await lookUpHome(id))?.propertyTransferRequest,
      );
      // The event is sent without `propertyTransferRequestData`, so its handler stores null as the
      // transfer request of this home.
      if (answer) dispatch(['handle-property-transfer', { propertyId: id }]);
      // The transfer had already ended. If the other person has accepted it, the user has lost the home. So
      // all loaded data are refetched.
      else dispatch(['doubt-what-is-loaded']);
      // Reached in both cases: after this withdrawal, and when the transfer had ended before it.
      closeScreen();
    });
  return (
    <>
      <SecondaryButton
        isWhite
        content="WITHDRAW TRANSFER"
        accessibilityLabel="property-withdraw-button"
        disabled={disabled}
        onPress={() => setDialogOpen(true)}
      />
      <ClosablePromptModal
        isOpen={isDialogOpen}
        title="Are you sure?"
        submitText="WITHDRAW TRANSFER"
        disableButtons={isSaving}
        onSubmit={withdraw}
        onClose={() => setDialogOpen(false)}
      />
    </>
  );
}

/**
 * `flex: 1` makes a long name or email address wrap beside the picture instead of running past the
 * edge of the banner.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 15,
    backgroundColor: colors.pendingGround,
  },
  bannerText: { flex: 1 },
});
