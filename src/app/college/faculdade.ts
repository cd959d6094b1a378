/** The college's content is asked for by this id, in whichever app it is shown. */
export const ID_TENANT_FACULDADE = 23;
