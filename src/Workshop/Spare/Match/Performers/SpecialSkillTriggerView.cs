namespace QV.Match;

/// <summary>A still cut-in of a special skill: the card's picture and the technique's name. The match uses the animated one.</summary>
public sealed class SpecialSkillTriggerView : SceneView
{
    readonly ImageLoader charaImage = Picture("Still");
    readonly TextPlate skillName = Band("SkillName");

    protected override SceneObject Build() =>
        Group("SpecialSkillTrigger", charaImage.At(Fill), skillName.At(BottomLeft, 12, -24, h: 66)).At(TopRight, 48, 48, 576, 324);

    public Task Show(int cardId, string techniqueName)
    {
        skillName.Text = techniqueName;
        return charaImage.LoadImage(AssetDataLoad.GetCardStillAImagePath(cardId, 1));
    }
}
