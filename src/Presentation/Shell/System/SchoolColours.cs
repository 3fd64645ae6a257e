namespace QV;

/// <summary>The interface has the colours of the school that the manager chose with his favourite.</summary>
public sealed class SchoolColours : Component
{
    /// <summary>The player may change his favourite at any time.</summary>
    protected override void OnCreated()
    {
        Wear();
        On(ProxyBase.OnUserUpdate, Wear);
    }

    static void Wear()
    {
        if (
            ProxyBase.User is { FavoriteCharacterId: > 0 and var favourite }
            && DatabaseManager.Instance.CharacterMasterTable.FindById(favourite) is { SchoolId: > 0 and var school }
            && school <= Art.Interface.Look.Schools.Count
        )
            Skin.Current.School = Art.Interface.Look.Schools[school - 1];
    }
}
