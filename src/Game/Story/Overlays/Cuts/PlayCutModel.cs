namespace QV.ADV;

/// <summary>The arguments of one "playCut". Characters are given by number; 0 is nobody.</summary>
public sealed class PlayCutModel(CommandData command)
{
    /// <summary>Below 1 picks one of the acting character's special techniques.</summary>
    public int MotionId { get; } = command.HasCutMotionId() ? command.GetCutMotionId() : 0;
    public int ActionCharaId { get; } = command.HasMainCharaId() ? command.GetMainCharaId() : 0;
    public int ActionAssistCharaId { get; } = command.HasFriendCharaId() ? command.GetFriendCharaId() : 0;
    public int BlockCharaId { get; } = command.HasBlockCharaId() ? command.GetBlockCharaId() : 0;
    public int BlockAssistCharaId { get; } = command.HasBlockAssistCharaId() ? command.GetBlockAssistCharaId() : 0;

    /// <summary>The acting character plays as goalkeeper.</summary>
    public bool IsGoleiro { get; } = command.HasGoleiroFlag() && command.GetGoleiroFlag();

    /// <summary>Fractions of the cut's length; -1 when not given.</summary>
    public float StartTime { get; } = command.HasCutStartTime() ? command.GetCutStartTime() : -1;
    public float EndTime { get; } = command.HasCutEndTime() ? command.GetCutEndTime() : -1;

    /// <summary>Unlike the others, this is a whole card id.</summary>
    public int CaptainCharaId { get; } = command.HasCaptainCharaId() ? command.GetCaptainCharaId() : 0;

    /// <summary>The last frame stays on the screen until the next cut.</summary>
    public bool ContinuePlayCut { get; } = command.HasContinuePlayCut() && command.GetContinuePlayCut();
    public float CutSceneCameraDepth { get; } = command.HasCutSceneCameraDepth() ? command.GetCutSceneCameraDepth() : 18;

    /// <summary>The id names a cut of the matches; otherwise one that was made for a story.</summary>
    public bool IsCommonCut { get; } = !command.HasCommonCutFlag() || command.GetCommonCutFlag();
    public int BallId { get; } = command.HasBallId() ? command.GetBallId() : 99;

    public bool IsCaptainChara(int cardId) => cardId == CaptainCharaId;
}
