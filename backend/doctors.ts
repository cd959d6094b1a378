import { type Api, type Area, Refusal } from './api.ts';

/** Answers an area's calls for cooperated doctors only. Calls without a session stay open to all. */
export function forDoctors(area: Area): Area {
  const guarded =
    (declare: Api['get']): Api['get'] =>
    <Body>(...[path, answer]: Parameters<typeof declare<Body>>) =>
      declare<Body>(path, (call) => {
        if (!call.member.crm) throw new Refusal('Este serviço é exclusivo de médicos cooperados.');
        return answer(call);
      });
  return (api) =>
    area({ ...api, get: guarded(api.get), post: guarded(api.post), delete: guarded(api.delete) });
}
