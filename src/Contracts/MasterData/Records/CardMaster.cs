namespace QV.MasterData;

public sealed partial class CardMaster
{
    /// <param name="imageType">0 before the card awakens, 1 after.</param>
    public string GetResourceName(int imageType) => $"{Id}_{imageType + 1}";
}
