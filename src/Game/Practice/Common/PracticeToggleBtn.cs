using R3;

namespace QV.Practice;

/// <summary>An on/off button of the run, lit while it is on.</summary>
public sealed class PracticeToggleBtn(string name, string text, string icon) : SceneView
{
    readonly QVButton changeModeBtn = Button(name, text, icon);
    readonly CanvasGroup dispCanvasGroup = new();
    readonly Subject<bool> onChangeModeState = new();

    /// <summary>Setting it leaves the look as it is.</summary>
    public bool Mode { get; set; }

    /// <summary>The new state after each press.</summary>
    public Observable<bool> OnChangeModeBtnEnter => onChangeModeState;

    protected override SceneObject Build()
    {
        OnTap(
            changeModeBtn,
            () =>
            {
                onChangeModeState.OnNext(Mode = !Mode);
                SetViewContents(Mode);
            }
        );
        return Sized($"{name}Toggle", new(240, 78), changeModeBtn.At(Fill)).With(dispCanvasGroup);
    }

    public void SetViewContents(bool isOn)
    {
        Mode = isOn;
        changeModeBtn.Kind = isOn ? Kind.On : Kind.Plain;
    }

    public void UpdateOperationState(bool isEnabled) => dispCanvasGroup.TakesHits = isEnabled;
}
