namespace QV.ADV;

/// <summary>For a script that a developer scene opened: its faults so far, and the way back.</summary>
public sealed class AdvDebugModeUIViewer(ScriptFaults faults, Func<Task> leave) : SceneView
{
    readonly QVButton debugLogViewButton = Button("Faults", "Faults", "info", Kind.Glass),
        transitionButton = Button("Leave", "Back", "back", Kind.Glass);

    protected override SceneObject Build() =>
        Across(6, transitionButton.WithSize(204, 72), debugLogViewButton.WithSize(228, 72)).Aligned(0).At(TopLeft, 36, 36, 450, 72);

    protected override void OnCreated()
    {
        OnTap(transitionButton, leave);
        OnTap(
            debugLogViewButton,
            () => Dialogs.Tell($"{faults.All.Count} faults", string.Join('\n', faults.All).WithoutMarkup(), Lifetime)
        );
    }
}
