import { playGalleryGame } from './game';

globalThis.gameOfGallery = playGalleryGame();
