import { caminhosBemEstar as paths } from '#core/config/caminhos';
import { lerDia } from '#core/text/dia';
import { Refusal } from '../api.ts';
import { day } from '../dates.ts';
import type { Member } from '../members.ts';
import { qrCodePng } from '../qr-code.ts';
import type { Activity } from '../wellness/activities.ts';
import { engineArea, selfLink, wellnessId } from '../wellness/engine.ts';
import { now, pageOf } from '../wellness/pages.ts';
import {
  type Comment,
  befriend,
  between,
  comment,
  end,
  friendsOf,
  friendshipsOf,
  reactionsTo,
  showPerson,
  showShared,
  visibleTo,
} from '../wellness/social.ts';

const ACTIVITY = 'zad-iziro/atividades/:id';

const folded = (text = '') => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase().trim();
const start = (activity: Activity) =>
  `${lerDia(activity.dataAtividade)} ${activity.horarioAtividade}`;

/** Friendships between members, and what they see of and say to each other. */
const wellnessSocial = engineArea(({ get, post, put, open, people }) => {
  // Each member is a friend of the next one in the list, and has a friend request from the one after that.
  people.forEach((member, index) => {
    for (const step of [1, 2]) {
      const other = people[(index + step) % people.length];
      if (other !== member && !between(member, other)) befriend(other, member, step === 1);
    }
  });

  open.get('img-app/convite/:file', () => {
    const png = Buffer.from(qrCodePng('Vestra'), 'base64');
    return new Response(png, { headers: { 'content-type': 'image/png' } });
  });

  function person(id: string): Member {
    const found = people.find((one) => wellnessId(one) === id);
    if (!found) throw new Refusal('Pessoa não encontrada.');
    return found;
  }

  function timeline(viewer: Member, owners: Member[]) {
    return owners
      .flatMap((owner) => visibleTo(viewer, owner).map((one) => showShared(viewer, owner, one)))
      .sort((a, b) => start(b).localeCompare(start(a)));
  }

  function allReactions(viewer: Member) {
    return people.flatMap((owner) =>
      visibleTo(viewer, owner).map((activity) => ({ activity, ...reactionsTo(owner, activity) })),
    );
  }

  function reactions(viewer: Member, id: string) {
    const found = allReactions(viewer).find(({ activity }) => activity.id === id);
    if (!found) throw new Refusal('Atividade não encontrada.');
    return found;
  }

  const listed = (viewer: Member, list: Iterable<Member>) =>
    [...list].map((one) => showPerson(viewer, one));

  get(paths.feed, ({ member, query }) =>
    pageOf(timeline(member, [...friendsOf(member), member]), query),
  );
  get('zad-iziro/social/usuarios/:id/atividades', ({ member, params, query }) =>
    pageOf(timeline(member, [person(params.id)]), query),
  );
  get(`${paths.pontuacaoAmigo}/:id`, ({ params }) => [
    { data: day(), pontuacao: 560 + ((person(params.id).id * 67) % 300) },
  ]);

  get(paths.amigos, ({ member, query }) => pageOf(listed(member, friendsOf(member)), query));
  get(paths.pessoas, ({ member, query }) => {
    const found = people.filter(
      (one) => one !== member && folded(one.name).includes(folded(query.termo)),
    );
    return pageOf(listed(member, found), query);
  });

  const received = (member: Member) =>
    friendshipsOf(member).filter(({ to, accepted }) => to === member && !accepted);
  get(paths.solicitacoes, ({ member }) => ({
    resultados: listed(
      member,
      received(member).map(({ from }) => from),
    ),
  }));

  post<{ idUsuario: string }>(paths.solicitacoes, ({ member, body }) => {
    const other = person(body.idUsuario);
    if (other === member || between(member, other))
      throw new Refusal('Já existe uma solicitação entre vocês.');
    befriend(member, other);
    return showPerson(member, other).relacao;
  });

  put<{ idRelacao: string; aceita: boolean }>(paths.solicitacoes, ({ member, body }) => {
    const request = received(member).find(({ id }) => id === body.idRelacao);
    if (!request) throw new Refusal('Esta solicitação não está mais pendente.');
    if (body.aceita) request.accepted = true;
    else end(request);
    return true;
  });

  get(`${ACTIVITY}/curtidas`, ({ member, params, query }) =>
    pageOf(listed(member, reactions(member, params.id).likes), query),
  );
  post(
    `${ACTIVITY}/curtir`,
    ({ member, params }) => !!reactions(member, params.id).likes.add(member),
  );
  post(`${ACTIVITY}/descurtir`, ({ member, params }) => {
    reactions(member, params.id).likes.delete(member);
    return true;
  });

  get('zad-iziro/comentarios', ({ member, query }) => ({
    data:
      allReactions(member).find(
        ({ activity }) => query.recurso === `${selfLink(activity)}/comments`,
      )?.comments ?? [],
  }));

  // The link of a new comment names the comments of its activity; that of an edited comment names the comment
  // itself.
  post<Partial<Comment>>(paths.comentarios, ({ member, body }) => {
    const texto = body.texto?.trim();
    if (!texto) throw new Refusal('Escreva um comentário.');
    const target = body.links?.find(({ rel }) => rel?.endsWith('#comments'))?.href;
    for (const { activity, comments } of allReactions(member)) {
      const own = comments.find(
        (one) => selfLink(one) === target && one.idUsuarioCriacao === wellnessId(member),
      );
      if (own) return Object.assign(own, { texto });
      if (target !== `${selfLink(activity)}/comments`) continue;
      comments.unshift(comment(member, texto, now()));
      return comments[0];
    }
    throw new Refusal('Não foi possível guardar o comentário.');
  });
});
export default wellnessSocial;
