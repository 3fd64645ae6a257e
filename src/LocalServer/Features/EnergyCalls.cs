/*
 * Sells AP and MP for items or medals. Both calls let Recover check the request and take the
 * price, then add the gain themselves: the full limit when it returns null for medals, otherwise
 * the item's recovery times the count.
 */
namespace QV.LocalServer;

/// <summary>Restoring stamina with items or medals.</summary>
static class EnergyCalls
{
    public static void Register(Rules rules)
    {
        rules.Add<UserRecoverRequestVO>("user/ap/recover", RecoverAp);
        rules.Add<UserRecoverRequestVO>("user/mp/recover", RecoverMp);
    }

    static void RecoverAp(Visit visit, UserRecoverRequestVO request)
    {
        var item = Recover(visit, request, ItemKind.ApRecovery, visit.ApMedals, RouteId.ApRecover);
        // The gain is added to what is left, so 30 AP with a limit of 100 become 130 for medals.
        // The product is checked, so a huge count throws instead of wrapping around.
        visit.User.ap += item == null ? visit.ApLimit : checked(ItemRules.Recovery(item, visit.ApLimit) * request.count);
    }

    static void RecoverMp(Visit visit, UserRecoverRequestVO request)
    {
        var item = Recover(visit, request, ItemKind.MpRecovery, visit.MpMedals, RouteId.MpRecover);
        visit.User.mp += item == null ? visit.MpLimit : checked(ItemRules.Recovery(item, 0) * request.count);
    }

    /// <summary>Takes the price and returns the item. Null means medals, which restore the full stamina.</summary>
    static ItemMaster? Recover(Visit visit, UserRecoverRequestVO request, ItemKind kind, int medals, RouteId route)
    {
        if (request.count < 1)
            throw new Refusal(Code.BadRequest, "数を選んでください");
        // Has to run before the callers add their gain, which builds on the value left here.
        visit.RestoreStamina();
        if (request.item_id == ItemIds.Medals)
        {
            if (request.count != 1)
                throw new Refusal(Code.BadRequest, "メダルでは一度ずつ回復します");
            visit.Pay(ItemIds.Medals, medals, route);
            return null;
        }
        var item = visit.Item(request.item_id);
        if (visit.KindOf(request.item_id) != kind)
            throw new Refusal(Code.BadRequest, "回復に使えないアイテムです");
        if (!ItemRules.IsValid(item, visit.Now))
            throw new Refusal(Code.ItemExpired, "期限が切れたアイテムです");
        // Payment comes after the checks of kind and expiry, so a refused item is not used up.
        visit.Pay(item.Id, request.count, route);
        return item;
    }
}
