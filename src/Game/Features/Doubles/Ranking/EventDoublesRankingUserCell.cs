/*
 * Shows one ranked player as a row that can serve one player after another. Build lays the parts
 * out once, and SetViewData then fills them from the ranking data it is given. Whatever differs
 * between players is written again on each fill, so nothing of the former player shows through.
 * Data holds the player on show, and Release clears it without touching what is drawn.
 */
using QV.Card;

namespace QV.EventDoublesRanking;

/// <summary>One player of the ranking, 1746 x 138. The whole row is the button that opens his profile.</summary>
public sealed class EventDoublesRankingUserCell(string name) : SceneView
{
    const string Key = "EVENT_DOUBLES_RANKING_CELL";

    /// <summary>Gold, silver and bronze.</summary>
    static readonly Color[] Medals = [Color.Parse("#F5B800"), Color.Parse("#9AA7B8"), Color.Parse("#C97B3C")];

    readonly Image rankingLabel = Image("Label", Parts.Plate);
    readonly MarkImage trophy = Icon("Trophy", "trophy", Tone.Paper, Tone.Paper);
    readonly Label rankingValueText = Line("Place", "", Face.Title, Tone.Paper, TextAlign.Center);
    readonly Label userName = Written("Name", Face.Number);
    readonly Label userRank = Line("Rank", "", Face.Tag, Tone.Deep);
    readonly Label scoreValue = Line("Score", "", Face.Title, Tone.Deep, TextAlign.Right);
    readonly Label rateValue = Line("Rate", "", Face.Number, align: TextAlign.Right);
    readonly CardImageSmallController cardIcon = new();
    readonly UserTitleDataView userTitleDataView = new();
    readonly Image myGround = Image("Own", Parts.Panel(24, 0), Tone.Lemon.Fade(0.3f));
    readonly TextPlate myRankingLabel = Tag("You", Text("USER_INFO_DIALOG_YOU"), Tone.Coral);

    public QVButton UserButton { get; } = new() { IsAutoAnimationScale = false, IsScaleForcePivotCenter = false };

    /// <summary>Null while the cell is not in use.</summary>
    public EventDoublesRankingActionRankingData? Data { get; private set; }

    protected override SceneObject Build() =>
        Ground(
                name,
                Parts.Panel(24, 1),
                Tone.Paper,
                myGround.At(Fill),
                rankingLabel.At(Left, 21, 0, 258, 84),
                trophy.At(Left, 48, 0, 48, 48),
                rankingValueText.At(Left, 57, 0, 186, 60),
                Untouchable(cardIcon.At(Left, 300, 0, 84, 120)),
                userRank.At(TopLeft, 411, 18, 180, 36),
                myRankingLabel.At(TopLeft, 570, 18, h: 36),
                userName.At(BottomLeft, 411, 21, 420, 54),
                Untouchable(userTitleDataView.At(Left, 852)),
                scoreValue.At(TopRight, 39, 12, 390, 60),
                Caption("EVENT_DOUBLES_TOP_INFO_RATE_TITLE").At(BottomRight, 222, 24, 75, 30),
                rateValue.At(BottomRight, 39, 15, 180, 48)
            )
            .With(UserButton);

    /// <summary>Frees the cell for any other row.</summary>
    public void Release() => Data = null;

    /// <summary>
    /// Null data hides the row and returns early, so the old texts stay in the hidden labels until
    /// the next fill. The userId is that of the player to be marked as "you".
    /// </summary>
    public void SetViewData(EventDoublesRankingActionRankingData? data, long userId)
    {
        // Data is stored and tested in one step, so Data and the visibility of the row always
        // change together here.
        Object.IsActive = (Data = data) != null;
        if (data == null)
            return;
        var user = data.user;
        // Only places 1 to 3 have a medal, and the same test guards the index below: place 2 takes
        // Medals[1], while place 4 or 0 hides the trophy and gets the plain plate colour.
        trophy.Object.IsActive = data.rank is >= 1 and <= 3;
        rankingLabel.Color = trophy.Object.IsActive ? Medals[data.rank - 1] : Tone.Deep;
        rankingValueText.Text = Text($"{Key}_RANKING_VALUE", data.rank);
        userName.Text = user.name ?? "";
        // This is the player's own rank, not his place in the ranking, and 0 or less is shown as
        // "--".
        userRank.Text = Text($"{Key}_RANK_VALUE", user.rank > 0 ? user.rank : "--");
        scoreValue.Text = Text($"{Key}_SCORE_VALUE", data.point);
        // The rate comes in hundredths, so 1234 is passed on as 12.34. Dividing by the integer 100
        // would lose the decimals.
        rateValue.Text = Text($"{Key}_RATE_VALUE", data.rate / 100.0);
        // The tinted ground and the "you" tag go together, and both are switched off again when
        // the cell passes to another player.
        myGround.Object.IsActive = myRankingLabel.Object.IsActive = data.user_id == userId;
        userTitleDataView.Init(user.trophy_title_id, user.label_title_id, user.label_title_number);
        cardIcon.Init(user.captain_card_id, isUseUserCard: false);
    }
}
