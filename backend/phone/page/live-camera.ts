import { demand } from './answers.ts';
import type { PluginError } from './bridge.ts';
import { question } from './front.ts';
import { drawFace } from './picture.ts';
import { state } from './state.ts';

/**
 * Lets the page's camera ask the member first, as a phone's web view does. On a machine without a camera it
 * shows a drawn face that moves.
 */
export function installLiveCamera(): void {
  // Android's web view has no `navigator.permissions`, and an iPhone's soon forgets what the member has
  // allowed.
  if (state.platform === 'android') Reflect.deleteProperty(Navigator.prototype, 'permissions');
  else Permissions.prototype.query = async () => ({ state: 'prompt' }) as PermissionStatus;
  const { mediaDevices } = navigator;
  // Only pages under HTTPS or localhost have `mediaDevices`.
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
