import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { type Book, BookListApi } from './BookListApi';

export const bookList = defineScreen(
  NamespaceRegistry.screens.member.bookList,
  { courses: [] as Book[] },
  {
    steps: {
      loadScreenView: {
        call: BookListApi.loadScreenView,
        success: (_, { courses }) => ({ courses }),
      },
    },
  },
);
