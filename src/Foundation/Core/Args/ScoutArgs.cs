using static QV.QVConstants.App.Scout;

namespace QV;

public sealed record ScoutTopArgs(TabType Tab = TabType.None) : SceneArgs;

/// <summary>For the scenes "ScoutEffect" and "ScoutResult".</summary>
public sealed record ScoutDrawArgs(ScoutExecApiData? Draw = null, TabType Tab = TabType.None) : SceneArgs;

/// <summary>A scout that is offered: the server's row and its master data.</summary>
public sealed record ScoutObject(ScoutListResultResponseVO ApiInfo, GashaMaster MasterInfo)
{
    public IReadOnlyList<GashaConditionMaster> ConditionMasterInfo { get; } =
    [.. DatabaseManager.Instance.GashaConditionMasterTable.Rows.Where(row => row.GroupId == ApiInfo.gasha_id)];

    public bool IsGuaranteed => ConditionMasterInfo.Any(static row => row.GuaranteedNum != 0);
}

/// <summary>An executed draw.</summary>
/// <param name="HeldBefore">Limit breaks by card id before the draw; the answer has changed the player's cards since.</param>
public sealed record ScoutExecApiData(
    ScoutObject ScoutInfo,
    GashaConditionMaster RotInfo,
    ScoutExecActionResponseVO ResponseDo,
    IReadOnlyDictionary<int, int> HeldBefore
)
{
    /// <summary>True if the player may draw again before the result is final.</summary>
    public bool IsRedraw => RotInfo.IsRetry > 0;
}
