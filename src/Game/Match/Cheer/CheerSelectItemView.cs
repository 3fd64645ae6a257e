/*
 * Draws one selectable member and turns taps on him into an observable; it does not keep track of
 * who is chosen. InitializeItemView fills the card from the master tables and the gauge values it
 * is given. Select then works on the whole row: it sets each item's look through SetImageColor and
 * lets the chosen one bounce. Movement and scaling act on the inner body, so the outer object
 * keeps the place that its owner gave it.
 */
using QV.Card;
using QV.Sound;
using R3;
using static QV.Match.HudKit;

namespace QV.Match.CheerSelect;

/// <summary>One member on offer: card, kind of technique, and the gauge with which his cheer would start.</summary>
public sealed class CheerSelectItemView(string name) : SceneView
{
    public static readonly Vector2 Size = new(294, 552);

    static readonly string[] TechniqueNames =
    [
        "TECHNIQUE_LIST_DRIBBLE",
        "TECHNIQUE_LIST_PASS",
        "TECHNIQUE_LIST_SHOOT",
        "TECHNIQUE_LIST_SAVE",
    ];

    readonly CardImageSmallController card = new("Face");
    readonly QVButton charaButton = Area(name);
    readonly ImageLoader skillTypeImage = Picture("Technique");
    readonly Label fullName = Line("FullName", "", Face.Lead, Tone.Paper, TextAlign.Center);
    readonly Label skillTypeLabel = Line("Kind", "", Face.Tag);
    readonly Label percent = Line("Percent", "", Face.Number, Tone.Deep, TextAlign.Right);
    readonly Image selectedFrame = Image("Selected", Parts.Panel(42, 0), Tone.Lemon.Fade(0));
    readonly Image veil = Image("Veil", Parts.Panel(33, 0), Tone.Ink.Fade(0));
    readonly TextPlate skillMark = Tag("SkillMark", "SKILL", Tone.Coral);
    readonly Gauge progressGauge = Gauge("Gauge", hasBall: false, Gold);
    readonly PointFontImageView point = new();
    SceneObject body = null!;
    ISoundPlayer? soundPlayer;
    /// <summary>
    /// The running change of look, kept so that the next change can stop it.
    /// </summary>
    Tween? tint;
    bool isInitialize;

    public Observable<Unit> OnCharaClickAsObservable() => charaButton.Taps;

    protected override SceneObject Build()
    {
        body = Group(
            "Member",
            selectedFrame.At(Fill, -12, -12),
            Image("Sheet", Parts.Panel(33, 1)).At(Fill),
            card.At(Top, 0, 7, 280, 400),
            Ground("NamePlate", Parts.Band, Color.White, fullName.At(Fill, 18)).At(TopRight, -6, 348, 204, 48),
            point.At(TopLeft, 24, 267, 240, 66),
            skillTypeImage.At(BottomLeft, 15, 75, 60, 60),
            skillTypeLabel.At(BottomLeft, 84, 81, 192, 48),
            progressGauge.At(BottomLeft, 21, 33, 159, 24),
            percent.At(BottomRight, 18, 21, 96, 48),
            skillMark.At(TopRight, -6, -12),
            veil.At(Fill),
            charaButton.At(Fill).With(new FirstChoice())
        );
        return Sized("Item", Size, body);
    }

    /// <summary>Only the first call with a member has an effect.</summary>
    public void InitializeItemView(
        BasePlayerData? playerData,
        ISoundPlayer? soundPlayer,
        bool isSkill,
        int cheerBeginGauge,
        int cheerUpPercent
    )
    {
        // A null player leaves the flag unset, so a later call with a member still fills the item.
        if (playerData == null || isInitialize)
            return;
        isInitialize = true;
        this.soundPlayer = soundPlayer;
        InitializeItemView(playerData.CardId, playerData.IsAwake, playerData.IsGoleiro, isSkill, cheerBeginGauge, cheerUpPercent);
    }

