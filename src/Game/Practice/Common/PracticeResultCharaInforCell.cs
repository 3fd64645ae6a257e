namespace QV.Practice;

/// <summary>A character's practice points, what a course added to them, and his pairs.</summary>
public sealed record PracticeResultCharaInforCellData(
    int CharaId,
    int SkillValue,
    int GetSkillValue,
    IReadOnlyList<PracticeResultCharaInforCoopCellData> CoopCellDataList
);

/// <summary>The level of a pair before and after a course; its fraction is the progress to the next.</summary>
/// <param name="CharaId">The partner.</param>
public sealed record PracticeResultCharaInforCoopCellData(int CharaId, float PrevLevel, float NextLevel, int GetPoint);

/// <summary>One character of the set as a column: his practice points, and a gauge for each partner.</summary>
public sealed class PracticeResultCharaInforCell : UIComponentBase
{
    readonly CharaIconSdView charaIconView = new();
    readonly Label charaName = Line("Name", "", Face.Lead, align: TextAlign.Center),
        skillValueText = Line("Points", "", Face.Title, Tone.Deep, TextAlign.Right);
    readonly SceneObject partners = Down(9).Aligned(0);

    protected override SceneObject Build() =>
        Sized(
            "CharaInfo",
            new(336, 690),
            Panel("Sheet").At(Fill).Below(60),
            charaIconView.At(Top, 0, 0, 156, 156),
            charaName.At(Top, 0, 159, 300, 42),
            Well(
                    "Points",
                    Line("Title", Text("PRACTICE_POINT_TITLE"), Face.Note, Tone.Muted).At(Left, 15, 0, 90, 36),
                    skillValueText.At(Right, 18, 0, 180, 60)
                )
                .At(Top, 0, 210, 300, 66),
            Line("Pairs", Text("PRACTICE_COOPERATION_TITLE"), Face.Small, Tone.Deep).At(TopLeft, 24, 288, 280, 36),
            partners.At(Top, 0, 330, 300, 345)
        );

    public void SetViewCellData(PracticeResultCharaInforCellData data)
    {
        charaIconView.Load(data.CharaId);
        charaName.Text = DatabaseManager.Instance.CharacterMasterTable.FindById(data.CharaId)?.FullName ?? "";
        skillValueText.Text = $"{data.SkillValue:#,0}";
        partners.ReplaceChildren(data.CoopCellDataList.Select(static pair => new PracticeResultCharaInforCoopCell(pair)));
    }
}

/// <summary>A partner with the level of the pair.</summary>
public sealed class PracticeResultCharaInforCoopCell(PracticeResultCharaInforCoopCellData data) : UIComponentBase
{
    readonly CharaIconSdView characterIconView = new();
    readonly Gauge gauge = Gauge("Gauge", hasBall: false);

    protected override SceneObject Build() =>
        Sized(
            "Partner",
            new(300, 78),
            characterIconView.At(Left, 0, 0, 78, 78),
            Line("Level", Text("PRACTICE_CHARA_INFO_LIST_COOPERATION_PREV_LEVEL") + (int)data.PrevLevel, Face.Tag)
                .At(TopLeft, 93, 3, 120, 36),
            gauge.At(BottomLeft, 90, 15, 204, 18)
        );

    protected override void OnStarted()
    {
        characterIconView.Load(data.CharaId);
        gauge.Value = data.NextLevel - (int)data.PrevLevel;
    }
}
