namespace Performances;

/// <summary>Hides an item that came with a drawn card until it is its turn, and lets it drop into its place.</summary>
public sealed class ResultItemIconPerformer(INode icon) : SceneView
{
    static readonly KeyClip Hidden = new("Icon alpha 0 0");
    static readonly KeyClip Begin = new(
        """
        Icon alpha 0 0 | .15 1
        Icon y 0 -30 | .2 0 OutBack
        """
    );

    readonly Animator animator = new();

    protected override SceneObject Build()
    {
        var root = Group("Item", Group("Icon", icon.At(Fill)));
        animator.Add("Wait", Hidden, root).On("Begin", "Begin").Add("Begin", Begin, root).Then("Idle").Add("Idle", tag: "Idle");
        return root.With(animator);
    }

    public void Run() => animator.SetTrigger("Begin");
}
