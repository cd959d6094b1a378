import { randomUUID } from 'node:crypto';

import { perMember } from '../api.ts';
import type { Member } from '../members.ts';
import { type Activity, activities, showActivity } from './activities.ts';
import { type Resource, engine, onRemove, selfLink, wellnessId } from './engine.ts';

export interface Friendship extends Resource {
  from: Member;
  to: Member;
  accepted: boolean;
}

export interface Comment extends Resource {
  texto: string;
  idUsuarioCriacao: string;
  nomeUsuario: string;
  dataComentario: string;
}

/** A member's friendships. Both friends hold the same record. */
export const friendshipsOf = perMember((): Friendship[] => []);

function resource(kind: string): Resource {
  const id = randomUUID();
  return { id, links: [{ rel: 'self', href: `${engine}/${kind}/${id}` }] };
}

export function befriend(from: Member, to: Member, accepted = false): Friendship {
  const friendship = { ...resource('relations'), from, to, accepted };
  for (const side of [from, to]) friendshipsOf(side).push(friendship);
  return friendship;
}

export function end(friendship: Friendship): void {
  for (const list of [friendship.from, friendship.to].map(friendshipsOf))
    list.splice(list.indexOf(friendship), 1);
}

export function between(one: Member, other: Member): Friendship | undefined {
  return friendshipsOf(one).find(({ from, to }) => (from === one ? to : from) === other);
}

export function friendsOf(member: Member): Member[] {
  return friendshipsOf(member)
    .filter(({ accepted }) => accepted)
    .map(({ from, to }) => (from === member ? to : from));
}

/** A person as the viewer sees them, with the friendship between the two. */
export function showPerson(viewer: Member, person: Member) {
  const friendship = between(viewer, person);
  const asked = friendship?.from === viewer ? 'Solicitação Enviada' : 'Solicitação Recebida';
  return {
    id: wellnessId(person),
    nome: person.name,
    amigos: friendsOf(person).length,
    relacao: friendship && {
      id: friendship.id,
      links: friendship.links,
      status: friendship.accepted ? 'Amigo' : asked,
    },
  };
}

export function comment(writer: Member, texto: string, dataComentario: string): Comment {
  return {
    ...resource('comments'),
    texto,
    idUsuarioCriacao: wellnessId(writer),
    nomeUsuario: writer.name,
    dataComentario,
  };
}

const reactions = new WeakMap<Activity, { likes: Set<Member>; comments: Comment[] }>();

/**
 * The likes and comments of an activity. Activities with a text that exist from the start already have some
 * from friends.
 */
export function reactionsTo(owner: Member, activity: Activity & Resource) {
  const fans =
    activity.id.startsWith('moves-') && activity.comentario ? friendsOf(owner).slice(-2) : [];
  const found = reactions.get(activity) ?? {
    likes: new Set(fans),
    comments: fans
      .slice(-1)
      .map((fan) =>
        comment(
          fan,
          'Mandou bem! Na próxima eu vou junto.',
          `${activity.dataAtividade} ${activity.horarioAtividade}`,
        ),
      ),
  };
  reactions.set(activity, found);
  return found;
}

/**
 * The activities that the viewer may see. `privacidade` 0 is for the owner alone, 1 for friends, 2 for
 * everybody.
 */
export function visibleTo(viewer: Member, owner: Member) {
  const needed = owner === viewer ? 0 : between(viewer, owner)?.accepted ? 1 : 2;
  return activities.of(owner).filter(({ privacidade }) => Number(privacidade ?? 0) >= needed);
}

/** An activity with its likes, comments and author as the viewer sees them. */
export function showShared(viewer: Member, owner: Member, activity: Activity & Resource) {
  const { likes, comments } = reactionsTo(owner, activity);
  return {
    ...showActivity(owner, activity),
    usuario: showPerson(viewer, owner),
    curtidasAtividade: { quantidade: likes.size, curtidaUsuarioCorrente: likes.has(viewer) },
    quantidadeComentario: comments.length,
  };
}

onRemove((member, address) => {
  const friendship = friendshipsOf(member).find((one) => selfLink(one) === address);
  if (friendship) end(friendship);
  return !!friendship;
});

// A comment is removed by its writer, or by the activity's author.
onRemove((member, address) =>
  [member, ...friendsOf(member)].some((owner) =>
    activities.of(owner).some((activity) => {
      const comments = reactions.get(activity)?.comments ?? [];
      const index = comments.findIndex(
        (one) =>
          selfLink(one) === address &&
          (owner === member || one.idUsuarioCriacao === wellnessId(member)),
      );
      return index >= 0 && comments.splice(index, 1).length > 0;
    }),
  ),
);
