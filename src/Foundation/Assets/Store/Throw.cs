namespace Tarnwick;

/// <summary>The exceptions that all asset managers throw.</summary>
static class Throw
{
    public static void IfDisposed(bool isDisposed, object manager)
    {
        if (isDisposed)
            throw new ObjectDisposedException(manager.GetType().Name, "すでにDispose済みです。");
    }
}
