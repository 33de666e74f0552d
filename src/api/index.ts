export { backend as default } from './client';
export { request } from './request';
export { uploadFile, uploadImageFile } from './uploads';
