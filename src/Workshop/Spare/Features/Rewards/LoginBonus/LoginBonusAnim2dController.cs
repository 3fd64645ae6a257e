using QV.Anim2D;

namespace QV.Home.LoginBonus;

/// <summary>Stands one fixed character in a scene, with a mouth that follows the voice.</summary>
public sealed class LoginBonusAnim2dController(int characterId) : SceneView
{
    readonly Anim2DCharacterController figure = new(order: 1);

    protected override SceneObject Build() => Group("LoginBonusAnim2d", figure.At(Fill));

    protected override void OnStarted()
    {
        figure.SetLipSyncParameter(true);
        figure.OnInitializedAsync(characterId, 1).Forget();
    }
}
