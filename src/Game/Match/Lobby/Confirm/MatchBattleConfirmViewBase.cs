using QV.Match.Lobby;

namespace QV.MatchBattleConfirm;

/// <summary>The last screen before a match: the leaders of both teams face each other in the stadium.</summary>
/// <param name="starters">How many play on each side.</param>
public abstract class MatchBattleConfirmViewBase(int starters) : SceneView
{
    const float FigureSize = 0.8f;
    static readonly KeyClip Entrance = new(
        """
        UserFigure x 0 -600 | .45 0 OutCubic
        RivalFigure x 0 600 | .45 0 OutCubic
        User x 0 -1300 | .1 -1300 | .5 0 OutCubic
        Rival x 0 1300 | .1 1300 | .5 0 OutCubic
        Comparison alpha 0 0 | .35 0 | .6 1
        Versus alpha 0 0 | .5 0 | .6 1
        Versus scale 0 3 | .5 3 | .75 1 OutBack
        """
    );

    readonly CaptainFigure userFigure = new("UserFigure", FigureSize);
    readonly CaptainFigure rivalFigure = new("RivalFigure", FigureSize);
    readonly CommonPlayerInfoView commonPlayerInfo = new();

    public ConfirmTeamPanel User { get; } = new("User", "MATCH_BATTLE_CONFIRM_USER", Tone.Deep, starters);
    public ConfirmTeamPanel Rival { get; } = new("Rival", "MATCH_BATTLE_CONFIRM_RIVAL", Tone.Coral, starters);
    public StatusComparisonView Comparison { get; } = new();
    public QVButton BattleButton { get; } = Button("Battle", Text("MATCH_BATTLE_CONFIRM_START"), "whistle", Kind.Go);
    public QVButton MatchSkipButton { get; } = Button("Skip", Text("MATCH_BATTLE_CONFIRM_MATCH_SKIP"), "skip");

    /// <param name="more">Further parts of the page, in front of the figures.</param>
    protected SceneObject ConfirmPage(string name, params INode[] more)
    {
        // The tutorial's match is played without MP.
        int price = UserProxy.IsTutorial ? 0 : MatchBattleConfirmModelBase.MatchConsumeMp;
        TextPlate Cost() => Tag("Cost", Text("MATCH_BATTLE_CONFIRM_COST", price), Tone.Ink);
        BattleButton.Object.AddChild(Cost().At(Bottom, 180, 102));
        MatchSkipButton.Object.AddChild(Cost().At(Bottom, 135, 87));
        return Page(
                name,
                new MenuHeader(),
                userFigure.At(Bottom, -660, -420, 480, 1200),
                rivalFigure.At(Bottom, 660, -420, 480, 1200),
                Front([
                    User.At(BottomLeft, 0, -21, 870, 390),
                    Rival.At(BottomRight, 0, -21, 870, 390),
                    // As high as the score board of the stadium, which would look out behind a lower panel.
                    Comparison.At(Bottom, 0, 402, 780, 366),
                    Group("Middle", Shout("Versus", "VS", Face.Score, Tone.Lemon).At(Center)).At(Bottom, 0, 147, 180, 120),
                    MatchSkipButton.At(Bottom, -285, -159, 450, 105),
                    BattleButton.At(Bottom, 240, -165, 540, 120),
                    .. more,
                ])
            )
            .InStadium()
            .With(commonPlayerInfo);
    }

    /// <summary>Shows what both kinds of match have in common. Ends when the figures stand.</summary>
    /// <param name="rivalCaptainCardId">0 for a team without a captain.</param>
    protected Task SetCommonInfo(MatchBattleConfirmModelBase teams, int rivalCaptainCardId)
    {
        var deck = teams.CurrentDeckInfo;
        User.TeamName.Text = deck.Name;
        Rival.TeamName.Text = teams.Rival.deck_name;
        User.Starters.Show(deck.StartingMemberCardIdList, deck.CaptainNumber);
        Rival.Starters.Show(teams.Rival.starting_cards, rivalCaptainCardId);
        Comparison.Show(teams);
        return Task.WhenAll(userFigure.Show(teams.Leaders.User, "determined"), rivalFigure.Show(teams.Leaders.Rival, "smirk"));
    }

    public Task PlayEntrance() => Entrance.On(this).Play(Lifetime);

    public void PlayStart() => userFigure.Play("cheer");

    public Task ShowMpLuckDialog(CancellationToken token) =>
        commonPlayerInfo.ShowDialog(isMp: true, token, Text("MATCH_MP_LACK_DIALOG_TITLE"));
}
