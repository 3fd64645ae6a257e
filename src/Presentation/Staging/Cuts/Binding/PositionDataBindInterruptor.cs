namespace QV.CutScene;

/// <summary>A component of a cut motion that may change the bind data before members are assigned to slots.</summary>
public interface IDataBindInterruptor
{
    void Interrupt(CutBindData bindData, CutMotionInfo motionInfo, CutSceneData cutSceneData, CutSceneGeneratorManager generator);
}

/// <summary>Puts the goalkeeper in the place of the main character.</summary>
public sealed class PositionDataBindInterruptor : Component, IDataBindInterruptor
{
    public void Interrupt(CutBindData bindData, CutMotionInfo motionInfo, CutSceneData cutSceneData, CutSceneGeneratorManager generator)
    {
        var group = motionInfo.IsOpponent ? bindData.BlockTeam : bindData.ActionTeam;
        if (group.GoleiroData is not { Member: var keeper })
            return;
        // In a side of two the keeper would otherwise throw the ball to himself.
        if (group.Members is [var main, var second] && second.Member == keeper)
            group.Members[1] = main;
        group.Members[0] = new(keeper, generator.GetCharaInstance(keeper));
    }
}
