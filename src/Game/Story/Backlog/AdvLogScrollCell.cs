/*
 * Lays out one row of the backlog list in Build and fills it from an entry in Show.
 */
namespace QV.ADV;

public sealed class AdvLogScrollCell : Cell<ScenarioLogItem>
{
    readonly NamePlate plate = new();
    readonly Label description = Label("Description", "", Face.Talk, fit: TextFit.Shrink);
    readonly QVButton voice = Round("Voice", "sound");

    public override QVButton MainButton => voice;

    protected override SceneObject Build()
    {
        description.LineSpacing = 9;
        plate.At(Left, 9).Transform.LocalScale = new(0.86f, 0.86f, 1);
        return Well("Line", plate, description.At(Left, 426, 0, 882, 120), voice.At(Right, 21, 0, 72, 72));
    }

    protected override void Show(ScenarioLogItem line)
    {
        // The sub name is set independently of the name, so it is dropped here when the name is
        // empty.
        plate.Show(line.Name == "" ? "" : line.SubName, line.Name, line.Path);
        description.Text = line.Text;
        voice.Object.IsActive = line.AudioSheet != "";
    }
}
