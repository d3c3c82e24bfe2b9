import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logClickEvent } from '@/device/analytics';
import { AccordionHeading } from '@/ui';

interface ItemAccordionProps {
  sectionKey: string;
  heading: string;
  count: number;
  /** The item's list that the entries are taken from. */
  source: unknown;
  children: ReactNode;
}

/** Open while it has entries. What the user chose instead holds until the item brings a new list. */
export function ItemAccordion({ sectionKey, heading, count, source, children }: ItemAccordionProps) {
  const [choice, setChoice] = useState<{ source: unknown; isOpen: boolean }>();
  const isOpen = choice && choice.source === source ? choice.isOpen : count > 0;
  return (
    <View>
      <AccordionHeading
        title={heading}
        count={count}
        isOpen={isOpen}
        onPress={() => {
          logClickEvent(`asset-file-groups-${sectionKey}`);
          setChoice({ source, isOpen: !isOpen });
        }}
      />
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({ body: { paddingHorizontal: 15 } });
