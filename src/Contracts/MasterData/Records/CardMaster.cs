namespace QV.MasterData;

public sealed partial class CardMaster
{
    /// <param name="imageType">0 for the picture before the awakening, 1 for the awakened one.</param>
    public string GetResourceName(int imageType) => $"{Id}_{imageType + 1}";
}
