using R3;

namespace QV.Card;

/// <summary>Base of the cards that can be tapped. Their parts have fixed places at the natural size; the whole card is scaled to its area.</summary>
public abstract class CardWidget(string name, Vector2 natural) : UIComponentBase, ILayout
{
    public QVButton Button { get; } = new();

    protected SceneObject Body { get; } = Group("Body", Make("Area", new HitArea()).At(Fill));

    Vector2 ILayout.PreferredSize => natural;

    public Observable<Unit> OnClickAsObservable() => Button.Taps;

    /// <summary>Once this is observed, a long press takes the place of the tap.</summary>
    public Observable<Unit> OnButtonLongPressAsObservable() => Button.OnLongPressAsObservable();

    protected override SceneObject Build() => Sized(name, natural, Body.At(Center, 0, 0, natural.X, natural.Y)).With(Button);

    /// <summary>Adds parts on top of the card's present ones.</summary>
    protected void Lay(params ReadOnlySpan<INode> pieces)
    {
        foreach (var piece in pieces)
            Body.AddChild(piece);
    }

    protected static T Hidden<T>(T piece)
        where T : INode
    {
        (piece is SceneView view ? view.Open() : piece.Object).IsActive = false;
        return piece;
    }

    public void Arrange()
    {
        float scale = Math.Min(Rect.Width / natural.X, Rect.Height / natural.Y);
        Body.Rect.LocalScale = new(scale, scale, 1);
    }
}
