import { type AbstractControl, FormControl } from '@angular/forms';

/** Whether a control, or any inside it, must be filled in. */
export function hasRequiredField(control: AbstractControl): boolean {
  if (control.validator?.(new FormControl())?.['required']) return true;
  const filhos = (control as { controls?: AbstractControl[] | Record<string, AbstractControl> })
    .controls;
  return Object.values(filhos ?? {}).some(hasRequiredField);
}
