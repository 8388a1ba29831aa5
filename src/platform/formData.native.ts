import type { ToFormData } from './formData.types';

export const toFormData = (async (parts) => {
  const form = new FormData();
  for (const [name, value] of parts)
    if (value !== null && value !== undefined) form.append(name, value as string);
  return form;
}) satisfies ToFormData;
