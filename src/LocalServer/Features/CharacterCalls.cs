/*
 * Changes what a character wears in two places, each with its own master table and its own column
 * on the character row. Both calls fetch the character through OwnedCharacter, then need
 * CheckWearer and Owned to pass before they store the costume id. A failed check leaves as a
 * Refusal.
 */
namespace QV.LocalServer;

/// <summary>The clothes of characters.</summary>
static class CharacterCalls
{
    public static void Register(Rules rules)
    {
        rules.Add<Costume3dEditRequestVO>("character/costume3d/edit", SetUniform);
        rules.Add<Anim2DCostumeRequestVO>("character/costumeanim2d/edit", SetHomeCostume);
    }

    static void SetUniform(Visit visit, Costume3dEditRequestVO request)
    {
        var character = visit.OwnedCharacter(request.character_id);
        var owned = visit.Rows<UCostume3dVO>();
        // An id of 0 skips this block, so a request can report tried costumes without changing the
        // worn one.
        if (request.costume_3d_id != 0)
        {
            CheckWearer(visit.Master.Costume_3dMasterTable.FindById(request.costume_3d_id)?.CharacterId, character);
            Owned(owned.Find(row => row.costume_id == request.costume_3d_id));
            character.costume_3d_id = request.costume_3d_id;
        }
        foreach (int tried in request.new_tried_costume_ids)
            Owned(owned.Find(row => row.costume_id == tried)).is_new = 1;
    }

    static void SetHomeCostume(Visit visit, Anim2DCostumeRequestVO request)
    {
        var character = visit.OwnedCharacter(request.character_id);
        CheckWearer(visit.Master.CostumeAnim2dMasterTable.FindById(request.anim2d_costume_id)?.CharacterId, character);
        Owned(visit.Rows<UCostumeAnim2dVO>().Find(row => row.costume_id == request.anim2d_costume_id));
        character.anim2d_costume_id = request.anim2d_costume_id;
    }

    public static T Owned<T>(T? row)
        where T : UserBaseVO => row ?? throw new Refusal(Code.NotAllowed, "持っていない衣装です");

    /// <summary>Clothes without a wearer fit every character.</summary>
    public static void CheckWearer(int? wearer, UCharacterVO character)
    {
        // A costume missing from the master table gives a null wearer. Null differs from both 0
        // and the character's id, so it is refused here too.
        if (wearer != 0 && wearer != character.character_id)
            throw new Refusal(Code.NotAllowed, "ほかの選手の衣装です");
    }

    extension(Visit visit)
    {
        public UCharacterVO OwnedCharacter(int id) =>
            visit.Rows<UCharacterVO>().Find(row => row.character_id == id)
            ?? throw new Refusal(Code.NotAllowed, "まだ出会っていない選手です");
    }
}
