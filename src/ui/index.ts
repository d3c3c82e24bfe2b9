// Each export is named, so that a component's module runs when first used. `export *` would run it at launch.
export { AccordionHeading, type AccordionHeadingProps } from './AccordionHeading';
export { AddCard, CircleAddButton, DashedAddButton } from './AddControls';
export {
  AutocompleteDropdown,
  AutocompleteField,
  type AutocompleteFieldProps,
  MatchRow,
} from './AutocompleteField';
export { ButtonBar } from './ButtonBar';
export {
  type ButtonProps,
  OutlinedButton,
  PrimaryButton,
  SecondaryButton,
  TextButton,
  type TextButtonProps,
  TranslucentButton,
} from './Buttons';
export { CameraOrGallerySheet, type CameraOrGallerySheetProps } from './CameraOrGallerySheet';
export { CameraShutterButton } from './CameraShutterButton';
export {
  CardGrid,
  type CardGridProps,
  CardList,
  type CardListProps,
  type GridCell,
  useCardsPerRow,
} from './CardCollections';
export { CardGridLoader, type CardGridLoaderProps, SkeletonCard, SkeletonCards } from './CardGridLoader';
export { SectionCard, ShadowCard } from './Cards';
export { Checkbox, RadioCircle, SwitchRow } from './Choices';
export { Confetti } from './Confetti';
export { ConnectionStatusBar } from './ConnectionStatusBar';
export { CountBadge, CountBubble } from './CountBadge';
export { DatePickerModal, type DatePickerModalProps } from './DatePickerModal';
export { DropdownField, type DropdownFieldProps } from './DropdownField/DropdownField';
export { EditionGradient } from './EditionGradient';
export { ErrorBoundary } from './ErrorBoundary';
export { FloatingAddButton } from './FloatingAddButton';
export { FormScrollView, type FormScrollViewRef } from './FormScrollView';
export { GlobalModal } from './GlobalModal';
export { HeaderWithDrawerButton } from './HeaderWithDrawerButton';
export { HyperlinkText } from './HyperlinkText';
export { IconButton, type IconButtonProps } from './IconButton';
export {
  LabelValueRow,
  type LabelValueRowProps,
  LinkRow,
  type LinkRowProps,
  PhoneRow,
  type PhoneRowProps,
} from './LabelValueRow';
export { LoadingBar } from './LoadingBar';
export { labelProps } from './labelProps';
export type { LayoutStyle } from './layout';
export { MediaViewer } from './MediaViewer';
export { ModalButton } from './ModalButton';
export { MovableCardsGrid } from './MovableCards/MovableCardsGrid';
export type { CardMove } from './MovableCards/useCardOrder';
export { NoConnectionPage, type NoConnectionPageProps } from './NoConnectionPage';
export { NothingFound } from './NothingFound';
export { NotLoaded } from './NotLoaded';
export { NumericStepper, type NumericStepperProps } from './NumericStepper';
export { OptionList, type OptionListProps } from './OptionList';
export { ModalBox, type ModalBoxProps } from './overlay/ModalBox';
export { Overlay } from './overlay/Overlay';
export { OverlayPage } from './overlay/OverlayPage';
export { useBackOrEscape } from './overlay/useBackOrEscape';
export { useDialogProps } from './overlay/useDialogProps';
export { Pending } from './Pending';
export {
  PermissionRefusedModal,
  type PermissionRefusedModalProps,
  TrackingPermissionModal,
} from './PermissionModals';
export { PhotoField } from './PhotoField';
export { Picture, type PictureProps } from './Picture';
export { PictureBackground } from './PictureBackground';
export { PictureTile, type PictureTileProps } from './PictureTile';
export { PlainTextInput } from './PlainTextInput';
export { IndeterminateProgressBar, ProgressBar, UploadingIndicator, UploadProgressBar } from './Progress';
export { ClosablePromptModal, PromptModal, type PromptModalProps } from './PromptModal';
export { precacheAssets } from './precache';
export { RemoteImage, type RemoteImageProps } from './RemoteImage';
export { RowArrow } from './RowArrow';
export { BackButton, CloseButton, ScreenHeader, type ScreenHeaderProps } from './ScreenHeader';
export { ScrollPage } from './ScrollPage';
export { SearchField, type SearchFieldProps, searchResultListProps } from './SearchField';
export { SpeechBubble } from './SpeechBubble';
export { SplashSpinner } from './SplashSpinner';
export { HorizontalStack, type StackProps, VerticalStack } from './Stack';
export { SuggestedItemIcon, type SuggestedItemIconProps } from './SuggestedItemIcon';
export { SvgFromMarkup } from './SvgFromMarkup';
export { SvgIcon, type SvgIconProps } from './SvgIcon';
export { Text, type TextProps } from './Text';
export { FocusHighlightTextField, TextField, type TextFieldProps } from './TextField/TextField';
export { Thumbs, type Vote } from './Thumbs';
export { type MenuEntry, TopMenu, type TopMenuProps } from './TopMenu';
export { Touchable, type TouchableProps } from './Touchable';
export * from './theme';
export { UiRoot } from './UiRoot';
export { useDelayedAutoFocus } from './useDelayedAutoFocus';
export { type EntranceAnimation, useEntranceAnimation } from './useEntranceAnimation';
export { type FormFields, useFormFields } from './useFormFields';
export { useFreeOrientation } from './useFreeOrientation';
export { SuggestionFieldProvider, useOtherFieldFocus } from './useOtherFieldFocus';
export { usePullToRefresh } from './usePullToRefresh';
export { useScrollToRow } from './useScrollToRow';
export { useSearchAsYouType } from './useSearchAsYouType';
export { useSharing } from './useSharing';
