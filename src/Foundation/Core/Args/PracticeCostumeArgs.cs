namespace QV;

/// <param name="CharaId">The character that is shown first.</param>
public sealed record PracticeCostumeArgs(int CharaId = 0) : SceneArgs;
