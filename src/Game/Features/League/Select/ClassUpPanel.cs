/*
 * Shows a class-up battle: the present and next class emblems, a note that names the next class,
 * and the opponent to beat. Show fills the panel and remembers the row, and Tapped hands that same
 * row out when the opponent's button is tapped. MatchBattleSelectView switches between this panel
 * and the ordinary list.
 */
using QV.Common;
using R3;

namespace QV.MatchBattleSelect;

/// <summary>The one opponent who stands between the player and the next class.</summary>
public sealed class ClassUpPanel : SceneView
{
    readonly MatchUserInfo opponent = new();
    readonly LeagueIconDataView now = new();
    readonly LeagueIconDataView next = new();
    readonly Label note = Line("Note", "", Face.Title, Tone.Paper, TextAlign.Center);
    OpponentRow? shown;

    /// <summary>
    /// The button carries no data of its own, so the row comes from the latest Show, which must
    /// have run before a tap.
    /// </summary>
    public Observable<OpponentRow> Tapped => opponent.MainButton.Taps.Select(_ => shown!);

    protected override SceneObject Build() =>
        Ground(
            "ClassUp",
            Parts.Panel(),
            Tone.Ink,
            Image("Wake", Parts.Wake, Tone.Paper.Fade(0.12f)).At(Fill),
            Image("Band", Parts.Plate, Tone.Coral).At(Top, 0, 42, 660, 126),
            Shout("Title", Text("BATTLE_SELECT_CLASS_UP"), Face.Score, Tone.Lemon).At(Top, 0, 30),
            now.At(Top, -180, 219, 168, 168),
            Icon("Arrow", "fast", Tone.Lemon, Tone.Lemon).At(Top, -12, 261, 84, 84),
            next.At(Top, 180, 192, 222, 222),
            note.At(Top, 0, 426, 810, 60),
            opponent.At(Bottom, 0, 27, 852, 216)
        );

    public void Show(OpponentRow row, int classId)
    {
        opponent.SetMatchUserInfo(shown = row, 0);
        // The class must have a next one, since its id and name are read without a check.
        var nextClass = DatabaseManager.Instance.NextClass(classId)!;
        now.Init(classId);
        next.Init(nextClass.Id);
        note.Text = Text("BATTLE_SELECT_CLASS_UP_NOTE", nextClass.Name);
    }
}
