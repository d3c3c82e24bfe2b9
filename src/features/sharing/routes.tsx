/*
 * Maps the route names of sharing and transferring to their screens and headers.
 */
import { type Routes, resetToHome } from '@/routes';
import { CloseButton } from '@/ui';
import { AccessListScreen } from './AccessListScreen';
import { InviteScreen } from './InviteScreen';
import { MemberScreen } from './MemberScreen';
import { TransferScreen } from './TransferScreen';

export const sharingRoutes = {
  'property-access': {
    // Returns the component from a function, so the imported binding is read when the route needs
    // it and not while this module loads.
    screen: () => AccessListScreen,
    header: { title: 'SHARED ACCESS MEMBER', loading: false },
    animated: false,
  },
  'property-access-member': {
    screen: () => MemberScreen,
    header: { title: 'EDIT SHARED ACCESS MEMBER', loading: false },
    animated: false,
  },
  'property-access-member-new': {
    screen: () => InviteScreen,
    header: { title: 'ADD SHARED ACCESS MEMBER', loading: false },
    animated: false,
  },
  'property-transfer': {
    // Unlike the sharing routes, this one keeps the default animation and has a close button that
    // calls resetToHome.
    screen: () => TransferScreen,
    header: { title: 'TRANSFER PROPERTY', right: <CloseButton onPress={resetToHome} /> },
  },
} satisfies Routes;
