/*
 * Lays out three equal panels, each with an icon, a description and a button, plus the dialog for
 * the id search. FriendAddPresenter handles the taps.
 */
using QV.Social;

namespace QV.FriendAdd;

public sealed class FriendAddView : SceneView
{
    public readonly QVButton LinkSns = Button("LinkSns", Text("FRIEND_ADD_SHARE_BUTTON"));
    public readonly QVButton IdSearch = Button("IdSearch", Text("ID_SEARCH_BUTTON"));
    /// <summary>
    /// Leads to recommended players, despite the field's name: the list mode FavoriteFriend asks
    /// the server for recommendations.
    /// </summary>
    public readonly QVButton Favorite = Button("Recommend", Text("RECOMMEND_LIST_BACK_BUTTON"), kind: Kind.Go);
    public readonly IdSearchDialog SearchDialog = new();

    protected override SceneObject Build() =>
        Page(
                "FriendAdd",
                Across(
                    48,
                    Way("share", "FRIEND_ADD_SHARE_DESCRIPTION", LinkSns),
                    Way("search", "FRIEND_ADD_SEARCH_DESCRIPTION", IdSearch),
                    Way("friends", "FRIEND_ADD_RECOMMEND_DESCRIPTION", Favorite)
                ),
                SearchDialog
            )
            .AtPlace("bay_morning");

    /// <summary>
    /// The icon is centred on its disc: 42 + (240 - 150) / 2 = 87. The description ends at 408 and
    /// the button begins at 432, so a taller text has 24 units to spare.
    /// </summary>
    static SceneObject Way(string icon, string descriptionKey, QVButton button) =>
        Panel(
                "Way",
                Image("Disc", Parts.Dot, Tone.Pale).At(Top, 0, 42, 240, 240),
                Icon("Icon", icon).At(Top, 0, 87, 150, 150),
                Label("Description", Text(descriptionKey), Face.Body, align: TextAlign.Center).At(Top, 0, 300, 468, 108),
                button.At(Bottom, 0, 42, 408, 102)
            )
            .WithSize(516, 576);
}
