namespace QV.Home;

/// <summary>The costumes of the character in focus, and the one that he tries on.</summary>
public sealed class HomeAnim2dCostumeChangeModel(HomeCharacterCard card)
{
    /// <summary>Null until the player picks one.</summary>
    public CostumeAnim2dMaster? Picked { get; set; }

    public int SelectCostumeType => Picked?.CostumeType ?? card.Place.CostumeType;
    public bool CanSave => SelectCostumeType != card.Place.CostumeType;

    /// <summary>Those that the player owns; the worn mark follows the selection.</summary>
    public IEnumerable<HomeCostumeRow> CreateAnim2dCostumeDataList() =>
        from costume in DatabaseManager.Instance.CostumeAnim2dMasterTable.Rows
        where costume.CharacterId == card.CharacterId && ProxyBase.Data!.CostumeAnim2d.Values.Any(own => own.VO.costume_id == costume.Id)
        select new HomeCostumeRow(costume, costume.CostumeType == SelectCostumeType);
}
