/*
 * Adds randomly chosen templates to the scene and keeps a list of them, so that a tap on the other
 * button, or the end of this component, removes them together.
 */
namespace QV.Tools;

/// <summary>Two buttons: one adds a random template at the world's origin, the other removes all of them.</summary>
public sealed class LoadTemplateController : Component
{
    /// <summary>
    /// Holds just the objects made by Load. Clearing it after the removal keeps a second Delete
    /// from destroying them again.
    /// </summary>
    readonly List<SceneObject> loadedTemplates = [];

    public QVButton? LoadButton { get; init; }
    public QVButton? DeleteButton { get; init; }
    public IReadOnlyList<Template> Templates { get; init; } = [];

    /// <summary>
    /// Either button may be left out; its action is then not connected.
    /// </summary>
    protected override void OnStarted()
    {
        if (LoadButton != null)
            OnTap(LoadButton, Load);
        if (DeleteButton != null)
            OnTap(DeleteButton, Delete);
    }

    protected override void OnDestroyed() => Delete();

    void Load()
    {
        if (Templates.Count == 0)
            return;
        // An empty list has no element to pick, hence the check before this line.
        var made = Templates[App.Current.Random.Next(Templates.Count)].Make();
        made.Transform.Position = Vector3.Zero;
        made.Transform.Rotation = Quaternion.Identity;
        loadedTemplates.Add(Object.Scene!.Add(made));
    }

    void Delete()
    {
        loadedTemplates.ForEach(static made => made.Destroy());
        loadedTemplates.Clear();
    }
}
