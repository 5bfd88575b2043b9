// The fake camera keeps no photos.
export { keepLatePhoto, keepPhoto, markCamera } from './photoLibrary.web';
