/*
 * Draws one voice line in one of two layouts: unlocked with a play button, or locked with the
 * condition for its release. Build makes both, and Show switches between them, so the same cell
 * can present either kind of row.
 */
namespace QV.Chara;

public sealed class VoiceListInfinityCell : Cell<VoiceListCellData>
{
    readonly QVButton play = Round("Play", "sound");
    readonly TextPlate newBadge = New();
    readonly Label openedName = Line("Name", "", Face.Lead);
    readonly Label closedName = Line("Name", "", Face.Body, Tone.Muted);
    readonly Label condition = Line("Condition", "", Face.Note, Tone.Muted);
    SceneObject opened = null!;
    SceneObject closed = null!;

    public override QVButton MainButton => play;

    protected override SceneObject Build()
    {
        // The button makes no sound of its own, because a tap starts the character's voice.
        play.ButtonSeType = QVConstants.App.Se.SystemSeType.None;
        opened = Kit.Row(
            "Opened",
            Tone.Main,
            openedName.At(Left, 60, 0, 366, 48),
            play.At(Right, 18, 0, 78, 78),
            newBadge.At(TopLeft, 0, -6, h: 30)
        );
        closed = Ground(
            "Closed",
            Parts.Panel(24, 0),
            Tone.Line,
            closedName.At(TopLeft, 30, 15, 414, 42),
            condition.At(BottomLeft, 30, 15, 414, 36),
            Icon("Lock", "lock", Tone.Muted, Tone.Muted).At(Right, 33, 0, 48, 48)
        );
        return Group("Line", opened, closed);
    }

    protected override void Show(VoiceListCellData row)
    {
        opened.IsActive = row.IsOpened;
        closed.IsActive = !row.IsOpened;
        // The badge is a child of the opened layout, so a locked line does not show it even when
        // it counts as new.
        newBadge.Object.IsActive = row.IsNew;
        openedName.Text = closedName.Text = row.Line.VoiceName;
        condition.Text = row.Line.ReleaseDescription;
    }
}
