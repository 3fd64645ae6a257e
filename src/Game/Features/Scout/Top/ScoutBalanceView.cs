/*
 * Shows what the player holds as a row of plates beside a shop button. Build lays the row out, and
 * Show fills it from the user record as it stands at that moment, so a changed balance appears
 * with the next call. Each plate is a Purse, which takes visibility, picture and amount together
 * and keeps no number of its own.
 */
namespace QV.Scout;

/// <summary>What the player can pay with: a ticket, friend points, ordinary and commemorative medals.</summary>
public sealed class ScoutBalanceView : SceneView
{
    public readonly QVButton Shop = Round("Shop", "plus", Kind.Go);
    readonly Purse tickets = new("Tickets", "", 204);
    readonly Purse friendPoints = new("FriendPoints", Text("COMMON_FP"), 348);
    readonly Purse free = new("FreeMedals", Text("COMMON_FREE"), 300);
    readonly Purse paid = new("PaidMedals", Text("COMMON_PAID"), 348);

    protected override SceneObject Build() => Across(0, tickets, friendPoints, free, paid, Shop.WithSize(66, 66)).Aligned(1);

    /// <summary>
    /// ProxyBase.User must be set before this is called. Without a ticket the first plate is
    /// hidden, but it still gets the medal picture and 0, because Purse.Show takes a path and an
    /// amount in either case.
    /// </summary>
    public void Show(bool hasFriendPoints, bool hasMedals, ScoutConsumeItemInfo? ticket = null)
    {
        var user = ProxyBase.User!;
        string medal = AssetDataLoad.GetItemMedalSmallIconPath();
        tickets.Show(ticket != null, ticket?.IconPath ?? medal, ticket?.Held ?? 0);
        friendPoints.Show(hasFriendPoints, AssetDataLoad.GetItemIconPath(ItemIds.FriendPoints, isImageThumb: true), user.FriendPoint);
        free.Show(hasMedals, medal, user.MedalFree);
        paid.Show(hasMedals, medal, user.MedalPaid);
        Shop.Object.IsActive = hasMedals;
    }

    sealed class Purse(string name, string title, float width) : SceneView
    {
        readonly ImageLoader icon = Picture("Icon");
        readonly Label number = Line("Number", "", Face.Number, Tone.Paper, TextAlign.Right);

        protected override SceneObject Build() =>
            Group(
                    name,
                    Image("Plate", Parts.Glass).At(Fill),
                    icon.At(Left, 15, 0, 48, 48),
                    Label("Title", title, Face.Note, Tone.Lemon).At(Left, 66),
                    number.At(Right, 27, 0, 120, 54)
                )
                .WithSize(width, 57);

        public void Show(bool isShown, string iconPath, long amount)
        {
            Object.IsActive = isShown;
            // The invariant culture groups digits the same way whatever the device's language:
            // 1234567 becomes 1,234,567.
            number.Text = amount.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
            icon.LoadImage(iconPath).Forget();
        }
    }
}
