namespace QV.CutScene;

/// <summary>Lets the captain and the main character change places, for cuts in which the captain speaks to the others.</summary>
public sealed class CaptainBindInterruptor : Component, IDataBindInterruptor
{
    public void Interrupt(CutBindData bindData, CutMotionInfo motionInfo, CutSceneData cutSceneData, CutSceneGeneratorManager generator)
    {
        var members = (motionInfo.IsOpponent ? bindData.BlockTeam : bindData.ActionTeam).Members;
        int captain = members.FindIndex(static entry => entry.Member.IsCaptain);
        if (captain > 0)
            (members[0], members[captain]) = (members[captain], members[0]);
    }
}
