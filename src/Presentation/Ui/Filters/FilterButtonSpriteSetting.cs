namespace QV.Home;

/// <summary>Highlights the button of a filter dialog while a filter is active.</summary>
public sealed class FilterButtonSpriteSetting(QVButton button)
{
    public void SetSprite(bool filterOn) => button.Kind = filterOn ? Kind.On : Kind.Plain;
}
