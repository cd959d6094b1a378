import { Component } from '@angular/core';

/** The plain elements that most pages are made of. Each heading names their classes. */
@Component({
  selector: 'parts-examples',
  host: { class: 'ui-stack' },
  template: `
    <section class="ui-section">
      <div class="ui-section-head">
        <h2>ui-section, ui-section-head</h2>
        <a class="ui-link" href="#">ui-link</a>
      </div>
      <p class="ui-muted ui-small">ui-muted ui-small</p>
    </section>

    <section class="ui-section">
      <h2>ui-list, ui-row</h2>
      <div class="ui-list">
        <button type="button" class="ui-row">
          <i class="fal fa-file-alt" aria-hidden="true"></i>
          <span class="ui-row-text">
            <span class="ui-row-title">ui-row-text, ui-row-title</span>
            <span class="ui-row-note">ui-row-note</span>
          </span>
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
        <div class="ui-row">
          <span class="ui-row-text ui-row-title">Mensalidade</span>
          <span class="ui-row-value ui-number">ui-row-value</span>
        </div>
      </div>
    </section>

    <section class="ui-section">
      <h2>ui-card, ui-notice, ui-badge</h2>
      <article class="ui-card">
        <h3>ui-card</h3>
        <p>Guia 4512 <span class="ui-badge">ui-badge</span></p>
      </article>
      <p class="ui-notice is-warning">
        <i class="fal fa-paperclip" aria-hidden="true"></i><span>ui-notice is-warning</span>
      </p>
    </section>

    <section class="ui-section">
      <h2>ui-actions, ui-button</h2>
      <div class="ui-actions">
        <button type="button" class="ui-button">ui-button</button>
        <button type="button" class="ui-button is-quiet">ui-button is-quiet</button>
        <button type="button" class="ui-button is-outline">ui-button is-outline</button>
        <button type="button" class="ui-button is-text">ui-button is-text</button>
      </div>
    </section>
  `,
})
export default class PartsExamples {}
