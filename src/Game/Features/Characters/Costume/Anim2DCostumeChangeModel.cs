using QV.Chara;

namespace QV.PlayerList;

/// <summary>The costumes of one character, for the character himself or for one place on home.</summary>
public sealed class Anim2DCostumeChangeModel
{
    readonly Anim2DCostumeArgs args;

    public Anim2DCostumeChangeModel(Anim2DCostumeArgs args)
    {
        this.args = args;
        Selected = Saved;
    }

    /// <summary>The costume that is shown. None when the tables have no costume for the character.</summary>
    public CostumeAnim2dMaster? Selected { get; set; }

    public bool CanSave => Selected?.Id != Saved?.Id && (!args.IsHome || HasPlace);

    bool HasPlace => args.Position >= 1 && args.Position <= HomeProxy.CostumeIds.Length;

    CostumeAnim2dMaster? Saved =>
        args.IsHome
            ? CharacterFigure.CostumeOrFirst(args.CharacterId, HomeProxy.CostumeIds.ElementAtOrDefault(args.Position - 1))
            : CharacterFigure.WornCostume(args.CharacterId);

    /// <summary>For a place on home the worn mark follows the selection.</summary>
    public IEnumerable<WardrobeRow> CreateAnim2dCostumeDataList()
    {
        var worn = args.IsHome ? Selected : Saved;
        return from costume in DatabaseManager.Instance.CostumeAnim2dMasterTable.Rows
            where costume.CharacterId == args.CharacterId && ProxyBase.Data!.CostumeAnim2d.Values.Any(own => own.CostumeId == costume.Id)
            select new WardrobeRow(costume.Id, costume.Name, costume.Id == worn?.Id, costume.Id == Selected?.Id);
    }

    public CharacterVoiceMaster? GetAnim2DCostumeVoice() => new PracticeChangeCostumeVoiceDataReader(args.CharacterId).GetRandomValue();
}
