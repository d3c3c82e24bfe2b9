import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logClickEvent } from '@/device/analytics';
import { AccordionHeading } from '@/ui';

interface ItemAccordionProps {
  sectionKey: string;
  heading: string;
  count: number;
  /** The loaded list that the entries come from. A new list resets whether the section is open. */
  source: unknown;
  children: ReactNode;
}

/**
 * A section that is open if it has entries. If the user opens or closes it, that choice lasts until a new
 * list is loaded.
 */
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
