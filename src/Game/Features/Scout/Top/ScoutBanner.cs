/*
 * Makes one entry of the scout list: a tappable picture and a frame that marks the selection. A
 * tap is passed on as the banner itself, so a listener has the scout and its place in the list at
 * hand. The banner does not select itself; its owner calls SetSelected.
 */
using R3;

namespace QV.Scout;

public sealed class ScoutBanner(int listIndex, ScoutObject data) : SceneView
{
    public static readonly Vector2 Natural = new(504, 189);

    readonly QVButton button = Area($"Banner{data.MasterInfo.Id}");
    readonly Image picture = Image("Picture", AssetDataLoad.GetGachaBannerImagePath(data.MasterInfo.Id));
    readonly Image frame = Image("Frame", Parts.Panel(27, 0), Tone.Lemon);

    public int ListIndex => listIndex;
    public ScoutObject ScoutData => data;
    public Observable<ScoutBanner> OnClickBanner => button.Taps.Select(_ => this);

    protected override SceneObject Build()
    {
        button.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
        button.Object.AddChild(frame.At(Fill, -7, -7));
        button.Object.AddChild(picture.At(Fill));
        return Group("Banner", button.At(Fill));
    }

    public void SetSelected(bool isSelected)
    {
        frame.Object.IsActive = isSelected;
        picture.Color = isSelected ? Color.White : new(0.8f, 0.82f, 0.9f);
    }
}
