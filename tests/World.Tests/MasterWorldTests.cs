using QV.World;

namespace World.Tests;

public sealed class MasterWorldTests
{
    static readonly DateTime Month = new(2026, 4, 12);
    static readonly Lazy<MasterWorld> Built = new(() => MasterWorld.Build(Content.Delivered, Month));

    [Fact]
    public void Every_table_can_be_read_back()
    {
        Assert.Equal(176, Built.Value.Files.Count);
        var data = Built.Value.Database();
        Assert.Equal("湊", data.CharacterMasterTable.FindById(1)!.FirstName);
    }
}
