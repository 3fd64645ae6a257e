using QV.Anim2D;

namespace QV.Home.LoginBonus;

/// <summary>Shows one character in a scene, with lips that follow the voice.</summary>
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
