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

    static int[] HomeCostumeIds =>
        ProxyBase.Data!.HomeCard.Values.FirstOrDefault()?.VO is { } row
            ? [row.costume_anim2d_id_1, row.costume_anim2d_id_2, row.costume_anim2d_id_3, row.costume_anim2d_id_4, row.costume_anim2d_id_5]
            : [];

    bool HasPlace => args.Position >= 1 && args.Position <= HomeCostumeIds.Length;

    CostumeAnim2dMaster? Saved =>
        args.IsHome
            ? CharacterFigure.CostumeOrFirst(args.CharacterId, HomeCostumeIds.ElementAtOrDefault(args.Position - 1))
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

    public HomeCostumeEditRequestVO HomeRequest()
    {
        int[] ids = HomeCostumeIds;
        ids[args.Position - 1] = Selected!.Id;
        return new()
        {
            costume_anim2d_id_1 = ids[0],
            costume_anim2d_id_2 = ids[1],
            costume_anim2d_id_3 = ids[2],
            costume_anim2d_id_4 = ids[3],
            costume_anim2d_id_5 = ids[4],
        };
    }
}
