import { randomUUID } from 'node:crypto';
import { extname, posix } from 'node:path';

import app from '../app.json';
import { countries } from './school/countries';
import { Refusal, type Routes, type Subject, text } from './service';
import { webSocket } from './sockets';

const ADMINISTRATOR = 'admin';

/** Says back what it hears. */
const echo = webSocket((socket) => socket.on('message', (data) => socket.send(String(data))));

/** Keeps what it gets: there is nothing to answer. */
const TAKEN = { isOpen: true, answer: () => null } as const;

/** What belongs to no subject of its own: the start, the device, files and settings. */
export const general = (() => {
  /** The newest app that the service announces. */
  let latestVersion = app.expo.version;

  const routes: Routes = {
    /** Give back what they are sent, the second to anybody. */
    '/sandbox/echo': { isOpen: true, isCached: true, answer: ({ fields }) => fields },
    '/sandbox/echo/:id': { write: (response, { fields }) => response.end(JSON.stringify(fields)) },

    /** The settings with which the app starts; each replaces the app's own of that name. */
    '/app/load': { isOpen: true, answer: ({ url, settings }) => settings(url) },
    '/mobile/app/loadscreenview': {
      answer: ({ account }) => ({ offlineEnabled: true, recordConfig: account.recordSetting }),
    },
    '/web/app/getcountrycode': { isOpen: true, answer: () => 'US' },
    '/default/getcountrycode': { isOpen: true, answer: () => countries },

    '/default/registerappsubscription': {
      answer: ({ push, fields, account, signIn }) => push.register(text(fields.id), account.id, signIn),
    },
    '/default/unregisterappsubscription': {
      answer: ({ push, fields }) => push.unregister(text(fields.id)),
    },

    '/mobile/me/language/save': {
      answer: ({ account, fields }) => {
        account.language = fields.code === 'zh' ? 'zh' : 'en';
      },
    },
    '/mobile/me/usersetting/getrecordconfig': { answer: ({ account }) => account.recordSetting },
    '/mobile/me/usersetting/setrecordconfig': {
      answer: ({ account, fields }) => {
        for (const name of Object.keys(account.recordSetting))
          if (name in fields) account.recordSetting[name] = fields[name];
      },
    },

    /** A form may say where its file shall lie; a new photo is sent before there is an account. */
    '/common/file/upload': {
      isOpen: true,
      answer: ({ parts = [], fields, uploads, url }) => {
        const file = parts.find(({ name, fileName }) => name === 'fileData' && fileName !== undefined);
        if (!file) throw new Refusal(1, 'The form holds no file.');
        const folder = text(fields.uploadPath) || `~/fs/tables/${text(fields.table)}/${text(fields.field)}/`;
        const name = text(fields.fileName) || randomUUID();
        const path = posix.normalize(`${folder}${name}${extname(file.fileName ?? '') || '.wav'}`);
        if (!path.startsWith('~/fs/')) throw new Refusal(1, 'The file may not lie there.');
        uploads.set(path.slice(1), file.bytes);
        return { virtualPath: path, absoluteUrl: url + path.slice(1) };
      },
    },

    '/web/admin/error/details/add': TAKEN,
  };

  const settings = (url: string) => {
    const latest = { latestVersion, downloadLink: url };
    return {
      apiEndPoint: url,
      fileServerEndPoint: `${url}/`,
      siteBase: url,
      adminUserId: ADMINISTRATOR,
      wechatAppId: 'sandbox',
      isAppUnderReview: false,
      androidAppDownloadLink: url,
      iosAppDownloadLink: url,
      latestApps: { androidApp: latest, iosApp: latest },
      offlineEnabled: true,
    };
  };

  const controls = {
    /** Announces a newer app. */
    announceVersion(version: string) {
      latestVersion = version;
    },
  };
  return { routes, settings, controls, sockets: { '/sandbox/echo': echo } };
}) satisfies Subject;
