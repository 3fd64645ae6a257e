using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleSelect;

/// <summary>An opponent's name on the plate of his difficulty, with one to three marks. Natural size 600 x 72.</summary>
public sealed class EventDoublesNpcNameController : SceneView
{
    static readonly string[] Plates = ["normal", "hard", "extra"];

    readonly ImageLoader nameBGImage = Picture("Plate");
    readonly Label nameText = Written("Name", Face.Number, Tone.Paper);
    readonly BossLevelMarks marks = new();

    public static IEnumerable<string> PlatePaths => Plates.Reverse().Select(AssetDataLoad.GetEventDoublesBaseNpcTypeImagePath);

    protected override SceneObject Build()
    {
        var root = Sized("NpcName", new(600, 72), nameBGImage.At(Fill), nameText.At(Fill), marks.At(Right, 30));
        nameText.Rect.Insets = (36, 9, 180, 9);
        return root;
    }

    /// <summary>A type without a difficulty keeps the plate and the marks that are shown.</summary>
    public void SetData(string name, ENpcType npcType)
    {
        nameText.Text = name;
        if (!Enum.IsDefined(npcType) || BossLevelMarks.LevelOf(npcType) is not (> 0 and var level))
            return;
        nameBGImage.LoadImage(AssetDataLoad.GetEventDoublesBaseNpcTypeImagePath(Plates[level - 1])).Forget();
        marks.Show(npcType);
    }
}
