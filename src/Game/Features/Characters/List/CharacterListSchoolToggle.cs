namespace QV.Chara;

/// <summary>The crest on a school's tab. It is white while the tab is on.</summary>
public sealed class CharacterListSchoolToggle(Toggle toggle, int schoolId) : SceneView
{
    readonly Image logo = Image("Logo", AssetDataLoad.GetCommonTeamlogoMediumImagePath(schoolId));
    readonly Image whiteLogo = Image("WhiteLogo", AssetDataLoad.GetCommonTeamlogoMediumWhiteImagePath(schoolId));

    protected override SceneObject Build() => Group("Crest", logo.At(Fill), whiteLogo.At(Fill));

    protected override void OnStarted()
    {
        Show(toggle.IsOn);
        On(toggle.Changes, Show);
    }

    void Show(bool isOn)
    {
        whiteLogo.Object.IsActive = isOn;
        logo.Object.IsActive = !isOn;
    }
}
