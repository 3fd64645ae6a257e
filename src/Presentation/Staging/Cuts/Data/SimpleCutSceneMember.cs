/*
 * Adapts one card to ICutSceneMember: the ids come from its table row, looked up on first use when
 * no card was given, and the uniform from the costume table.
 */
namespace QV.CutScene;

/// <summary>A member outside a match: a card, in its character's school uniform unless another one is set.</summary>
public sealed class SimpleCutSceneMember(CardMaster? cardMaster, bool isGoleiro, bool isCaptain) : ICutSceneMember
{
    const int DefaultCardId = 210001002;

    public CardMaster CardMaster =>
        cardMaster ??=
            DatabaseManager.Instance.CardMasterTable.FindById(DefaultCardId)
            ?? throw new KeyNotFoundException($"There is no card {DefaultCardId}");
    public int CardId => CardMaster.Id;
    public int CharacterId => CardMaster.CharacterId;
    public bool IsGoleiro => isGoleiro;
    public bool IsCaptain => isCaptain;
    public int IsAwake => 0;
    public int TeamId => 0;

    public int UniformId
    {
        // Zero or less counts as unset; the lookup then runs on each read and throws unless
        // exactly one costume of the character has the school type.
        get =>
            field > 0
                ? field
                : DatabaseManager
                    .Instance.Costume_3dMasterTable.FindByCharacterId(CharacterId)
                    .Single(static costume => costume.UniformType == QVConstants.Match.InGame.SCHOOL_UNIFORM_TYPE)
                    .Id;
        set;
    }
}
