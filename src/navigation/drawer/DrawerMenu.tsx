/*
 * Picks the list of drawer parts for the edition once, when the module loads, and renders it in
 * order inside a scroll view. The parts get no props, so this code decides only which of them are
 * present and in what order. A part added to one list does not appear in the other edition.
 */
import type { ComponentType } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byEdition } from '@/config';
import { ChatButton } from './ChatButton';
import { DrawerFooter, DrawerProInvitation } from './DrawerFooter';
import { CurrentPropertyDrawerRow, DrawerMasthead, ManagePropertiesDrawerRows } from './DrawerHome';
import * as rows from './rows';

/** The parts of the drawer, from top to bottom. Some of them render nothing for some users. */
const menu: readonly ComponentType[] = byEdition({
  abodely: [
    DrawerMasthead,
    CurrentPropertyDrawerRow,
    ManagePropertiesDrawerRows,
    rows.HomeDrawerRow,
    rows.ServiceProvidersDrawerRow,
    rows.TasksDrawerRow,
    rows.UpdatesDrawerRow,
    rows.SearchDrawerRow,
    rows.HelpDrawerRow,
    rows.ContactSupportDrawerRow,
    rows.AccountDrawerRowUnlessAnonymous,
    rows.ProfessionalProfileDrawerRow,
    rows.BatchUploadDrawerRow,
    rows.ExportInventoryDrawerRow,
    rows.LogInOrOutDrawerRow,
    rows.ShareAppDrawerRow,
    rows.SocialMediaDrawerRow,
    rows.PrivacyPolicyDrawerRow,
    rows.TermsOfUseDrawerRow,
    DrawerProInvitation,
    DrawerFooter,
  ],
  rendo: [
    DrawerMasthead,
    CurrentPropertyDrawerRow,
    rows.HomeDrawerRow,
    rows.ServiceProvidersDrawerRow,
    rows.TasksDrawerRow,
    rows.UpdatesDrawerRow,
    rows.SearchDrawerRow,
    rows.MyOrdersDrawerRow,
    rows.HelpDrawerRow,
    rows.ContactPageDrawerRow,
    rows.AccountDrawerRow,
    rows.ExportInventoryDrawerRow,
    rows.SignOutDrawerRow,
    rows.PrivacyPolicyDrawerRow,
    rows.TermsOfUseDrawerRow,
  ],
});

export function DrawerMenu() {
  // The inset becomes padding inside the scrolled content, so the last part can be scrolled clear
  // of the bottom edge.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.menu}>
      <ScrollView bounces={false} contentContainerStyle={{ paddingBottom: bottom }}>
        {menu.map((Entry, index) => (
          <Entry key={index} />
        ))}
      </ScrollView>
      <ChatButton />
    </View>
  );
}

const styles = StyleSheet.create({ menu: { flex: 1 } });
