import type { ComponentType } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byEdition } from '@/config';
import { ChatButton } from './ChatButton';
import { Footer, Invitation } from './DrawerFoot';
import { CurrentProperty, Masthead, PropertyRows } from './DrawerHome';
import * as rows from './rows';

/** What the drawer holds, from top to bottom. Some show nothing to some people. */
const menu: readonly ComponentType[] = byEdition({
  abodely: [
    Masthead,
    CurrentProperty,
    PropertyRows,
    rows.Home,
    rows.ServiceProviders,
    rows.Tasks,
    rows.Updates,
    rows.Search,
    rows.Help,
    rows.ContactSupport,
    rows.AccountOfOnesOwn,
    rows.ProfessionalProfile,
    rows.MultipleImageUpload,
    rows.ExportInventory,
    rows.LogInOrOut,
    rows.ShareApp,
    rows.SocialMedia,
    rows.PrivacyPolicy,
    rows.TermsOfUse,
    Invitation,
    Footer,
  ],
  rendo: [
    Masthead,
    CurrentProperty,
    rows.Home,
    rows.ServiceProviders,
    rows.Tasks,
    rows.Updates,
    rows.Search,
    rows.MyOrders,
    rows.Help,
    rows.ContactPage,
    rows.Account,
    rows.ExportInventory,
    rows.SignOut,
    rows.PrivacyPolicy,
    rows.TermsOfUse,
  ],
});

export function DrawerMenu() {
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
