// The fake camera keeps no photos.
export { keepLatePhoto, keepPhoto } from './photoLibrary.web';
