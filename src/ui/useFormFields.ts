import { useRef } from 'react';
import type { TextInput, View } from 'react-native';
import type { FormScrollViewRef } from './FormScrollView';
import type { TextFieldProps } from './TextField/TextField';
import type { HasInnerView } from './useScrollToRow';

export interface FormFields<Name extends string> {
  /** Props for a `TextField`. With `next`, the return key moves the focus to the field `next`. */
  propsOf: (name: Name, next?: Name) => TextFieldProps & { onSubmitEditing?: () => void };
  focus: (name: Name) => void;
  /** Scrolls the page until the field is at the top. Forms use this to show the first field with an error. */
  scrollTo: (name: Name) => void;
}

/** Gives access to the fields of a form by their names. Pass `pageRef` to the form's `FormScrollView`. */
export function useFormFields<Name extends string>() {
  const pageRef = useRef<FormScrollViewRef>(null);
  const inputs = useRef(new Map<Name, TextInput | null>());
  const holders = useRef(new Map<Name, View | null>());

  const focus = (name: Name) => inputs.current.get(name)?.focus();
  const fields: FormFields<Name> = {
    propsOf: (name, next) => ({
      ref: input => void inputs.current.set(name, input),
      holderRef: holder => void holders.current.set(name, holder),
      ...(next && { returnKeyType: 'next', submitBehavior: 'submit', onSubmitEditing: () => focus(next) }),
    }),
    focus,
    scrollTo: name => {
      // Measure in the next frame, because new error messages above the field can still move the field.
      requestAnimationFrame(() => {
        const content = (pageRef.current as HasInnerView | null)?.getInnerViewRef();
        if (content)
          holders.current.get(name)?.measureLayout(content, (_x, y) => pageRef.current?.scrollTo({ y }));
      });
    },
  };
  return { pageRef, fields };
}
