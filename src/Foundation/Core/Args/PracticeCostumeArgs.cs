namespace QV;

/// <param name="CharaId">Who is shown first.</param>
public sealed record PracticeCostumeArgs(int CharaId = 0) : SceneArgs;
