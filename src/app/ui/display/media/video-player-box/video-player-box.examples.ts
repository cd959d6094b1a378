import { Component } from '@angular/core';

import { VideoPlayerBoxComponent } from './video-player-box-component';

@Component({
  selector: 'video-player-box-examples',
  imports: [VideoPlayerBoxComponent],
  host: { class: 'ui-stack' },
  template: `
    <video-player-box urlVideo="/videos/respirar.mp4" />
    <video-player-box urlVideo="https://youtu.be/respirar" />
    <video-player-box urlVideo="data:video/mp4," />
  `,
})
export default class VideoPlayerBoxExamples {}
