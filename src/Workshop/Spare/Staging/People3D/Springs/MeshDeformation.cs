namespace QV;

/// <summary>Gives a view its own copy of the model, which can be changed, and binds it to the bones with the same names below this object.</summary>
public sealed class MeshDeformation : Component
{
    (Model Near, Model? Far, Lazy<Model>? Close)? original;

    public ModelView? SkinnedMeshRenderer { get; init; }
    public Model? ClonedMesh { get; private set; }

    protected override void OnStarted()
    {
        if (SkinnedMeshRenderer is not { } view)
            return;
        var all = Object.Tree(includeInactive: true).ToList();
        view.Bones = [.. view.Bones.Select(bone => all.Find(part => part.Name == bone?.Object.Name)?.Transform)];
        var model = view.Model;
        original = (model, view.FarModel, view.CloseModel);
        // The texture still belongs to the original model, and is released with that.
        ClonedMesh = new()
        {
            Vertices = [.. model.Vertices],
            Corners = [.. model.Corners],
            Solid = model.Solid,
            Joints = model.Joints,
            Sheet = model.Sheet,
        };
        view.SetModels(ClonedMesh);
    }

    protected override void OnDestroyed()
    {
        if (original is var (near, far, close))
            SkinnedMeshRenderer.Alive()?.SetModels(near, far, close);
    }
}
