using System.Text;
using QV.Contracts;

namespace QV.LocalServer.Tests;

/// <summary>A world of a few rows.</summary>
sealed class TestWorld : IWorld
{
    public Dictionary<string, byte[]> Rows { get; } = [];
    public IReadOnlyDictionary<string, byte[]> Tables(DateTime month) => Rows;
    public string Files { get; init; } = "";
    public string ResourceVersion => "r1";

    public TestWorld With(string table, string json)
    {
        Rows[table] = Encoding.UTF8.GetBytes(json);
        return this;
    }
}
