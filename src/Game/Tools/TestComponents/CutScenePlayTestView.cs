/*
 * Rehearses one attack with teams made from the card table. Build attaches the rehearsal and a
 * holder that shares its player. Open waits for the rehearsal, fills both teams, sets the stadium
 * and the cast and plays once; the view is busy until that first play has ended. After that the
 * button replays it from the chosen side.
 */
namespace QV.Tools;

/// <summary>Plays one attack with the ball, stadium and sides of a <see cref="TestCutSceneManger"/>.</summary>
public sealed class CutScenePlayTestView : SceneView, IBusy
{
    const string Cuts = "4101 4102";
    readonly CutRehearsal rehearsal = new();
    readonly Toggle otherSide = Choice("OtherSide", "相手側から");
    readonly QVButton play = Button("Play", "再生", kind: Kind.Go);
    TestCutSceneManger holder = null!;

    public bool IsBusy { get; private set; } = true;

    protected override SceneObject Build()
    {
        holder = new() { Player = rehearsal.Player };
        return Group("CutScenePlayTest", play.At(BottomRight, 60, 36, 240, 84), otherSide.At(BottomRight, 324, 36, 270, 84))
            .With(rehearsal)
            .With(holder);
    }

    protected override void OnStarted() => Run(Open);

    async Task Open(CancellationToken token)
    {
        await Wait.Until(() => rehearsal.IsInitialized, token);
        // One card for each character, so nobody stands twice on the field. The first five form
        // the main team, the rest the blocking one.
        var cards = DatabaseManager.Instance.CardMasterTable.Rows.DistinctBy(static card => card.CharacterId).Take(10).ToArray();
        holder.MainTeam.AddRange(cards.Take(5).Select(static (card, i) => new QV.CutScene.SimpleCutSceneMember(card, i == 4, i == 0)));
        holder.BlockTeam.AddRange(cards.Skip(5).Select(static (card, i) => new QV.CutScene.SimpleCutSceneMember(card, i == 4, i == 0)));
        await rehearsal.SetStadium(holder.StadiumId);
        OnTap(play, Play);
        // The toggle means the other side, hence the negation. Play reads the value on each call,
        // so a change counts from the next one.
        On(otherSide.Values, isOn => holder.IsUserSideAction = !isOn);
        await rehearsal.SetCast([.. holder.MainTeam], [.. holder.BlockTeam]);
        await Play();
        IsBusy = false;
    }

    Task Play() => rehearsal.Play(Cuts, isUserSide: holder.IsUserSideAction);
}
