namespace QV.Home;

/// <summary>Lights the button that opens a filter dialog while a filter is in force.</summary>
public sealed class FilterButtonSpriteSetting(QVButton button)
{
    public void SetSprite(bool filterOn) => button.Kind = filterOn ? Kind.On : Kind.Plain;
}
