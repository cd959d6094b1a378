import { demand } from './answers.ts';
import type { PluginError } from './bridge.ts';
import { question } from './front.ts';
import { drawFace } from './picture.ts';
import { state } from './state.ts';

/** The web view asks the member for the camera; a machine without one gets a drawn face that moves. */
export function installLiveCamera(): void {
  // Android's can't be asked what the member has allowed, and an iPhone's soon forgets it.
  if (state.platform === 'android') Reflect.deleteProperty(Navigator.prototype, 'permissions');
  else Permissions.prototype.query = async () => ({ state: 'prompt' }) as PermissionStatus;
  const { mediaDevices } = navigator;
  // Only secure pages have them.
  if (!mediaDevices) return;
  const getUserMedia = mediaDevices.getUserMedia.bind(mediaDevices);
  mediaDevices.getUserMedia = async (options) => {
    if (options?.video) {
      await question('camera', state.answers.camera);
      try {
        demand(
          'camera',
          ['Permission denied', 'NotAllowedError'],
          ['Could not start video source', 'NotReadableError'],
        );
      } catch (error) {
        const { message, code } = error as PluginError;
        throw new DOMException(message, code);
      }
    }
    try {
      return await getUserMedia(options);
    } catch (error) {
      if ((error as DOMException).name === 'NotFoundError' && options?.video) return drawnCamera();
      throw error;
    }
  };
}

function drawnCamera(): MediaStream {
  const canvas = document.createElement('canvas');
  canvas.width = 480;
  canvas.height = 640;
  const stream = canvas.captureStream(15);
  const draw = (time: number) => {
    const context = canvas.getContext('2d');
    if (context) drawFace(context, Math.sin(time / 700) * 30);
    if (stream.active) requestAnimationFrame(draw);
  };
  draw(0);
  return stream;
}
