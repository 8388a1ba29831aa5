/** Whether something failed since the device has no room left. Systems and browsers say so in words only. */
export const isFull = (error: unknown) => /quota|\bfull\b|\b(no|enough|of) space\b/i.test(String(error));
