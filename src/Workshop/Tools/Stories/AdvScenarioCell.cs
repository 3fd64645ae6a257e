namespace QV.Tools;

/// <param name="Path">The text of the row.</param>
/// <param name="ReadPath">The path of the script.</param>
public sealed record AdvScenarioCellData(string Path, string ReadPath);

public sealed class AdvScenarioCell : Cell<AdvScenarioCellData>
{
    readonly QVButton button = Button("Scenario", textSize: 24);

    public override QVButton MainButton => button;

    protected override SceneObject Build() => Group("Cell", button.At(Fill));

    protected override void Show(AdvScenarioCellData row) => button.Text = row.Path;
}
