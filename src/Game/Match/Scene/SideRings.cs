using Art.World3D;
using QV.Chara;
using QV.CutScene;

namespace QV.Match;

/// <summary>
/// A ring at each player's feet, in his side's colour on the score board. Everybody wears the kit of his own school, so shirts
/// alone do not tell the sides.
/// </summary>
sealed class SideRings(CutSceneGeneratorManager generator, IEnumerable<BasePlayerData> members)
{
    const float Radius = 0.5f;

    readonly GroundRing[] rings =
    [
        .. from member in members
        from body in (SceneObject?[])[generator.GetCharaInstance(member), generator.GetExtraCharaInstance(member)]
        where body != null
        let color = SideLook.Of(member.TeamId == BasePlayerData.UserTeamId).Main
        select body.Get<CharaBody>()!.Animator[Bone.Hips].Add(new GroundRing(Radius, color)),
    ];

    public void Show(bool isShown)
    {
        foreach (var ring in rings)
            ring.IsEnabled = isShown;
    }
}
