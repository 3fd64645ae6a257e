/*
 * Places the ball on the minimap; a null picture keeps the former one.
 */
namespace QV.ADV;

public sealed class AdvMinimapBallActor : AdvMinimapActorBase
{
    protected override SceneObject Build() => Actor("Ball", 42, Parts.Ball);

    public void SetData(AdvMinimapBallActorData data)
    {
        Icon = data.Icon ?? Icon;
        Position = data.Position;
    }
}
