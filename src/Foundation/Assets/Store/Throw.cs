namespace Tarnwick;

/// <summary>The failures that all asset managers share.</summary>
static class Throw
{
    public static void IfDisposed(bool isDisposed, object manager)
    {
        if (isDisposed)
            throw new ObjectDisposedException(manager.GetType().Name, "すでにDispose済みです。");
    }
}
