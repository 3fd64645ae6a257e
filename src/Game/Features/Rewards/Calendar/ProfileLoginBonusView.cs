/*
 * Lays out the calendar scene and exposes its pieces for the presenter to fill. Build stacks the
 * background, the speaker's column, the front group with lists and speech, and the dialog layer.
 */
using QV.Home;
using QV.Home.LoginBonus;

namespace QV.ProfileLoginBonus;

public sealed class ProfileLoginBonusView : SceneView
{
    public readonly ImageLoader Background = Picture("Background");
    /// <summary>
    /// Ten slots in 5 columns make 2 rows: 5 × (198 + 12) - 12 + 60 = 1098 wide and 540 high, the
    /// size given in Build.
    /// </summary>
    public readonly LoginBonusListView Days = new(10, 5, new(198, 234)) { IsDoStampAnimation = false };
    public readonly TotalDayLoginBonusView Total = new();
    public readonly LoginBonusSpeaker Speaker = new(null, order: 1) { ChangesLine = true };
    public readonly LoginBonusDialog RewardDialog = new();

    protected override SceneObject Build()
    {
        // The list takes no hits by default, so without this its days could not be tapped.
        Days.Visibility.TakesHits = Total.Visibility.TakesHits = true;
        var stage = Group(
            "Stage",
            Days.At(TopRight, 60, 192, 1098, 540),
            Total.At(TopRight, 60, 756, 1098, 186),
            Speaker.Speech.At(BottomLeft, 54, 96, 672, 204)
        );
        return Group(
            "ProfileLoginBonus",
            FullPicture.Of(Background),
            Group("Column", Speaker.At(BottomLeft, 30, 0, 690, 960)).At(Center, w: 1920),
            Group("Front", stage.At(Center, 0, 0, 1920, 1080)).With(new Canvas { Order = 2 }),
            DialogLayer(RewardDialog)
        );
    }
}
