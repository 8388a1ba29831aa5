import { expect, test, vi } from 'vitest';

import { files } from '#/platform/files';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { handSaveImage } from './handSaveImage';

test('a drawing is kept on the device and sent; a full device is told', async () => {
  const write = vi.spyOn(files, 'writeBase64').mockResolvedValue();
  const upload = vi.spyOn(HomeworkOfflineProcessor, 'uploadFile');
  upload.mockImplementation((_homework, _type, _unit, _file, onDone) =>
    onDone({ virtualPath: '~/fs/5.png' }),
  );
  const unit = { unitType: 'PSLX1', props: { ownerId: 'h', unitId: 'u' } } as never;
  const told = vi.fn();
  await handSaveImage(unit, 5, 'AAAA', told);
  const path = `${files.documentsPath}/fs/temp/homeworks/PSLX1/draw5.png`;
  expect(write).toHaveBeenCalledWith(path, 'AAAA');
  // Its copy can be seen without a network.
  expect(write).toHaveBeenCalledWith(`${files.documentsPath}/fs/5.png`, 'AAAA');
  const file = { uri: `file://${path}`, type: 'multipart/form-data', name: path };
  expect(upload.mock.calls[0]?.slice(0, 4)).toEqual(['h', 0, 'u', file]);

  const error = new Error('full');
  write.mockRejectedValueOnce(error);
  await handSaveImage(unit, 5, 'AAAA', told);
  expect(told.mock.calls).toEqual([[{ virtualPath: '~/fs/5.png' }], [{ error }]]);
});
