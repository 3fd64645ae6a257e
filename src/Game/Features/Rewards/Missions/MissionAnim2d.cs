using QV.Anim2D;
using R3;

namespace QV.Home.Mission;

/// <summary>The character beside a list, who is swapped when asked.</summary>
/// <param name="order">Of his canvas.</param>
public sealed class MissionAnim2d(int order = CanvasOrder.Figures) : SceneView
{
    const int DefaultCostumeId = 1;
    const float DelayShowTime = 0.2f;
    readonly Anim2DCharacterController figure = new(order);

    public Observable<Unit> Anim2DClickAsObservable() => figure.OnPointerDownAsObservable();

    protected override SceneObject Build() => Group("MissionAnim2d", figure.At(Fill));

    /// <summary>Ends when his model is ready or cannot be loaded; he then stays hidden.</summary>
    public async Task ShowAnim2dModelByMissionType(int charaId, bool showImmediately = false)
    {
        if (charaId == figure.Anim2DdCharaId)
            return;
        figure.SetRawImage(false);
        await figure.OnInitializedAsync(charaId, DefaultCostumeId).WaitAsync(Lifetime);
        figure.SetLipSyncParameter(true);
        Run(async token =>
        {
            await Wait.Seconds(showImmediately ? 0 : DelayShowTime, token);
            figure.SetRawImage(true);
        });
    }

    public void Act(CharacterVoiceMaster line) => figure.Act(line);
}
