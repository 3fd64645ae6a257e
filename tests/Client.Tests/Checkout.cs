using QV.Contracts;

namespace Client.Tests;

static class Checkout
{
    /// <summary>The folder that holds the sources from which the tests were built.</summary>
    public static string Root => Path.GetDirectoryName(DataFolder.Default().Root)!;
}
