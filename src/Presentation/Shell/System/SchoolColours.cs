namespace QV;

/// <summary>Gives the interface the colours of the school that the player has chosen with his favourite character.</summary>
public sealed class SchoolColours : Component
{
    /// <summary>Follows the player's record, because the favourite can change at any time.</summary>
    protected override void OnCreated()
    {
        Wear();
        On(ProxyBase.OnUserUpdate, Wear);
        On(ProxyBase.OnPlayerForgotten, static () => Skin.Current.School = Art.Interface.Look.Schools[0]);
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
