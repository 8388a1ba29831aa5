import type { FormPart } from '#/platform/formData/types';

/** A form with files whose parts keep their order. It can be stored as JSON and made again from that. */
export class FormBody {
  _parts: FormPart[] = [];

  append(name: string, value: unknown) {
    this._parts.push([name, value]);
  }

  static from(stored: { _parts: FormPart[] }): FormBody {
    const form = new FormBody();
    for (const [name, value] of stored._parts) form.append(name, value);
    return form;
  }

  /** Also true for a form's stored record. */
  static isForm(body: unknown): body is FormBody {
    return typeof body === 'object' && body !== null && Array.isArray((body as FormBody)._parts);
  }
}
