using R3;

namespace QV.Practice;

/// <summary>Reports presses on the characters of a running drill.</summary>
public sealed class PracticeTouchChara : Component, IFrame
{
    readonly Subject<Unit> onTouchChara = new();
    Func<int>? characterUnderPointer;

    public Observable<Unit> OnTouchChara => onTouchChara;
    public bool Enabled { get; set; }

    /// <param name="getRayCastCharacterId">Asks the drill for the character under the pointer; 0 for none.</param>
    public void OnInit(Func<int> getRayCastCharacterId) => characterUnderPointer = getRayCastCharacterId;

    public void Frame()
    {
        var input = App.Current.Input;
        if (Enabled && input.PointerWentDown && !input.Pointers.IsRepeat(input.Position) && characterUnderPointer?.Invoke() > 0)
            onTouchChara.OnNext(Unit.Default);
    }
}
