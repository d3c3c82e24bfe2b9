import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type ContentOfCard, DeletableContentCard } from '@/features/files/cards/ContentCard';
import { dispatch, useSub } from '@/store';
import { CardGrid, ClosablePromptModal, colors, FormScrollView, type PromptModalProps, Text } from '@/ui';

/** The side margin of everything on an edit page, chosen to line up with the cards that the user can drag. */
export const pageMargin = 12;

export function EditPage({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <FormScrollView isFullWidth contentContainerStyle={[styles.content, { paddingBottom: bottom + 24 }]}>
        {children}
      </FormScrollView>
    </View>
  );
}

interface FileCardsProps<T> {
  title: string;
  files: readonly T[];
  /** If absent, the delete buttons on the cards are disabled. */
  onDelete?: (file: T) => void;
}

/** Files below a heading. Renders nothing if there are no files. */
export const FileCards = <T extends ContentOfCard>({ title, files, onDelete }: FileCardsProps<T>) =>
  files.length > 0 && (
    <View style={styles.files}>
      <Text kind="sectionLabelText">{title}</Text>
      <CardGrid
        collection={files}
        horizontalPadding={pageMargin}
        containerStyle={styles.cards}
        card={(file, { style }) => (
          <DeletableContentCard
            content={file}
            disabled={!onDelete}
            onDelete={() => onDelete?.(file)}
            style={style}
          />
        )}
      />
    </View>
  );

/**
 * Asks before something is deleted. While the phone is offline, it shows a message instead, and asks once the
 * connection is back.
 */
export function DeletePrompt(props: Omit<PromptModalProps, 'submitText' | 'isOpen'>) {
  const isOnline = useSub('online?') !== false;
  useEffect(() => {
    if (!isOnline) dispatch(['modal', 'message/offline']);
  }, [isOnline]);
  return <ClosablePromptModal {...props} isOpen={isOnline} submitText="DELETE" />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { paddingTop: 15 },
  files: { paddingHorizontal: pageMargin, paddingTop: 10 },
  cards: { marginBottom: -10 },
});
