namespace Performances;

/// <summary>A range from which a number is drawn for each play.</summary>
public readonly record struct Range(float Min, float Max)
{
    public float Draw() => Min + (Max - Min) * App.Current.Random.NextSingle();
}
