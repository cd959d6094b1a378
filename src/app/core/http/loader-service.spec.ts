import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';

import { environment } from '#core/config/environment';
import { singular } from '../../../../tenants/singular';
import { LoaderService } from './loader-service';

it('leaves a page without its sign, and nobody with an error, when the sign does not come', async () => {
  Object.assign(environment, singular);
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const erro = new TypeError('Failed to fetch dynamically imported module');
  const create = () => Promise.reject(erro);
  TestBed.configureTestingModule({
    providers: [{ provide: LoadingController, useValue: { create } }],
  });
  const service = TestBed.inject(LoaderService);
  service.initializeLoader();
  service.show();
  await vi.waitFor(() => expect(warn).toHaveBeenCalledWith(erro));
});
