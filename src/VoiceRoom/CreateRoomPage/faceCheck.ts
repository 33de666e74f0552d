import { volcengineCertCertToken, volcengineCertResult } from '#/api/counsellors';
import { nativeMethod } from '#/shell/nativeCalls';

interface Capture {
  images?: { image_best?: unknown } | null;
  algorithm_base_resp?: { status_code?: string | number } | null;
  facelive_info?: unknown;
}

interface FaceAnswer {
  errorCode?: string | number;
  errorMsg?: string;
  jsonData?: Capture | null;
}

/** The server gets the best picture and the verdict; the rest of the recording stays on the phone. */
const reportOf = ({ facelive_info: _, images, ...capture }: Capture, result: boolean) =>
  JSON.stringify({
    ...capture,
    ...(images && { images: { image_best: images.image_best } }),
    result,
  });

/** One attempt to show that the counsellor sits in front of the phone. */
export async function checkFace() {
  const certificate = await volcengineCertCertToken();
  if (!certificate?.credential || !certificate.certToken) throw new Error('鉴权失败');
  const { sessionToken, accessKeyId, secretAccessKey } = certificate.credential;
  const { bytedToken, clientConfig } = certificate.certToken;

  const { errorCode, errorMsg, jsonData } = await nativeMethod<FaceAnswer>('startFaceLive', {
    stsToken: sessionToken,
    accessKey: accessKeyId,
    secretAccessKey,
    bytedToken,
    clientConfig,
  });
  const passed = String(errorCode) === '0';
  if (jsonData) {
    const resultJson = reportOf(jsonData, passed);
    // A lost report means only that the server asks again next time.
    volcengineCertResult({ bytedToken, clientConfig, resultJson }).catch(() => {});
  }
  return {
    passed,
    isCameraBlocked: String(errorCode) === '-3003',
    statusCode: String(jsonData?.algorithm_base_resp?.status_code),
    errorMsg,
  };
}