    /// <summary>
    /// Fills the item without looking at isInitialize or setting it, so each direct call overwrites
    /// what is shown.
    /// </summary>
    public void InitializeItemView(int cardId, int isAwake, bool isGoleiro, bool isSkill, int cheerBeginGauge, int cheerUpPercent)
    {
        var tables = DatabaseManager.Instance;
        // A card missing from the table gives character id 0; a character that is not found gives
        // an empty name.
        int characterId = tables.CardMasterTable.FindById(cardId)?.CharacterId ?? 0;
        card.Init(cardId, isUseUserCard: false, isAwake);
        fullName.Text = tables.CharacterMasterTable.FindById(characterId)?.FullName ?? "";
        // A character may have several special techniques; one is drawn at random, so the same
        // member can show another one next time.
        ShowTechnique(tables.TechniqueSpecialMasterTable.FindByCharacterId(characterId).ToList().RandomElementAt(), isGoleiro);
        skillMark.Object.IsActive = isSkill;
        // The gauge comes in percent: 35 fills the bar to 0.35 and reads "35%".
        progressGauge.Value = cheerBeginGauge / 100f;
        percent.Text = $"{cheerBeginGauge}%";
        point.SetPointView(cheerUpPercent, PointFontImageView.PointCodeType.Positive);
    }

    void ShowTechnique(TechniqueSpecialMaster? technique, bool isGoleiro)
    {
        skillTypeImage.Object.IsActive = skillTypeLabel.Object.IsActive = technique != null;
        if (technique == null)
            return;
        // A technique of KeeperType is usable only by a goleiro. For others the icon is asked for
        // as not usable and the label is muted.
        bool isUsable = technique.CutType != State.MatchSpecialSkillState.KeeperType || isGoleiro;
        skillTypeImage.LoadImage(AssetDataLoad.GetSpecialSkillIconPath(technique.CutType, isUsable)).Forget();
        // CutType counts from 1: 1 takes the dribble text, 4 the save text. A value outside the
        // list, such as 0 with its index -1, gives an empty label.
        skillTypeLabel.Text = TechniqueNames.ElementAtOrDefault(technique.CutType - 1) is { } key ? Text(key) : "";
        skillTypeLabel.Color = isUsable ? Tone.Ink : Tone.Muted;
    }

    /// <summary>
    /// Grey and selected are independent; with both false the item returns to its plain look. A
    /// duration of 0 serves as a reset.
    /// </summary>
    public void SetImageColor(bool isGray, bool isSelected, float duration)
    {
        // An earlier sequence would go on pulling the same veil, frame and height towards its old
        // targets.
        tint?.Kill();
        tint = Tween
            .Sequence()
            .Append(veil.FadeTo(isGray ? 0.5f : 0, duration))
            .Join(selectedFrame.FadeTo(isSelected ? 1 : 0, duration))
            .Join(body.MoveYTo(isSelected ? 18 : 0, duration))
            .RealTime()
            .Start();
    }

    public void ResetImageColor() => SetImageColor(false, false, 0);

    public void PlayTapAnimation(float duration)
    {
        // Half the duration shrinks the body to 0.9 and half brings it back. The scale is not
        // touched by SetImageColor, so both can run together.
        soundPlayer.PlayMatchSe(QVConstants.Se.Match.SE_UI_MATCH_SUPPORT_PLAYER_SELECTION_SELECT);
        Tween.Sequence().Append(body.ScaleTo(0.9f, duration / 2)).Append(body.ScaleTo(1, duration / 2)).RealTime().Start();
    }

    public void DisableCheerSelectButton() => charaButton.IsEnabled = false;

    /// <summary>Lights one of the items and greys the others.</summary>
    public static void Select(IReadOnlyList<CheerSelectItemView> items, int index, float duration)
    {
        for (int i = 0; i < items.Count; i++)
            items[i].SetImageColor(i != index, i == index, duration);
        // The index must be a place in the list, for here it is used directly.
        items[index].PlayTapAnimation(duration);
    }
}
