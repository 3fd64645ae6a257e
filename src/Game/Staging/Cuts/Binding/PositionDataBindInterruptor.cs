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
        if (group.GoleiroData is { Member: var keeper })
            group.Members[0] = new(keeper, generator.GetCharaInstance(keeper));
    }
}
