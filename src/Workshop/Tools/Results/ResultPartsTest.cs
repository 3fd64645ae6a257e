/*
 * Opens the dialogs of the match result and runs its bar from a page of buttons, without a match.
 * Build takes its contents from Sample, the master tables and very long texts, and gathers them in
 * a table of names and actions; Opener makes a button of each row. Most dialogs go through Tell,
 * while Follow and Points are opened in their own way.
 */
using QV.MatchResult;
using QV.MatchResultTest;

namespace QV.Tools;

/// <summary>Shows the parts of the match result that its screens do not use, and its dialogs with unusual contents.</summary>
public sealed class ResultPartsTest : SceneView
{
    /// <summary>
    /// The list card_reliability needs at least one row, because Build reads the first one for the
    /// card and its value. The class id must exist in the master table when Promotion is tapped.
    /// </summary>
    static readonly MatchResultParam Sample = new(
        user_rank: 100,
        user_rank_exp: 70,
        league_class_id: 110,
        league_point: 21_000,
        friend_point: 30,
        gain_items: [new(1000002, 30)],
        school_story_point: [new(1, 20)],
        card_reliability: [new(20001001, 200)]
    );

    /// <summary>
    /// A field, because Build places the bar at the foot of the page and the Bar button animates
    /// the same one.
    /// </summary>
    readonly SliderValueComponent bar = Slider("Slider").Object.Add(new SliderValueComponent());

    protected override SceneObject Build()
    {
        // One wide character, repeated ten times, shows how the layouts cope with a long name.
        string longName = new('長', 10);
        int card = Sample.card_reliability[0].id;
        // The three longest titles put the most strain on the dialog. The query runs when the
        // Story button spreads it, so each tap makes new formations.
        var stories = DatabaseManager
            .Instance.StorySchoolMasterTable.Rows.OrderByDescending(static story => story.Title.Length)
            .Take(3)
            .Select(static story => new Formation(1, Sample.card_reliability[0].reliability, Formation.SchoolEnum.Nagihama, true)
            {
                ReleasStoryNameText = story.Title,
            });
        var stranger = new FollowPlayerInfo(card, Sample.user_rank, longName, "2020-01-01 13:00:00", new('あ', 60), 80, 0, 0, 1);
        // The amounts grow with the row: 21000, 42000, 63000 and 84000.
        EventReward[] points = [.. Enumerable.Range(1, 4).Select(i => new EventReward { name = longName, num = Sample.league_point * i })];
        (string Name, Func<Task> Show)[] shows =
        [
            (
                "Promotion",
                () =>
                    Tell(new LeaguePromotionDialog(LeagueClassInfo.GetLeagueClassMaster(Sample.league_class_id)!), "MATCH_RESULT_CLASS_UP")
            ),
            ("Telop", () => Tell(new PromotionTelop(), "MATCH_RESULT_CLASS_UP_OCCURS", Text("MATCH_RESULT_CLASS_UP_HINT"))),
            ("RankUp", () => Tell(new RankUpDialog(Sample.user_rank, 139, 149, 140, 150), "MATCH_RESULT_RANK_UP")),
            ("Story", () => Tell(new ReleaseStoryDialog([.. stories]), "MATCH_RESULT_STORY_RELEASED")),
            ("Closeness", () => Tell(new ClosenessDialog(card), "MATCH_RESULT_CLOSENESS")),
            ("Follow", () => Dialogs.Open(new FollowDialog(), dialog => dialog.Offer(stranger, static () => Task.CompletedTask, Lifetime))),
            ("Points", () => EventResultPointsDialog.Tell(points, Lifetime)),
            ("Bar", () => bar.BarAnimationRoutine(10, Sample.user_rank_exp, 100, 0)),
        ];
        return Page("ResultParts", Grid(4, new(400, 110), 30, [.. shows.Select(Opener)]).At(Fill), Foot(bar.At(Center, 0, 0, 900, 60)));
    }

    /// <summary>
    /// Connects the action without running it, so a dialog is created at the tap, and a new one
    /// each time.
    /// </summary>
    QVButton Opener((string Name, Func<Task> Show) show)
    {
        var button = Button(show.Name, show.Name);
        OnTap(button, show.Show);
        return button;
    }

    /// <summary>
    /// Gives the different dialogs the same title bar and a single close button. The title is a key
    /// that is looked up here, but the text must arrive ready to show.
    /// </summary>
    Task Tell(FrameDialog dialog, string titleKey, string text = "") =>
        Dialogs.Open(dialog, opened => opened.Ask(Text(titleKey), text, [Text("DIALOG_CLOSE")], Lifetime));
}
