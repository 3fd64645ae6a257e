namespace QV.UI;

/// <summary>The keys that read on in a story of any kind.</summary>
public static class ReadOnKeys
{
    /// <summary>Enter and Space press what the keyboard has marked, if anything. The right arrow reads on also then, and hides the mark.</summary>
    public static bool WentDown(Input input)
    {
        if (!input.Take(Key.Right))
            return !KeyMark.Instance.IsShown && (input.WentDown(Key.Enter) || input.WentDown(Key.Space));
        KeyMark.Instance.Hide();
        return true;
    }
}
