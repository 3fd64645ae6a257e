/*
 * Shows dialogs and small parts of the two-on-two event on one page, fed with sample teams. The
 * view only lays out the buttons and parts. The presenter's Initialize gets the teams, fills the
 * parts, and then connects each button to a dialog or, for the last one, to the move into the
 * event. The handlers capture the rival, assist, deck and rewards, so these are looked up once and
 * not on each tap.
 */
using QV.EventDoublesBattleSelect;
using QV.EventDoublesCardDeck;
using QV.EventDoublesMatchResult;
using QV.Match.Lobby;

namespace QV.Tools;

/// <summary>The parts of the two-on-two event that none of its screens uses.</summary>
public sealed class DoublesTestView : SceneView
{
    public readonly QVButton Opponent = Button("Opponent", "相手の詳細");
    public readonly QVButton MpCheck = Button("MpCheck", "消費MP");
    public readonly QVButton Comparison = Button("Comparison", "チームの比較");
    public readonly QVButton Rewards = Button("Rewards", "報酬（大）");
    public readonly QVButton SmallRewards = Button("SmallRewards", "報酬（小）");
    public readonly QVButton ToEvent = Button("ToEvent", "イベントへ");
    public readonly EventDoublesCardDeckNameInput NameInput = new();
    public readonly EventDoublesSkillDataView Skill = new();
    public readonly EventDoublesMatchResultState State = new();
    public readonly Label StateText = Line("State", "", align: TextAlign.Center);

    /// <summary>
    /// State has no place in the layout: With attaches it to the page, and its values are seen only
    /// through StateText.
    /// </summary>
    protected override SceneObject Build() =>
        Page(
                "DoublesTest",
                Grid(3, new(420, 105), 24, Opponent, MpCheck, Comparison, Rewards, SmallRewards, ToEvent).At(Top, h: 260),
                NameInput.At(Center, 0, 0, 621, 84),
                Skill.At(Center, 0, -150, 621, 141),
                StateText.At(Bottom, 0, 0, 621, 48)
            )
            .With(State);
}

public sealed class DoublesTestPresenter(DoublesTestView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        // Has to finish before the deck is read below, because it makes deck 1 playable. It also
        // sets the shared match type and deck number, and the lines below rely on its target and
        // assist being there.
        var teams = await DoublesSamples.Teams(Lifetime);
        var rival = teams.Target!;
        var assist = teams.Assist!;
        var deck = DeckUtility.GetEventDoublesDeckInfo(1)!;
        var tables = DatabaseManager.Instance;
        int card = tables.EventEffectiveCardMasterTable.FindByEventId(DoublesEvent.Id)[0].CardId;
        view.NameInput.SetDeckName(1);
        view.Skill.InitWithLevel(QVConstants.App.Skill.SkillType.SPECIAL, card, limitBreakCount: 4);
        // Written once, so the text keeps the values that the state had when the scene started.
        view.StateText.Text = $"{view.State.MatchResultType} / {view.State.MatchResultView}";

        OnTap(view.Opponent, () => EventDoublesBattleSelectView.SetDialogMethod(rival, teams.NpcType, Lifetime));
        OnTap(view.MpCheck, () => EventDoublesMatchUserDialog.MpCheck(new(rival, assist, teams.NpcType, deck), Lifetime));
        OnTap(
            view.Comparison,
            () => Dialogs.Open(new EventDoublesMatchUserInfoDialog(), dialog => dialog.Tell(rival, deck, assist, teams.NpcType, Lifetime))
        );
        // The large dialog gets the rewards found for 0 and 2000 points, whatever the player's
        // real points are; the small one gets its own list of icons below.
        var reached = tables.PassedPointRewards(DoublesEvent.Id, 0, 2000);
        OnTap(view.Rewards, () => Dialogs.Open(new EventDoublesMatchResultRewardDialog(), dialog => dialog.ShowDialog(reached, Lifetime)));
        var icons = EventRewardRow.OfPoints(DoublesEvent.Id, 0);
        OnTap(
            view.SmallRewards,
            () => Dialogs.Open(new EventDoublesMatchResultRewardDialogSmall(), dialog => dialog.ShowDialog(icons, Lifetime))
        );
        OnTap(view.ToEvent, static () => new EventDoublesTransfer().SceneTransition(DoublesEvent.Id));
    }
}
