using R3;

namespace Performances;

/// <summary>Tapping and carrying. Whatever lies over the room, such as a dialog, takes the pointer before it gets here.</summary>
sealed class LockerRoomTouch
{
    /// <summary>Pixels that the pointer keeps from the window's edges.</summary>
    const float DragMargin = 32;

    /// <summary>The share of the window's height that the pointer may reach.</summary>
    const float DragTop = 0.7f;

    /// <summary>The share of the window's width that turns a touch into a pick-up.</summary>
    const float DragMagnitude = 0.02f;
    const float SelectHeight = 3.5f;

    readonly Subject<(int CharaId, Vector2 ScreenPoint)> selectCharacterSubject = new();
    readonly Subject<Unit> unSelectCharacterSubject = new();
    readonly Subject<Unit> onStartPickingState = new();

    /// <summary>Who is under the pointer.</summary>
    LockerRoomMember? dragging;

    /// <summary>Who was tapped last and stands still.</summary>
    LockerRoomMember? touched;

    /// <summary>From the pointer to the carried character, in units of the picture; null until he is picked up.</summary>
    Vector2? tapPointDiff;

    /// <summary>There once the room's pictures are.</summary>
    public TrainingGround? Ground { get; set; }

    /// <summary>Off, the room takes no touches.</summary>
    public bool IsOn { get; set; } = true;

    /// <summary>Off, characters can be tapped but not carried.</summary>
    public bool CanCarry { get; set; } = true;

    /// <summary>Once ids are listed, only those characters can be touched.</summary>
    public List<int> Touchable { get; } = [];

    public Observable<(int CharaId, Vector2 ScreenPoint)> Selected => selectCharacterSubject;
    public Observable<Unit> Unselected => unSelectCharacterSubject;
    public Observable<Unit> PickedUp => onStartPickingState;

    public bool CanTouch(int charaId) => Touchable.Count == 0 || Touchable.Contains(charaId);

    public bool IsHeld(LockerRoomMember member) => dragging == member;

    public void Press(LockerRoomMember member, PointerEvent e)
    {
        // The second click of a double click that has closed a dialog is not for whoever stands behind it.
        if (!IsOn || e.Id > 0 || App.Current.Input.Pointers.IsRepeat(e.Position) || !CanTouch(member.Character.CharaId))
            return;
        dragging = member;
        tapPointDiff = null;
        unSelectCharacterSubject.OnNext(Unit.Default);
        touched.Alive()?.TestFreeAction(beforeIdle: true);
        touched = null;
        member.KillFreeActionAndMove();
        member.Character.IdleAnimation(loop: true);
    }

    public void Carry(LockerRoomMember member, PointerEvent e)
    {
        var pointer = Clamped(e.Position);
        if (dragging != member || !CanCarry)
            return;
        if (tapPointDiff == null)
        {
            if (Vector2.Distance(pointer, Clamped(e.PressPosition)) <= DragMagnitude * Screen.Width)
                return;
            member.Character.PoseAnimation(PoseType.Picking, loop: true);
            onStartPickingState.OnNext(Unit.Default);
        }
        tapPointDiff ??= LockerFloor.SpotOf(member.Position) - SpotUnder(pointer);
        var point = LockerFloor.PointOf(SpotUnder(pointer) + tapPointDiff.Value);
        member.Position = Vector2.Clamp(point, LockerFloor.DragArea.Min, LockerFloor.DragArea.Max);
        if (Math.Abs(e.Delta.X) >= 1)
            member.Face(isRight: e.Delta.X > 0);
    }

    public void Release(LockerRoomMember member, PointerEvent e)
    {
        if (dragging != member)
            return;
        dragging = null;
        if (tapPointDiff != null || e.IsCancelled)
            member.TestFreeAction(beforeIdle: true);
        else
        {
            touched = member;
            selectCharacterSubject.OnNext((member.Character.CharaId, member.ScreenPoint(SelectHeight)));
        }
    }

    /// <summary>Lets go of everybody.</summary>
    public void Forget()
    {
        dragging = null;
        touched = null;
    }

    static Vector2 Clamped(Vector2 pointer) =>
        Vector2.Clamp(pointer, new(DragMargin), new(Screen.Width - DragMargin, Screen.Height * DragTop));

    Vector2 SpotUnder(Vector2 pointer)
    {
        var local = Screen.ToLocal(pointer, Ground!.Object) / Ground.Scale;
        var picture = Ground.Place.Content;
        return new(picture.Width / 2 + local.X, picture.Height / 2 - local.Y);
    }
}
