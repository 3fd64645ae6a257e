namespace QV.ADV;

/// <summary>Changes which layer of characters is drawn over which. Scripts name layers as <see cref="QVConstants.ADV.RenderTextureType"/>.</summary>
public sealed class AdvAnim2DRenderOrderModel(AdvAnim2DFadeController layers)
{
    const int Count = (int)QVConstants.ADV.RenderTextureType.MAX;

    /// <summary>The moves happen in their order, and end at the first unknown layer.</summary>
    public void UpdateOrder(CommandData command)
    {
        int[] types = command.HasId() ? command.GetId().ToInts() : [0];
        int[] places = command.HasOrderList() ? command.GetOrderList() : [0];
        foreach (var (type, place) in types.TakeWhile(static type => type is >= 0 and < Count).Zip(places))
            Move(type, place);
    }

    public void UpdateOrderReset(CommandData command)
    {
        for (int type = 0; type < Count; type++)
            Move(type, type);
    }

    void Move(int type, int place) => layers.GetPane(AdvAnim2DFadeController.DefaultOrder[type]).Place = place;
}
